using System.Buffers.Binary;
using System.Text;

namespace GameLib.Engine;

/// <summary>
/// The tables of a font's file. Fonts with tables that reach beyond the file are refused: the font library would read there, and end the
/// game.
/// </summary>
internal sealed class FontTables
{
    private const int DirectoryHead = 12, DirectoryEntry = 16;

    private static readonly byte[][] kinds = ["OTTO"u8.ToArray(), "true"u8.ToArray(), [0, 1, 0, 0]];

    private readonly byte[] file;
    private readonly Dictionary<string, (int Start, int Length)> places = [];

    public FontTables(byte[] file)
    {
        this.file = file;
        if (file.AsSpan().StartsWith("ttcf"u8)) TakeFirst(file);
        if (file.Length < DirectoryHead || !kinds.Any(kind => file.AsSpan().StartsWith(kind))) throw new InvalidDataException("it is no font");
        for (var i = Short(file, 4) - 1; i >= 0; i--)
        {
            var entry = file.AsSpan(DirectoryHead + i * DirectoryEntry, DirectoryEntry);
            var (start, length) = (BinaryPrimitives.ReadUInt32BigEndian(entry[8..]), BinaryPrimitives.ReadUInt32BigEndian(entry[12..]));
            if (start + (long)length > file.Length) throw new InvalidDataException("it is cut short");
            places[Encoding.ASCII.GetString(entry[..4])] = ((int)start, (int)length);
        }
    }

    /// <summary>A table by its four letters; nothing if the font has none.</summary>
    public ReadOnlySpan<byte> this[string name] => places.TryGetValue(name, out var place) ? file.AsSpan(place.Start, place.Length) : default;

    public static int Short(ReadOnlySpan<byte> table, int at) => BinaryPrimitives.ReadUInt16BigEndian(table[at..]);

    public static int Long(ReadOnlySpan<byte> table, int at) => BinaryPrimitives.ReadInt32BigEndian(table[at..]);

    /// <summary>
    /// Makes a collection look like its first font alone: the font's directory moves to the start of the file, where the
    /// font library looks for it. All else is found by its distance from there.
    /// </summary>
    private static void TakeFirst(Span<byte> file)
    {
        var start = Long(file, 12);
        file.Slice(start, DirectoryHead + Short(file, start + 4) * DirectoryEntry).CopyTo(file);
    }
}
