namespace GameLib.Engine;

/// <summary>
/// The fonts at hand: those beside the program first, in the order of their file names, then a few of the system's.
/// A font is opened when none before it has a character, and meanwhile the character is blank. Characters that no font has are boxes.
/// </summary>
public sealed class Fonts : IDisposable
{
    /// <summary>Stands for a character that no font has.</summary>
    internal const int Box = -1;

    /// <summary>Stands for a character while a font is opened that may have it.</summary>
    internal const int Coming = -2;

    private const float boxWidth = 0.6f;

    /// <summary>How much a stroke grows on each side for one step of weight, in shares of the letters' square.</summary>
    private const float growthPerWeight = 0.00005f;

    private readonly List<FontFace> faces = [];
    private readonly Dictionary<int, (int Face, int Glyph)> found = [];
    private readonly IEnumerator<string> files;
    private Task<FontFace?>? opening;
    private bool isComplete;

    public Fonts() : this(FontFiles.Find())
    {
    }

    public Fonts(IEnumerable<string> files)
    {
        this.files = files.GetEnumerator();
        Atlas = new GlyphAtlas(this);
        if (!OpenNext()) Log.Error($"No font was found; text is drawn as boxes. Put one into {FontFiles.Folder}.");
    }

    internal GlyphAtlas Atlas { get; }

    internal float Ascent => faces.Count == 0 ? 0.9f : faces[0].Ascent;

    internal float Descent => faces.Count == 0 ? 0.3f : faces[0].Descent;

    internal float LineHeight => faces.Count == 0 ? 1.2f : faces[0].LineHeight;

    internal (int Face, int Glyph) Find(int character)
    {
        if (found.TryGetValue(character, out var known)) return known;
        // Kana and ideographs stand side by side and must look alike.
        if (character is >= 0x3040 and <= 0x30FF && Find('日') is { Face: >= 0 and var beside } && faces[beside].Find(character) is not 0 and var alike)
            return found[character] = (beside, alike);
        for (var i = 0; i < faces.Count || OpenNext(); i++)
            if (faces[i].Find(character) is not 0 and var glyph)
                return found[character] = (i, glyph);
        return isComplete ? found[character] = (Box, 0) : (Coming, 0);
    }

    internal float Advance(int face, int glyph) => face < 0 ? boxWidth : faces[face].Advance(glyph);

    internal float Kerning(int face, int left, int right) => face < 0 ? 0 : faces[face].Kerning(left, right);

    internal GlyphBitmap Draw(int face, int glyph, float size, int margin) =>
        face switch { Box => DrawBox(size, margin), Coming => default, _ => DrawLetter(faces[face], glyph, size, margin) };

    public void Dispose()
    {
        Atlas.Dispose();
        opening?.Wait();
        files.Dispose();
    }

    /// <summary>A font that is lighter than the first is thickened to match it.</summary>
    private GlyphBitmap DrawLetter(FontFace face, int glyph, float size, int margin)
    {
        var growth = (faces[0].Weight - face.Weight) * growthPerWeight * size;
        if (growth <= 0) return face.Draw(glyph, size, margin);
        // Parts of a pixel matter here: grown at its own size the letter would blur.
        const int finer = 3;
        return face.Draw(glyph, size * finer, (margin + (int)growth + 1) * finer).Grow(growth * finer).Shrink(finer);
    }

    private static GlyphBitmap DrawBox(float size, int margin)
    {
        var (width, height, line) = ((int)(size * boxWidth * 0.8f) + 1, (int)(size * 0.75f) + 1, Math.Max(1, (int)(size / 16)));
        var stride = width + 2 * margin;
        var coverage = new byte[stride * (height + 2 * margin)];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                if (x < line || y < line || x >= width - line || y >= height - line)
                    coverage[(y + margin) * stride + x + margin] = 255;
        return new GlyphBitmap(coverage, stride, height + 2 * margin, (int)(size * 0.06f) - margin, -height - margin);
    }

    /// <summary>Large fonts take longer than a frame. Only where all must be seen at once are they waited for.</summary>
    /// <returns>Whether there is another font now.</returns>
    private bool OpenNext()
    {
        if (isComplete) return false;
        opening ??= Task.Run(ReadNext);
        if (!Atlas.IsPatient && !opening.IsCompleted) return false;
        var next = opening.GetAwaiter().GetResult();
        opening = null;
        if (next == null) isComplete = true;
        else faces.Add(next);
        return next != null;
    }

    private FontFace? ReadNext()
    {
        while (files.MoveNext())
        {
            try
            {
                return new FontFace(File.ReadAllBytes(files.Current));
            }
            catch (Exception exception)
            {
                Log.Warning($"Font {Path.GetFileName(files.Current)} can't be used: {exception.Message}");
            }
        }
        return null;
    }
}
