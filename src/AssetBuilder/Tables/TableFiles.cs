using System.Text.Json;
using System.Text.Json.Nodes;
using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Tables;

/// <summary>
/// The game's data tables. A file "name.list.csv" gives the rows of one list of the table "name"; "name.json" gives
/// its other fields. Together they are the table's one JSON object.
/// </summary>
internal static class TableFiles
{
    private const string bundle = "game_data";

    public static IEnumerable<TextSource> All(string folder) =>
        Directory.EnumerateFiles(folder)
            .Where(file => Path.GetExtension(file) is ".csv" or ".json")
            .Order(StringComparer.Ordinal)
            .GroupBy(file => Path.GetFileName(file).Split('.')[0])
            .Select(table => new TextSource(bundle, table.Key, () => Make([.. table])));

    private static string Make(IReadOnlyList<string> files)
    {
        var table = new JsonObject();
        foreach (string file in files)
        {
            if (Path.GetFileName(file).Split('.') is [_, var list, "csv"]) table[list] = TableRows.Read(file);
            else if (Path.GetExtension(file) == ".json") Merge(table, file);
            else throw new SourceException(file, 1, "a table of rows is named table.list.csv");
        }
        return table.ToJsonString();
    }

    private static void Merge(JsonObject table, string file)
    {
        try
        {
            var options = new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, AllowDuplicateProperties = false };
            if (JsonNode.Parse(File.ReadAllBytes(file), documentOptions: options) is not JsonObject fields)
                throw new SourceException(file, 1, "a table is one object");
            foreach (var (name, value) in fields.ToArray())
            {
                fields.Remove(name);
                if (!table.TryAdd(name, value)) throw new SourceException(file, 1, $"{name} comes from another file already");
            }
        }
        catch (JsonException e)
        {
            throw new SourceException(file, (int)(e.LineNumber ?? 0) + 1, e.Message);
        }
    }
}
