namespace GameLib.Engine;

/// <summary>
/// The fonts at hand: those beside the program first, in the order of their file names, then a few of the system's.
/// A font is opened when none before it has a character, and meanwhile the character is blank. Characters that no font has are boxes.
/// Emoji have a font of their own.
/// </summary>
public sealed class Fonts : IDisposable
{
    /// <summary>Stands for a character that no font has.</summary>
    internal const int Box = -1;

    /// <summary>Stands for a character while a font is opened that may have it. Its glyph is the character itself.</summary>
    internal const int Coming = -2;

    /// <summary>Stands for the font of the emoji.</summary>
    private const int Emoji = -3;

    private const float BoxWidth = 0.6f;

    /// <summary>From this character on nearly all letters are as wide as high.</summary>
    private const int FirstSquare = 0x1100;

    /// <summary>How much a stroke grows on each side for one step of weight, in shares of the letters' square.</summary>
    private const float GrowthPerWeight = 0.00005f;

    private readonly List<FontFace> faces = [];
    private readonly Dictionary<int, (int Face, int Glyph)> found = [];
    private readonly IEnumerator<string> files;
    private readonly string? emojiFile;
    private Task<FontFace?>? opening;
    private Task<EmojiFont?>? openingEmoji;
    private bool isComplete;

    public Fonts() : this(FontFiles.Find(), FontFiles.Emoji)
    {
    }

    public Fonts(IEnumerable<string> files, string? emojiFile = null)
    {
        this.emojiFile = emojiFile;
        this.files = files.GetEnumerator();
        Atlas = new GlyphAtlas(this);
        if (!OpenNext()) Log.Error($"No font was found; text is drawn as boxes. Put one into {FontFiles.Folder}.");
    }

    internal GlyphAtlas Atlas { get; }

    internal float Ascent => faces.Count == 0 ? 0.9f : faces[0].Ascent;

    internal float Descent => faces.Count == 0 ? 0.3f : faces[0].Descent;

    internal float LineHeight => faces.Count == 0 ? 1.2f : faces[0].LineHeight;

    /// <summary>Finds the first letter of a text, or the emoji that it begins with.</summary>
    /// <param name="character">The first character of the text.</param>
    /// <param name="length">The length of that character in the text. For an emoji it becomes larger, as most are made of several characters.</param>
    internal (int Face, int Glyph) Find(int character, ReadOnlySpan<char> text, ref int length)
    {
        var isPicture = Signs.BeginPicture(character, text[length..]);
        if (isPicture && FindEmoji(character, text, ref length) is { Face: not Box } found) return found;
        var letter = Find(character);
        return letter.Face == Box && !isPicture ? FindEmoji(character, text, ref length) : letter;
    }

    private (int Face, int Glyph) Find(int character)
    {
        if (found.TryGetValue(character, out var known)) return known;
        // Kana and ideographs stand side by side and must look alike.
        if (character is >= 0x3040 and <= 0x30FF && Find('日') is { Face: >= 0 and var beside } && faces[beside].Find(character) is not 0 and var alike)
            return found[character] = (beside, alike);
        for (var i = 0; i < faces.Count || OpenNext(); i++)
        {
            if (faces[i].Find(character) is not 0 and var glyph)
                return found[character] = (i, glyph);
        }
        return isComplete ? found[character] = (Box, 0) : (Coming, character);
    }

    internal float Advance(int face, int glyph) => face switch
    {
        Emoji => EmojiFont.Advance,
        // An estimate, for callers that can't measure again when the font is there.
        Coming => Signs.IsPicture(glyph) ? EmojiFont.Advance : glyph >= FirstSquare ? 1 : BoxWidth,
        Box => BoxWidth,
        _ => faces[face].Advance(glyph),
    };

    internal float Kerning(int face, int left, int right) => face < 0 ? 0 : faces[face].Kerning(left, right);

    internal GlyphBitmap Draw(int face, int glyph, float size, int margin) => face switch
    {
        Box => DrawBox(size, margin),
        Coming => default,
        Emoji => openingEmoji!.Result!.Draw(glyph, size, margin),
        _ => DrawLetter(faces[face], glyph, size, margin),
    };

    public void Dispose()
    {
        Atlas.Dispose();
        opening?.Wait();
        openingEmoji?.Wait();
        files.Dispose();
    }

    /// <summary>A font that is lighter than the first is thickened to match it.</summary>
    private GlyphBitmap DrawLetter(FontFace face, int glyph, float size, int margin)
    {
        var growth = (faces[0].Weight - face.Weight) * GrowthPerWeight * size;
        if (growth <= 0) return face.Draw(glyph, size, margin);
        // The letter is thickened at several times its size. At its own, growing by a part of a pixel would blur it.
        const int finer = 3;
        return face.Draw(glyph, size * finer, (margin + (int)growth + 1) * finer).Grow(growth * finer).Shrink(finer);
    }

    private static GlyphBitmap DrawBox(float size, int margin)
    {
        var (width, height, line) = ((int)(size * BoxWidth * 0.8f) + 1, (int)(size * 0.75f) + 1, Math.Max(1, (int)(size / 16)));
        var stride = width + 2 * margin;
        var coverage = new byte[stride * (height + 2 * margin)];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                if (x < line || y < line || x >= width - line || y >= height - line)
                    coverage[(y + margin) * stride + x + margin] = 255;
            }
        }
        return new GlyphBitmap(coverage, stride, height + 2 * margin, (int)(size * 0.06f) - margin, -height - margin);
    }

    /// <summary>
    /// Opens the next font in the background, since large ones take longer than a frame. It is waited for only where all letters must be
    /// seen at once.
    /// </summary>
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

    private (int Face, int Glyph) FindEmoji(int character, ReadOnlySpan<char> text, ref int length)
    {
        openingEmoji ??= Task.Run(() => File.Exists(emojiFile) ? Read(emojiFile, static file => new EmojiFont(file)) : null);
        if (!Atlas.IsPatient && !openingEmoji.IsCompleted) return (Coming, character);
        return openingEmoji.GetAwaiter().GetResult()?.Find(text, ref length) is { } glyph ? (Emoji, glyph) : (Box, 0);
    }

    private FontFace? ReadNext()
    {
        try
        {
            while (files.MoveNext())
            {
                if (Read(files.Current, static file => new FontFace(file)) is { } face)
                    return face;
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A folder of fonts can't be read: {exception.Message}");
        }
        return null;
    }

    private static T? Read<T>(string path, Func<byte[], T> open) where T : class
    {
        try
        {
            return open(File.ReadAllBytes(path));
        }
        catch (Exception exception)
        {
            Log.Warning($"Font {Path.GetFileName(path)} can't be used: {exception.Message}");
            return null;
        }
    }
}
