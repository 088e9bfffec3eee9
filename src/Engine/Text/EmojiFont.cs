using System.Numerics;
using System.Text;
using StbImageSharp;
using static GameLib.Engine.FontTables;

namespace GameLib.Engine;

/// <summary>A font whose letters are pictures in colour. Several characters can make one of them: a flag, a family, a hand and the colour of its skin.</summary>
internal sealed class EmojiFont
{
    /// <summary>
    /// How much room a picture takes in its line. <see cref="Middle"/> is how far above the letters' foot its middle lies. Both are shares
    /// of the letters' square.
    /// </summary>
    public const float Advance = 1.2f;

    private const float Middle = 0.36f;

    private const int RangeEntry = 8, PictureHead = 9;

    private readonly FontTables tables;
    private readonly Dictionary<int, char> glyphs = [];

    /// <summary>The glyph that is shown in place of several in a row.</summary>
    private readonly Dictionary<string, char> sequences = [];

    private readonly Dictionary<int, Range> pictures = [];
    private readonly int longest = 1;

    public EmojiFont(byte[] file)
    {
        tables = new FontTables(file);
        ReadCharacters(tables["cmap"]);
        ReadSequences(tables["GSUB"]);
        ReadPictures(tables["CBLC"]);
        if (pictures.Count == 0) throw new InvalidDataException("it has no pictures");
        foreach (var sequence in sequences.Keys) longest = Math.Max(longest, sequence.Length);
    }

    /// <summary>The glyph of as many characters as possible from the start of a text; null if it starts with no picture.</summary>
    /// <param name="length">How many they are.</param>
    public int? Find(ReadOnlySpan<char> text, ref int length)
    {
        Span<char> run = stackalloc char[longest];
        Span<int> ends = stackalloc int[longest];
        var count = 0;
        for (var at = 0; at < text.Length && Rune.DecodeFromUtf16(text[at..], out var character, out var taken) == System.Buffers.OperationStatus.Done;)
        {
            at += taken;
            if (glyphs.TryGetValue(character.Value, out var glyph))
            {
                if (count == longest) break;
                run[count++] = glyph;
            }
            // This character only asks for a picture in place of a letter, and doesn't end the row.
            else if (character.Value != 0xFE0F || count == 0)
            {
                break;
            }
            ends[count - 1] = at;
        }
        for (; count > 0; count--)
        {
            var glyph = run[0];
            if (count > 1 && !sequences.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(run[..count], out glyph) || !pictures.ContainsKey(glyph)) continue;
            length = ends[count - 1];
            return glyph;
        }
        return null;
    }

    /// <summary>A glyph with a clear margin around it; nothing if its picture is damaged.</summary>
    public GlyphBitmap Draw(int glyph, float size, int margin)
    {
        ImageResult picture;
        try
        {
            picture = ImageResult.FromMemory(tables["CBDT"][pictures[glyph]].ToArray(), ColorComponents.RedGreenBlueAlpha);
        }
        catch (Exception exception)
        {
            Log.Warning($"An emoji can't be shown: {exception.Message}");
            return default;
        }
        var scale = size * Advance / picture.Width;
        var (width, height) = (Math.Max(1, (int)MathF.Round(size * Advance)), Math.Max(1, (int)MathF.Round(picture.Height * scale)));
        var stride = width + 2 * margin;
        var (coverage, colours) = (new byte[stride * (height + 2 * margin)], new byte[stride * (height + 2 * margin) * 4]);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var pixel = Average(picture, (float)picture.Width / width, x, (float)picture.Height / height, y);
                var at = (y + margin) * stride + x + margin;
                for (var i = 0; i < 4; i++) colours[at * 4 + i] = (byte)(pixel[i] + 0.5f);
                coverage[at] = colours[at * 4 + 3];
            }
        }
        return new GlyphBitmap(coverage, stride, height + 2 * margin, -margin, -(int)MathF.Round(size * Middle + height / 2f) - margin) { Colours = colours };
    }

    /// <summary>The average colour of what a pixel covers when the picture is drawn in another size, premultiplied.</summary>
    private static Vector4 Average(ImageResult picture, float stepX, int x, float stepY, int y)
    {
        var (left, right) = Reach(stepX, x, picture.Width);
        var (top, bottom) = Reach(stepY, y, picture.Height);
        var sum = Vector4.Zero;
        for (var row = (int)top; row < bottom; row++)
        {
            for (var column = (int)left; column < right; column++)
            {
                var share = (MathF.Min(right, column + 1) - MathF.Max(left, column)) * (MathF.Min(bottom, row + 1) - MathF.Max(top, row));
                var pixel = picture.Data.AsSpan((row * picture.Width + column) * 4, 4);
                var opacity = pixel[3] / 255f;
                sum += share * new Vector4(pixel[0] * opacity, pixel[1] * opacity, pixel[2] * opacity, pixel[3]);
            }
        }
        return sum / ((right - left) * (bottom - top));
    }

    /// <summary>
    /// The part of the picture that a pixel covers along one axis. It is at least one pixel wide, so that an enlarged picture has soft
    /// steps.
    /// </summary>
    private static (float From, float To) Reach(float step, int place, int length)
    {
        var (centre, half) = ((place + 0.5f) * step, MathF.Max(step, 1) / 2);
        return (MathF.Max(0, centre - half), MathF.Min(length, centre + half));
    }

    private void ReadCharacters(ReadOnlySpan<byte> table)
    {
        const int inGroups = 12;
        for (var i = 0; i < Short(table, 2); i++)
        {
            var list = table[Long(table, 8 + i * 8)..];
            if (Short(list, 0) != inGroups) continue;
            for (var at = 16; at < 16 + Long(list, 12) * 12; at += 12)
            {
                for (var character = Long(list, at); character <= Long(list, at + 4); character++)
                    glyphs[character] = (char)(Long(list, at + 8) + character - Long(list, at));
            }
        }
    }

    private void ReadSequences(ReadOnlySpan<byte> table)
    {
        const int joining = 4, distant = 7;
        if (table.IsEmpty) return;
        var rules = table[Short(table, 8)..];
        for (var i = 0; i < Short(rules, 0); i++)
        {
            var rule = rules[Short(rules, 2 + i * 2)..];
            for (var j = 0; j < Short(rule, 4); j++)
            {
                var part = rule[Short(rule, 6 + j * 2)..];
                var kind = Short(rule, 0);
                if (kind == distant)
                {
                    kind = Short(part, 2);
                    part = part[Long(part, 4)..];
                }
                if (kind == joining) ReadJoined(part);
            }
        }
    }

    private void ReadJoined(ReadOnlySpan<byte> part)
    {
        var firsts = ReadCoverage(part[Short(part, 2)..]);
        for (var i = 0; i < firsts.Count; i++)
        {
            var set = part[Short(part, 6 + i * 2)..];
            for (var j = 0; j < Short(set, 0); j++)
            {
                var joined = set[Short(set, 2 + j * 2)..];
                var sequence = new char[Short(joined, 2)];
                sequence[0] = firsts[i];
                for (var k = 1; k < sequence.Length; k++) sequence[k] = (char)Short(joined, 2 + k * 2);
                sequences.TryAdd(new string(sequence), (char)Short(joined, 0));
            }
        }
    }

    /// <summary>Reads which glyphs a rule of the font applies to. The font lists them one by one or as ranges.</summary>
    private static List<char> ReadCoverage(ReadOnlySpan<byte> list)
    {
        var covered = new List<char>();
        for (var i = 0; i < Short(list, 2); i++)
        {
            if (Short(list, 0) == 1) covered.Add((char)Short(list, 4 + i * 2));
            else for (var glyph = Short(list, 4 + i * 6); glyph <= Short(list, 6 + i * 6); glyph++) covered.Add((char)glyph);
        }
        return covered;
    }

    /// <summary>Finds the files of the pictures, which lie in the font one after the other.</summary>
    private void ReadPictures(ReadOnlySpan<byte> list)
    {
        const int farPlaces = 1, smallFile = 17;
        if (list.IsEmpty) return;
        // There may be other sizes; one is enough.
        var ranges = list[Long(list, 8)..];
        for (var i = 0; i < Long(list, 8 + 8); i++)
        {
            var (first, last) = (Short(ranges, i * RangeEntry), Short(ranges, i * RangeEntry + 2));
            var range = ranges[Long(ranges, i * RangeEntry + 4)..];
            if (Short(range, 0) != farPlaces || Short(range, 2) != smallFile) continue;
            for (var glyph = first; glyph <= last; glyph++)
            {
                var (from, to) = (Long(range, 4) + Long(range, 8 + (glyph - first) * 4), Long(range, 4) + Long(range, 12 + (glyph - first) * 4));
                if (to > from) pictures[glyph] = (from + PictureHead)..to;
            }
        }
    }
}
