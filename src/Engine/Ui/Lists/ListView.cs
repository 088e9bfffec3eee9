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

    /// <summary>Which entry each cell shows; −1 for none. Entry i always sits in cell i modulo the number of cells.</summary>
    private readonly List<int> shown = [];

    private int first, end = -1;
    private bool isAtFirst = true, isAtLast;
    private float across;

    public UiBox Box => View.Box;

    private int Along => IsSideways ? 0 : 1;

    private float Pitch => Cell[Along] + Spacing[Along];

    private float Before => IsSideways ? Padding.Left : Padding.Top;

    private float After => IsSideways ? Padding.Right : Padding.Bottom;

    public ScrollView View { get; private set; } = null!;

    /// <summary>Whether it scrolls sideways; its columns are then stacked from top to bottom.</summary>
    public bool IsSideways { get; init; }

    /// <summary>The size of a cell. If it is 0 across the scrolling direction, the columns share the room evenly.</summary>
    public Vector2 Cell
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Refresh();
        }
    } = new(0, 80);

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

    /// <summary>Setting it fills the visible cells again, even if it stays the same.</summary>
    public int Count
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Called when the player scrolls to the first entry.</summary>
    public Action? AtFirst { get; set; }

    public Action? AtLast { get; set; }

    /// <summary>Call it after adding entries before all others: what is in view stays in place.</summary>
    public void InsertAbove(int count)
    {
        var to = View.Scrolled;
        to[Along] += count / Columns * Pitch;
        Count += count;
        View.JumpTo(to);
        Arrange();
    }

    /// <summary>Fills the visible cells again; call it after the entries have changed.</summary>
    public void Refresh()
    {
        for (var i = 0; i < shown.Count; i++) shown[i] = -1;
        (first, end) = (0, -1);
        if (Object != null) Arrange();
    }

    /// <summary>Moves an entry into view.</summary>
    /// <param name="index">The entry.</param>
    /// <param name="share">Where it should stand: 0 where the view begins, 0.5 in the middle, 1 where it ends, always within the padding and clear of the faded ends.</param>
    public void ScrollTo(int index, float share = 0.5f)
    {
        Arrange();
        var to = Vector2.Zero;
        var fade = Box.Height * ScrollView.FadedShare;
        to[Along] = index / Columns * Pitch - fade - (Box.Size[Along] - Before - After - Cell[Along] - 2 * fade) * share;
        View.JumpTo(to);
        Arrange();
    }

    /// <summary>The cell that shows an entry, if it is in view.</summary>
    public TCell? Find(int index) => index >= first && index < end ? cells[index % cells.Count] : null;

    void ILateUpdated.LateUpdate()
    {
        Arrange();
        var (wasAtFirst, wasAtLast) = (isAtFirst, isAtLast);
        (isAtFirst, isAtLast) = (first == 0, end == Count);
        // When everything fits, the player can't have scrolled to an end.
        if (View.Range[Along] == 0) return;
        if (isAtFirst && !wasAtFirst) AtFirst?.Invoke();
        if (isAtLast && !wasAtLast) AtLast?.Invoke();
    }

    protected override void OnAttach()
    {
        View = Object.Get<ScrollView>() ?? Object.Add(new ScrollView(!IsSideways, IsSideways));
        Arrange();
    }

    private void Arrange()
    {
        var (pitch, room) = (Pitch, Box.Size[Along]);
        var rows = (Count + Columns - 1) / Columns;
        var length = MathF.Max(0, rows * pitch - Spacing[Along]);
        View.Content.Size = IsSideways ? new Vector2(Padding.Left + Padding.Right + length, Box.Height) : new Vector2(View.Content.Width, Padding.Top + Padding.Bottom + length);
        MakeCells(((int)(room / pitch) + 2) * Columns);

        var start = View.Scrolled[Along] - Before;
        var (from, to) = (Math.Max(0, (int)(start / pitch)) * Columns, Math.Min(Count, ((int)MathF.Floor((start + room) / pitch) + 1) * Columns));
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
        if (cells.Count >= count && across == Box.Size[1 - Along]) return;
        across = Box.Size[1 - Along];
        while (cells.Count < count)
        {
            cells.Add(make(View.Content));
            shown.Add(-1);
        }
        // The cells' number or places have changed, so all are filled again.
        for (var i = 0; i < shown.Count; i++) shown[i] = -1;
        (first, end) = (0, -1);
    }

    private void Place(TCell cell, int index)
    {
        var (row, column) = Math.DivRem(index, Columns);
        var side = 1 - Along;
        var (edge, gap) = (IsSideways ? Padding.Top : Padding.Left, Spacing[side]);
        var room = across - edge - (IsSideways ? Padding.Bottom : Padding.Right);
        var each = Cell[side] > 0 ? Cell[side] : (room - (Columns - 1) * gap) / Columns;
        // A grid of fixed cells is centred.
        var (place, size) = (Vector2.Zero, Cell);
        (place[Along], place[side], size[side]) = (Before + row * Pitch, edge + (room - Columns * (each + gap) + gap) / 2 + column * (each + gap), each);
        cell.Size(size.X, size.Y).At(Anchor.TopLeft, place.X, -place.Y);
    }
}
