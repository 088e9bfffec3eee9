using FontStashSharp.Interfaces;
using FontStashSharp.Rasterizers.StbTrueTypeSharp;

namespace GameLib.Engine;

/// <summary>One font file. Its lengths are shares of the letters' square, the same at every size.</summary>
internal sealed class FontFace
{
    // The font library rounds to whole pixels; at this size the error is too small to see.
    private const float MeasureSize = 2048;

    private readonly IFontSource source;
    private readonly float sizePerEm;
    private readonly Dictionary<int, float> advances = [];

    public FontFace(byte[] file)
    {
        (sizePerEm, Weight) = ReadShape(new FontTables(file));
        source = new StbTrueTypeSharpLoader(new StbTrueTypeSharpSettings()).Load(file);
        source.GetMetricsForSize(MeasureSize * sizePerEm, out var ascent, out var descent, out var lineHeight);
        Ascent = ascent / MeasureSize;
        Descent = -descent / MeasureSize;
        LineHeight = MathF.Max(lineHeight / MeasureSize, Ascent + Descent);
    }

    /// <summary>How bold it is: 400 is regular, 700 bold.</summary>
    public int Weight { get; }

    public float Ascent { get; }

    public float Descent { get; }

    public float LineHeight { get; }

    /// <summary>The glyph of a character, or 0. Many a font has glyphs without a shape for letters that it lacks.</summary>
    public int Find(int character) => source.GetGlyphId(character) is { } glyph && (LineBreaks.IsSpace(character) || HasShape(glyph)) ? glyph : 0;

    public float Advance(int glyph)
    {
        if (advances.TryGetValue(glyph, out var known)) return known;
        source.GetGlyphMetrics(glyph, MeasureSize * sizePerEm, out var advance, out _, out _, out _, out _);
        return advances[glyph] = advance / MeasureSize;
    }

    public float Kerning(int left, int right) =>
        source.GetGlyphKernAdvance(left, right, MeasureSize * sizePerEm) / MeasureSize;

    /// <summary>The shape of a glyph with a clear margin around it.</summary>
    public GlyphBitmap Draw(int glyph, float size, int margin)
    {
        source.GetGlyphMetrics(glyph, size * sizePerEm, out _, out var left, out var top, out var right, out var bottom);
        if (right <= left || bottom <= top) return default;
        var (width, height) = (right - left, bottom - top);
        var bitmap = new GlyphBitmap(new byte[(width + 2 * margin) * (height + 2 * margin)], width + 2 * margin, height + 2 * margin, left - margin, top - margin);
        source.RasterizeGlyphBitmap(glyph, size * sizePerEm, bitmap.Coverage, margin * bitmap.Width + margin, width, height, bitmap.Width);
        return bitmap;
    }

    private bool HasShape(int glyph)
    {
        source.GetGlyphMetrics(glyph, MeasureSize * sizePerEm, out _, out var left, out var top, out var right, out var bottom);
        return right > left && bottom > top;
    }

    /// <summary>Finds the height from descent to ascent, by which the font library measures, in shares of the letters' square, and the weight.</summary>
    private static (float Height, int Weight) ReadShape(FontTables tables)
    {
        var head = tables["head"];
        var lines = tables["hhea"];
        var style = tables["OS/2"];
        if (head.IsEmpty || lines.IsEmpty) throw new InvalidDataException("it has no height");
        var height = (short)FontTables.Short(lines, 4) - (short)FontTables.Short(lines, 6);
        return ((float)height / FontTables.Short(head, 18), style.IsEmpty ? 400 : FontTables.Short(style, 4));
    }
}
