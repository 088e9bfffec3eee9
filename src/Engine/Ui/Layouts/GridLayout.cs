/*
 * Sizes every taken child to one cell and places the cells as a block that Align positions inside
 * the padded box. Changed settings only mark the layout stale; Arrange runs when it is settled.
 * The preferred sizes share Count, RowLength and Extent with Arrange, so both agree on the block.
 */
using System.Numerics;

namespace GameLib.Engine;

/// <summary>Puts the shown children into cells of one size, row by row from the upper left.</summary>
public sealed class GridLayout(Vector2 cell) : ChildLayout, IContent
{
    private Vector2 spacing;
    private int columns;

    public Vector2 Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>How many cells a row has; 0 for as many as fit.</summary>
    public int Columns
    {
        get => columns;
        set => Set(ref columns, value);
    }

    public float PreferredWidth => Padding.Left + Padding.Right + Extent(Math.Min(Count(), RowLength), 0);

    /// <summary>
    /// Rounds the rows up: 7 children in rows of 3 give (7 + 2) / 3 = 3.
    /// </summary>
    public float PreferredHeight => Padding.Top + Padding.Bottom + Extent((Count() + RowLength - 1) / RowLength, 1);

    /// <summary>
    /// The last cell needs no gap, hence the added spacing: 320 wide with cells of 100 and gaps of
    /// 10 gives 330.01 / 110, so 3. The 0.01 absorbs rounding errors; at least 1 keeps the
    /// divisions valid.
    /// </summary>
    private int RowLength =>
        columns > 0 ? columns
        : Math.Max(1, (int)((Box.Width - Padding.Left - Padding.Right + spacing.X + 0.01f) / (cell.X + spacing.X)));

    protected override void Arrange()
    {
        var (count, length) = (Count(), RowLength);
        var area = Box.Area.Shrink(Padding);
        var size = new Vector2(Extent(Math.Min(count, length), 0), Extent((count + length - 1) / length, 1));
        var corner = area.Min + (area.Size - size) * Align.Share();
        var at = 0;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (Taken(i) is not { } child) continue;
            child.Size = cell;
            var (row, column) = Math.DivRem(at++, length);
            // Y grows upwards, so row 0 takes the block's top.
            child.PlaceCorner(new Vector2(
                corner.X + column * (cell.X + spacing.X),
                corner.Y + size.Y - cell.Y - row * (cell.Y + spacing.Y)));
        }
    }

    /// <summary>
    /// Without cells the sum would be minus one gap, hence the limit at 0.
    /// </summary>
    private float Extent(int cells, int axis) => MathF.Max(0, cells * (cell[axis] + spacing[axis]) - spacing[axis]);

    private int Count()
    {
        var count = 0;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (Taken(i) != null)
                count++;
        }
        return count;
    }
}
