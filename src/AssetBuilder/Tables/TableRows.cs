using System.Globalization;
using System.Text.Json.Nodes;
using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Tables;

/// <summary>
/// Turns a file of rows into JSON. The first row names the columns: "name" holds text, "name:int", "name:float" and
/// "name:bool" what they say; a star before a name makes it part of the key that no two rows may share.
/// </summary>
internal static class TableRows
{
    private readonly record struct Column(string Name, string Type, bool IsKey);

    public static JsonArray Read(string file)
    {
        var rows = CsvReader.Read(file);
        if (rows.Count == 0) throw new SourceException(file, 1, "the row of column names is missing");

        Column[] columns = [.. rows[0].Cells.Select(ParseColumn)];
        var keys = new Dictionary<string, int>();
        var result = new JsonArray();
        foreach (var (line, cells) in rows.Skip(1))
        {
            if (cells.Length != columns.Length) throw new SourceException(file, line, $"{cells.Length} cells for {columns.Length} columns");

            var row = new JsonObject();
            for (int i = 0; i < cells.Length; i++)
            {
                row[columns[i].Name] = ParseCell(columns[i].Type, cells[i])
                    ?? throw new SourceException(file, line, $"{columns[i].Name} must be {columns[i].Type}, not \"{cells[i]}\"");
            }
            string key = string.Join(", ", cells.Where((_, i) => columns[i].IsKey));
            if (key.Length > 0 && !keys.TryAdd(key, line)) throw new SourceException(file, line, $"{key} is there already, in line {keys[key]}");
            result.Add((JsonNode)row);
        }
        return result;
    }

    private static Column ParseColumn(string head)
    {
        string[] parts = head.TrimStart('*').Split(':');
        return new Column(parts[0], parts.ElementAtOrDefault(1) ?? "text", head.StartsWith('*'));
    }

    /// <summary>The cell's value, or null when it has another type. An empty number is 0.</summary>
    private static JsonNode? ParseCell(string type, string cell) => type switch
    {
        "text" => cell,
        "bool" => cell is "" or "0" or "1" ? cell == "1" : null,
        _ when cell.Length == 0 => 0,
        "int" => int.TryParse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null,
        "long" => long.TryParse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number) ? number : null,
        "float" => float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null,
        _ => null,
    };
}
