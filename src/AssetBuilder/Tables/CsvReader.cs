/*
 * Parses the whole text in one pass. Read and its local function ReadCell share the position, the
 * line number and the cell buffer: ReadCell stops on the separator, and Read steps over it and
 * decides whether the row goes on.
 */
using System.Text;
using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Tables;

/// <summary>Reads comma-separated rows. Quoted cells may hold commas, line ends and doubled quotes; lines that begin with # are notes.</summary>
internal static class CsvReader
{
    public readonly record struct Row(int Line, string[] Cells);

    public static List<Row> Read(string file)
    {
        var text = File.ReadAllText(file);
        var rows = new List<Row>();
        var cells = new List<string>();
        var cell = new StringBuilder();
        int line = 1, at = 0;
        while (at < text.Length)
        {
            if (text[at] is '\n' or '#')
            {
                // Skipped lines still count, so that later rows keep their true line numbers. A
                // note in the last line may lack a line end.
                at = text.IndexOf('\n', at) is >= 0 and var end ? end + 1 : text.Length;
                line++;
                continue;
            }

            // Kept apart, because quoted cells may move line on before the row is complete.
            var first = line;
            cells.Clear();
            do
            {
                cells.Add(ReadCell());
            }
            while (at < text.Length && text[at++] == ',');
            line++;
            rows.Add(new Row(first, [.. cells]));
        }
        return rows;

        // Ends on the comma or line end after the cell.
        string ReadCell()
        {
            var start = at;
            if (at >= text.Length || text[at] != '"')
            {
                while (at < text.Length && text[at] is not (',' or '\n')) at++;
                return text[start..at].TrimEnd('\r');
            }

            // An unclosed quote runs to the end of the text, so the error names the line where it
            // opened.
            var opened = line;
            cell.Clear();
            for (at++; ; at++)
            {
                if (at >= text.Length) throw new SourceException(file, opened, "a quoted cell has no end");
                // A second quote right after the first is kept as one: "a""b" gives a"b. Otherwise
                // the cell ends with the position just past the closing quote.
                if (text[at] == '"' && (++at >= text.Length || text[at] != '"')) break;
                if (text[at] == '\n') line++;
                cell.Append(text[at]);
            }
            if (at < text.Length && text[at] == '\r') at++;
            if (at < text.Length && text[at] is not (',' or '\n')) throw new SourceException(file, line, "text after the closing quote of a cell");
            return cell.ToString();
        }
    }
}
