using System.Buffers.Binary;
using FontStashSharp.Interfaces;
using FontStashSharp.Rasterizers.StbTrueTypeSharp;

namespace GameLib.Engine;

/// <summary>One font file. Its lengths are shares of the letters' square, the same at every size.</summary>
internal sealed class FontFace
{
    // The font library rounds to whole pixels; at this size the error is too small to see.
    private const float measureSize = 2048;

    private const int directoryHead = 12, directoryEntry = 16;

    private readonly IFontSource source;
    private readonly float sizePerEm;
    private readonly Dictionary<int, float> advances = [];

    public FontFace(byte[] file)
    {
        if (file.AsSpan().StartsWith("ttcf"u8)) TakeFirst(file);
        (sizePerEm, Weight) = ReadShape(file);
        source = new StbTrueTypeSharpLoader(new StbTrueTypeSharpSettings()).Load(file);
        source.GetMetricsForSize(measureSize * sizePerEm, out var ascent, out var descent, out var lineHeight);
        Ascent = ascent / measureSize;
        Descent = -descent / measureSize;
        LineHeight = MathF.Max(lineHeight / measureSize, Ascent + Descent);
    }

    /// <summary>How bold it is: 400 is regular, 700 bold.</summary>
    public int Weight { get; }

    public float Ascent { get; }

    public float Descent { get; }

    public float LineHeight { get; }

    /// <summary>The glyph of a character, or 0.</summary>
    public int Find(int character) => source.GetGlyphId(character) ?? 0;

    public float Advance(int glyph)
    {
        if (advances.TryGetValue(glyph, out var known)) return known;
        source.GetGlyphMetrics(glyph, measureSize * sizePerEm, out var advance, out _, out _, out _, out _);
        return advances[glyph] = advance / measureSize;
    }

    public float Kerning(int left, int right) =>
        source.GetGlyphKernAdvance(left, right, measureSize * sizePerEm) / measureSize;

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

    /// <summary>
    /// Makes a collection look like its first font alone: the font's directory moves to the start of the file, where the
    /// font library looks for it. All else is found by its distance from there.
    /// </summary>
    private static void TakeFirst(Span<byte> file)
    {
        var start = (int)BinaryPrimitives.ReadUInt32BigEndian(file[12..]);
        var tables = BinaryPrimitives.ReadUInt16BigEndian(file[(start + 4)..]);
        file.Slice(start, directoryHead + tables * directoryEntry).CopyTo(file);
    }

    /// <summary>
    /// Finds the height from descent to ascent, by which the font library measures, in shares of the letters' square, and the
    /// weight. Makes sure on the way that the file is whole: the library reads wherever the tables point, and a damaged font would end the game.
    /// </summary>
    private static (float Height, int Weight) ReadShape(ReadOnlySpan<byte> file)
    {
        if (file.Length < directoryHead || !(file.StartsWith("OTTO"u8) || file.StartsWith("true"u8) || file.StartsWith((ReadOnlySpan<byte>)[0, 1, 0, 0])))
            throw new InvalidDataException("it is no font");
        var (unitsPerEm, height, weight) = (0, 0, 400);
        for (var i = BinaryPrimitives.ReadUInt16BigEndian(file[4..]) - 1; i >= 0; i--)
        {
            var entry = file.Slice(directoryHead + i * directoryEntry, directoryEntry);
            var (start, length) = (BinaryPrimitives.ReadUInt32BigEndian(entry[8..]), BinaryPrimitives.ReadUInt32BigEndian(entry[12..]));
            if (start + (long)length > file.Length) throw new InvalidDataException("it is cut short");
            var table = file.Slice((int)start, (int)length);
            if (entry.StartsWith("head"u8)) unitsPerEm = BinaryPrimitives.ReadUInt16BigEndian(table[18..]);
            if (entry.StartsWith("OS/2"u8)) weight = BinaryPrimitives.ReadUInt16BigEndian(table[4..]);
            if (entry.StartsWith("hhea"u8)) height = BinaryPrimitives.ReadInt16BigEndian(table[4..]) - BinaryPrimitives.ReadInt16BigEndian(table[6..]);
        }
        return unitsPerEm > 0 && height > 0 ? ((float)height / unitsPerEm, weight) : throw new InvalidDataException("it has no height");
    }
}
