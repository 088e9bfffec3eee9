namespace GameLib.Engine;

/// <summary>
/// The fonts at hand: those beside the program first, in the order of their file names, then a few of the system's.
/// A font is opened when none before it has a character. Characters that no font has are boxes.
/// </summary>
public sealed class Fonts : IDisposable
{
    /// <summary>Stands for a character that no font has.</summary>
    internal const int Box = -1;

    private const float boxWidth = 0.6f;

    private readonly List<FontFace> faces = [];
    private readonly Dictionary<int, (int Face, int Glyph)> found = [];
    private readonly IEnumerator<string> files;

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
        for (var i = 0; i < faces.Count || OpenNext(); i++)
            if (faces[i].Find(character) is not 0 and var glyph)
                return found[character] = (i, glyph);
        return found[character] = (Box, 0);
    }

    internal float Advance(int face, int glyph) => face == Box ? boxWidth : faces[face].Advance(glyph);

    internal float Kerning(int face, int left, int right) => face == Box ? 0 : faces[face].Kerning(left, right);

    internal GlyphBitmap Draw(int face, int glyph, float size, int margin) =>
        face == Box ? DrawBox(size, margin) : faces[face].Draw(glyph, size, margin);

    public void Dispose()
    {
        Atlas.Dispose();
        files.Dispose();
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

    private bool OpenNext()
    {
        while (files.MoveNext())
        {
            try
            {
                faces.Add(new FontFace(File.ReadAllBytes(files.Current)));
                return true;
            }
            catch (Exception exception)
            {
                Log.Warning($"Font {Path.GetFileName(files.Current)} can't be used: {exception.Message}");
            }
        }
        return false;
    }
}
