using System.Globalization;
using System.Text.Json.Nodes;

namespace GameLib.AssetBuilder.Tables;

/// <summary>
/// One column of a table, as its head describes it: "*name:type@table.list". A star makes it part of the key that no two
/// rows share; the type is int, long, float, bool or else text; the last part names the rows that its values refer to.
/// </summary>
internal sealed record TableColumn(string Name, string Type, bool IsKey, string? Target)
{
    public static TableColumn Parse(string head)
    {
        var reference = head.TrimStart('*').Split('@', 2);
        var type = reference[0].Split(':', 2);
        return new TableColumn(type[0], type.ElementAtOrDefault(1) ?? "text", head.StartsWith('*'), reference.ElementAtOrDefault(1));
    }

    /// <summary>The cell's value, or null when it has another type. An empty number is 0.</summary>
    public JsonNode? Value(string cell) => Type switch
    {
        "text" => cell,
        "bool" => cell is "" or "0" or "1" ? cell == "1" : null,
        "int" or "long" or "float" when cell.Length == 0 => 0,
        "int" => int.TryParse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null,
        "long" => long.TryParse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null,
        "float" => float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null,
        _ => null,
    };

    /// <summary>The keys that a cell refers to: one value, or several with commas between them. 0 and nothing refer to nothing.</summary>
    public static IEnumerable<string> References(string cell) =>
        cell.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Where(value => value != "0");
}
