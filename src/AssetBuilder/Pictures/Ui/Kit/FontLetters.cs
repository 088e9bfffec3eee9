using GameLib.AssetBuilder.Build;
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The outlines of letters that the game's display letters lack, from its bold font.</summary>
internal static class FontLetters
{
    /// <summary>How much fatter the letters are than in the font, as a share of the font's size.</summary>
    private const float Weight = 0.006f;

    /// <summary>The space between two letters, as a share of the font's size.</summary>
    private const float Spacing = 0.055f;

    /// <summary>The width of a blank, as a share of the font's size.</summary>
    private const float Blank = 0.22f;

    private static readonly Lazy<SKTypeface> face = new(static () => SKTypeface.FromFile(FontFiles.Korean));

    /// <summary>The letters of a line of text, with the line's upper left corner at the origin, and the line's width.</summary>
    public static (IReadOnlyList<SKPath> Letters, float Width) Of(string text, float size)
    {
        using var font = new SKFont(face.Value, size);
        var letters = new List<SKPath>();
        var (x, line) = (0f, SKRect.Empty);
        foreach (var sign in text)
        {
            using var outline = font.GetGlyphPath(font.GetGlyph(sign));
            if (outline is not { IsEmpty: false })
            {
                x += size * Blank;
                continue;
            }
            var letter = outline.Simplify().Grown(size * Weight);
            letters.Add(letter.Moved(x - letter.Bounds.Left, 0));
            line.Union(letters[^1].Bounds);
            x = letters[^1].Bounds.Right + size * Spacing;
        }
        var scale = size / line.Height;
        return ([.. letters.Select(letter => letter.At(0, -line.Top * scale, scale))], line.Width * scale);
    }
}
