/*
 * Reads one CSV file of rows, checks it and turns it into JSON. The constructor takes the first
 * row as the column heads and keeps the others with their line numbers, so that an error can name
 * its line. ToJson rejects rows of the wrong length, so it has to run before Keys and CheckLink,
 * which index the cells without looking at the length. TableFiles keeps that order: it converts
 * every list first and then holds the Links of each against the Keys of its target.
 */
using System.Text.Json.Nodes;
using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Tables;

/// <summary>The rows of one list of a table, from one file.</summary>
internal sealed class TableList
{
    private readonly string file;
    private readonly TableColumn[] columns;
    private readonly List<CsvFile.Row> rows;

    public TableList(string file)
    {
        this.file = file;
        rows = CsvFile.Read(file);
        if (rows.Count == 0) throw new SourceException(file, 1, "the row of column names is missing");
        columns = [.. rows[0].Cells.Select(TableColumn.Parse)];
        rows.RemoveAt(0);
    }

    /// <summary>The lists that this one refers to, with the column that does.</summary>
    public IEnumerable<(int Column, string Target)> Links =>
        columns.Select((column, i) => (i, column.Target!)).Where(link => link.Item2 != null);

    /// <summary>The keys that other tables can refer to: the values of the first column of the key.</summary>
    public HashSet<string> Keys()
    {
        // Of a key made of two columns the first alone counts here, so its values may repeat and
        // the set folds them. Without a key column the set is empty, and any reference to this
        // list is reported as missing.
        var key = Array.FindIndex(columns, column => column.IsKey);
        return key < 0 ? [] : [.. rows.Select(row => row.Cells[key])];
    }

    public void CheckLink(int column, string target, HashSet<string> keys)
    {
        foreach (var (line, cells) in rows)
        {
            if (TableColumn.References(cells[column]).FirstOrDefault(value => !keys.Contains(value)) is { } missing)
                throw new SourceException(file, line, $"{columns[column].Name}: {target} has no {missing}");
        }
    }

    public JsonArray ToJson()
    {
        var keys = new Dictionary<string, int>();
        var result = new JsonArray();
        foreach (var (line, cells) in rows)
        {
            if (cells.Length != columns.Length) throw new SourceException(file, line, $"{cells.Length} cells for {columns.Length} columns");

            var row = new JsonObject();
            for (var i = 0; i < cells.Length; i++)
            {
                row[columns[i].Name] = columns[i].Value(cells[i])
                    ?? throw new SourceException(file, line, $"{columns[i].Name} must be {columns[i].Type}, not \"{cells[i]}\"");
            }
            // Key cells 3 and 7 give "3, 7". Without a key column the text is empty and no row
            // counts as a duplicate.
            var key = string.Join(", ", cells.Where((_, i) => columns[i].IsKey));
            if (key.Length > 0 && !keys.TryAdd(key, line)) throw new SourceException(file, line, $"{key} is there already, in line {keys[key]}");
            result.Add((JsonNode)row);
        }
        return result;
    }
}
