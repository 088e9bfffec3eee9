namespace GameLib.Engine;

/// <summary>Settles all layouts that changed before each frame is drawn, the innermost first.</summary>
public sealed class Layouts
{
    private const int MaxRounds = 20;

    private readonly PriorityQueue<Layout, int> stale = new();
    private readonly List<Layout> below = [];

    public Layouts() => World.Current.Stepped += Settle;

    internal void Add(Layout layout)
    {
        var depth = 0;
        for (var at = layout.Object; at != null; at = at.Parent) depth++;
        stale.Enqueue(layout, -depth);
    }

    /// <summary>Settles everything on and below a box at once, hidden parts included, so that its size can be read.</summary>
    internal void Settle(UiBox box)
    {
        below.Clear();
        box.Object.GetAllBelow(below);
        var isSettled = false;
        for (var round = 0; round < MaxRounds && !isSettled; round++)
        {
            isSettled = true;
            for (var i = below.Count - 1; i >= 0; i--)
            {
                isSettled &= !below[i].IsStale;
                below[i].Settle();
            }
        }
        below.Clear();
    }

    private void Settle()
    {
        // Limited, since two layouts may never agree; the rest goes on in the next frame.
        for (var left = stale.Count * MaxRounds; left > 0 && stale.TryDequeue(out var layout, out _); left--)
            layout.Settle();
    }
}
