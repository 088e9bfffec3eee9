using System.IO.Compression;
using System.IO.Hashing;
using System.Text.Json;

namespace GameLib.Wire;

/// <summary>
/// The tables of the game's data for programs that show no pictures. A list is named like the file that designers edit:
/// "grade.tableGradeUpgrade" for the rows of assets/tables/grade.tableGradeUpgrade.csv. Any number of threads may read.
/// </summary>
public sealed class GameTables
{
    private static readonly JsonSerializerOptions options = new() { IncludeFields = true };

    private readonly Dictionary<string, byte[]> tables = [];

    private GameTables(ZipArchive bundle)
    {
        using var index = JsonDocument.Parse(Read(bundle, "index.json"));
        Format = index.RootElement.GetProperty("format").GetInt32();
        var names = index.RootElement.GetProperty("texts");
        for (var i = 0; i < names.GetArrayLength(); i++) tables.Add(names[i].GetString()!, Read(bundle, $"texts/{i}.txt"));
    }

    /// <summary>The version of the contents' form, raised when older games can't use new contents.</summary>
    public int Format { get; }

    /// <summary>Reads the bundle "game_data" and closes its file.</summary>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public static GameTables Open(string path)
    {
        using var file = File.OpenRead(path);
        try
        {
            using var bundle = new ZipArchive(file);
            return new GameTables(bundle);
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidOperationException or ArgumentException)
        {
            throw new InvalidDataException($"{path} is no bundle of tables: {e.Message}", e);
        }
    }

    /// <summary>All rows of a list. They are parsed anew each time, so keep them.</summary>
    /// <exception cref="InvalidDataException">There is no such list, or its rows are of another form.</exception>
    public List<TRow> Rows<TRow>(string name) => Value<List<TRow>>(name);

    /// <summary>A field of a table that is no list of rows, such as "gamedata.characters_common_use".</summary>
    /// <inheritdoc cref="Rows"/>
    public T Value<T>(string name)
    {
        try
        {
            if (name.Split('.') is [var table, var field] && tables.TryGetValue(table, out var text))
            {
                using var fields = JsonDocument.Parse(text);
                if (fields.RootElement.GetProperty(field).Deserialize<T>(options) is { } value) return value;
            }
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            throw new InvalidDataException($"{name} can't be read: {e.Message}", e);
        }
        throw new InvalidDataException($"There is no {name}.");
    }

    private static byte[] Read(ZipArchive bundle, string path)
    {
        var entry = bundle.GetEntry(path) ?? throw new InvalidDataException($"{path} is missing.");
        using var stream = entry.Open();
        var content = new MemoryStream();
        stream.CopyTo(content);
        var data = content.ToArray();
        return Crc32.HashToUInt32(data) == entry.Crc32 ? data : throw new InvalidDataException($"{path} is damaged.");
    }
}
