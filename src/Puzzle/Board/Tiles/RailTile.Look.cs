namespace GameLib.Puzzle;

/// <summary>How a rail is drawn: straight, as a corner or as a line's end, with an arrow along the way.</summary>
public partial class RailTile
{
    /// <summary>How far the middle of a bend lies from the middle of its cell, along either side.</summary>
    private const float BendMiddle = 0.146f;

    public SceneObject midRailRenderer { get; private set; } = null!;

    public SceneObject endRailRenerer { get; private set; } = null!;

    public SceneObject cornerRailRenderer { get; private set; } = null!;

    public SceneObject arrowRenderer { get; private set; } = null!;

    public void UpdateLook()
    {
        Show(arrowRenderer, 0);
        arrowRenderer.LocalPosition = default;
        if (prevRail == null || nextRail == null) return;
        var isFromNeighbour = LocalPlace == prevRail.LocalPlace + prevRail.railDir;
        var isToNeighbour = nextRail.LocalPlace == LocalPlace + railDir;
        if (!isFromNeighbour || !isToNeighbour) ShowEnd(isToNeighbour);
        else ShowWay(LocalPlace - prevRail.LocalPlace, railDir);
    }

    internal static RailTile Compose(SceneObject o) => o.Add(new RailTile
    {
        midRailRenderer = BoardArt.Part(o, nameof(midRailRenderer), "Rail_Mid"),
        endRailRenerer = BoardArt.Part(o, nameof(endRailRenerer), "Rail_End"),
        cornerRailRenderer = BoardArt.Part(o, nameof(cornerRailRenderer), "Rail_Corner"),
        arrowRenderer = BoardArt.Part(o, nameof(arrowRenderer), "Rail_Arrow"),
    });

    private void ShowEnd(bool isStart)
    {
        if (railDir.IsZero) return;
        var angle = railDir.Angle;
        arrowRenderer.Angle = angle;
        Show(endRailRenerer, isStart ? angle + 90 : angle - 90);
    }

    private void ShowWay(Cell from, Cell to)
    {
        if (Math.Abs(from.X) + Math.Abs(from.Y) != 1) return;
        if (from == -to)
        {
            arrowRenderer.IsShown = false;
            return;
        }
        arrowRenderer.Angle = (from + to).Angle;
        arrowRenderer.LocalPosition = (to - from).ToVector() * BendMiddle;
        if (from == to) Show(midRailRenderer, from.X == 0 ? 90 : 0);
        // Unturned, the corner joins the left and the upper side.
        else Show(cornerRailRenderer, (to - from).Angle - Vector2IntEx.leftup.Angle);
    }

    private void HideLook() =>
        midRailRenderer.IsShown = endRailRenerer.IsShown = cornerRailRenderer.IsShown = arrowRenderer.IsShown = false;

    private static void Show(SceneObject part, float angle)
    {
        part.Angle = angle;
        part.IsShown = true;
    }
}
