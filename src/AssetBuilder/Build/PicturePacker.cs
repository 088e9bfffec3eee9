using System.Drawing;

namespace GameLib.AssetBuilder.Build;

/// <summary>
/// Finds places for pictures on as few pages as possible: they stand in rows, the tallest first. A picture that is
/// too large for a shared page gets one of its own.
/// </summary>
public static class PicturePacker
{
    public const int PageSize = 2048;

    /// <summary>Empty pixels around each picture, so that neighbours never shine through at its rim.</summary>
    public const int Padding = 6;

    public readonly record struct Place(int Page, int X, int Y);

    public static (Place[] Places, Point[] Pages) Pack(IReadOnlyList<Point> sizes)
    {
        var places = new Place[sizes.Count];
        var pages = new List<Point>();
        var rows = new List<Row>();
        foreach (var i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Y).ThenByDescending(i => sizes[i].X))
        {
            var size = sizes[i];
            int width = size.X + Padding, height = size.Y + Padding;
            if (width + Padding > PageSize || height + Padding > PageSize)
            {
                places[i] = new Place(pages.Count, 0, 0);
                pages.Add(size);
                continue;
            }

            Row? row = rows.Where(row => row.X + width <= PageSize && height <= row.Height).MinBy(row => row.Height) ?? AddRow(height);
            places[i] = new Place(row.Page, row.X, row.Y);
            row.X += width;
            pages[row.Page] = new Point(Math.Max(pages[row.Page].X, row.X), Math.Max(pages[row.Page].Y, row.Y + row.Height));
        }
        return (places, [.. pages]);

        Row AddRow(int height)
        {
            var last = rows.Where(row => row.IsLast && row.Y + row.Height + height <= PageSize).FirstOrDefault();
            if (last != null) last.IsLast = false;
            else pages.Add(default);
            var row = new Row(last?.Page ?? pages.Count - 1, last == null ? Padding : last.Y + last.Height, height);
            rows.Add(row);
            return row;
        }
    }

    private sealed class Row(int page, int y, int height)
    {
        public int Page { get; } = page;
        public int Y { get; } = y;
        public int Height { get; } = height;
        public int X { get; set; } = Padding;
        public bool IsLast { get; set; } = true;
    }
}
