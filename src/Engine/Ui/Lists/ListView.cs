using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// Shows any number of rows, or of cells in a grid, with only as many cells as are in view: those that scroll out
/// come back with other contents.
/// </summary>
/// <param name="make">Builds an empty cell below a parent.</param>
/// <param name="fill">Shows the entry of an index in a cell.</param>
public sealed class ListView<TCell>(Func<IUi, TCell> make, Action<TCell, int> fill) : Component, IUi, ILateUpdated
    where TCell : Component, IUi
{
    private readonly List<TCell> cells = [];

    /// <summary>Which entry each cell shows; −1 for none. The entry i sits in cell i modulo their number.</summary>
    private readonly List<int> shown = [];

    private int first, end = -1;
    private float width;

    public UiBox Box => View.Box;

    public ScrollView View { get; private set; } = null!;

    /// <summary>The size of a cell; a width of 0 shares out the list's width.</summary>
    public Vector2 Cell { get; init; } = new(0, 80);

    public Vector2 Spacing { get; init; }

    public int Columns
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Refresh();
        }
    } = 1;

    public Margins Padding { get; init; }

    public int Count
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Fills the cells in view anew, after the entries changed.</summary>
    public void Refresh()
    {
        for (var i = 0; i < shown.Count; i++) shown[i] = -1;
        (first, end) = (0, -1);
        if (Object != null) Arrange();
    }

    /// <summary>Moves an entry into view.</summary>
    /// <param name="index">The entry.</param>
    /// <param name="share">Where it should stand: 0 at the upper end of the view, 0.5 in the middle, 1 at the lower end.</param>
    /// <param name="isGliding">Whether it glides there.</param>
    public void ScrollTo(int index, float share = 0.5f, bool isGliding = false)
    {
        Arrange();
        var top = Padding.Top + index / Columns * (Cell.Y + Spacing.Y);
        var to = new Vector2(0, top - (Box.Height - Cell.Y) * share);
        if (isGliding) View.GlideTo(to);
        else View.JumpTo(to);
        Arrange();
    }

    /// <summary>The cell that shows an entry, if it is in view.</summary>
    public TCell? Find(int index) => index >= first && index < end ? cells[index % cells.Count] : null;

    void ILateUpdated.LateUpdate() => Arrange();

    protected override void OnAttach()
    {
        View = Object.Get<ScrollView>() ?? Object.Add(new ScrollView());
        Arrange();
    }

    private void Arrange()
    {
        var pitch = Cell.Y + Spacing.Y;
        var rows = (Count + Columns - 1) / Columns;
        View.Content.Height = Padding.Top + Padding.Bottom + MathF.Max(0, rows * pitch - Spacing.Y);
        MakeCells(((int)(Box.Height / pitch) + 2) * Columns);

        var top = View.Scrolled.Y - Padding.Top;
        var (from, to) = (Math.Max(0, (int)(top / pitch)) * Columns, Math.Min(Count, ((int)MathF.Floor((top + Box.Height) / pitch) + 1) * Columns));
        to = Math.Min(to, from + cells.Count);
        if (from == first && to == end) return;
        (first, end) = (from, Math.Max(from, to));
        for (var i = first; i < end; i++)
        {
            var slot = i % cells.Count;
            if (shown[slot] == i) continue;
            shown[slot] = i;
            Place(cells[slot], i);
            cells[slot].Object.IsShown = true;
            fill(cells[slot], i);
        }
        for (var slot = 0; slot < cells.Count; slot++)
        {
            if (shown[slot] >= first && shown[slot] < end) continue;
            shown[slot] = -1;
            cells[slot].Object.IsShown = false;
        }
    }

    private void MakeCells(int count)
    {
        count = Math.Min(count, Count);
        if (cells.Count >= count && width == Box.Width) return;
        width = Box.Width;
        while (cells.Count < count)
        {
            cells.Add(make(View.Content));
            shown.Add(-1);
        }
        // Entries belong to other cells now, or have other places.
        for (var i = 0; i < shown.Count; i++) shown[i] = -1;
        (first, end) = (0, -1);
    }

    private void Place(TCell cell, int index)
    {
        var (row, column) = Math.DivRem(index, Columns);
        var room = Box.Width - Padding.Left - Padding.Right;
        var each = Cell.X > 0 ? Cell.X : (room - (Columns - 1) * Spacing.X) / Columns;
        // A grid of fixed cells stands in the middle.
        var side = Padding.Left + (room - Columns * (each + Spacing.X) + Spacing.X) / 2;
        cell.Size(each, Cell.Y).At(Anchor.TopLeft, side + column * (each + Spacing.X), -Padding.Top - row * (Cell.Y + Spacing.Y));
    }
}
