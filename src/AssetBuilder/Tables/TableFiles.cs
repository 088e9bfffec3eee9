using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Tables;

/// <summary>
/// The game's data tables. A file "name.list.csv" gives the rows of one list of the table "name"; "name.json" gives
/// its other fields. Together they are the table's one JSON object.
/// </summary>
public static class TableFiles
{
    private const string Bundle = "game_data";

    /// <summary>Writes letters of all scripts as they are, without escape codes.</summary>
    private static readonly JsonSerializerOptions plainLetters = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <exception cref="SourceException">A row is wrong or refers to one that does not exist.</exception>
    public static IEnumerable<TextSource> All(string folder)
    {
        var tables = new SortedDictionary<string, JsonObject>(StringComparer.Ordinal);
        foreach (var file in Directory.EnumerateFiles(folder, "*.json"))
            tables[Path.GetFileNameWithoutExtension(file)] = ReadFields(file);

        var lists = new Dictionary<string, TableList>();
        foreach (var file in Directory.EnumerateFiles(folder, "*.csv"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (name.Split('.') is not [var table, var list]) throw new SourceException(file, 1, "a file of rows is named table.list.csv");
            lists[name] = new TableList(file);
            if (!tables.ContainsKey(table)) tables[table] = [];
            if (!tables[table].TryAdd(list, lists[name].ToJson())) throw new SourceException(file, 1, $"{table}.json holds {list} too");
        }

        CheckLinks(lists);
        return tables.Select(table => new TextSource(Bundle, table.Key, () => table.Value.ToJsonString(plainLetters)));
    }

    private static void CheckLinks(Dictionary<string, TableList> lists)
    {
        var keys = new Dictionary<string, HashSet<string>>();
        foreach (var list in lists.Values)
        {
            foreach (var (column, target) in list.Links)
            {
                if (!keys.TryGetValue(target, out var known))
                    keys[target] = known = lists.TryGetValue(target, out var other) ? other.Keys() : [];
                list.CheckLink(column, target, known);
            }
        }
    }

    private static JsonObject ReadFields(string file)
    {
        try
        {
            var options = new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, AllowDuplicateProperties = false };
            return JsonNode.Parse(File.ReadAllBytes(file), documentOptions: options) as JsonObject
                ?? throw new SourceException(file, 1, "a table is one object");
        }
        catch (JsonException e)
        {
            throw new SourceException(file, (int)(e.LineNumber ?? 0) + 1, e.Message);
        }
    }
}
