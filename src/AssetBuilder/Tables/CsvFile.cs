/*
 * Reads a whole table through the CSV library and turns its format errors, as well as lost
 * letters, into a SourceException that names file and line.
 */
using CsvHelper;
using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Tables;

/// <summary>Comma-separated rows, with the line that each begins in. Lines that begin with # are notes.</summary>
internal static class CsvFile
{
    /// <summary>The character that replaces letters which aren't written in UTF-8.</summary>
    private const char Lost = '\uFFFD';

    /// <summary>
    /// Malformed data has to throw, as Read relies on the exception to report it. No row is taken
    /// as a header, so callers get the first one too.
    /// </summary>
    private static readonly CsvReaderOptions form = new()
    {
        Separator = ',',
        HasHeader = false,
        CommentPrefix = '#',
        TrackLineNumbers = true,
        MalformedData = CsvMalformedDataHandling.Throw,
    };

    public readonly record struct Row(int Line, string[] Cells);

    public static List<Row> Read(string file)
    {
        var rows = new List<Row>();
        using var reader = CsvReader.FromFile(file, form);
        try
        {
            while (reader.Read())
            {
                var row = new Row((int)reader.LineNumber, reader.Current.ToArray());
                // Decoding has already replaced the bad bytes, so only this mark is left to find.
                // A table that really contains the character is refused too.
                if (Array.Exists(row.Cells, static cell => cell.Contains(Lost)))
                    throw new SourceException(file, row.Line, "some letters can't be read. Save the table as UTF-8, which spreadsheets call \"CSV UTF-8\"");
                rows.Add(row);
            }
            return rows;
        }
        catch (CsvFormatException e)
        {
            throw new SourceException(file, (int)e.LineNumber, e.Message);
        }
    }
}
