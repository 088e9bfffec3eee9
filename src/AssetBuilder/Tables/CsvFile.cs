using CsvHelper;
using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Tables;

/// <summary>Comma-separated rows, with the line that each begins in. Lines that begin with # are notes.</summary>
internal static class CsvFile
{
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
            while (reader.Read()) rows.Add(new Row((int)reader.LineNumber, reader.Current.ToArray()));
            return rows;
        }
        catch (CsvFormatException e)
        {
            throw new SourceException(file, (int)e.LineNumber, e.Message);
        }
    }
}
