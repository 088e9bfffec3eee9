/*
 * Holds the links of a ground cell to the far ends of warps and rails, and shows them with markers
 * and texts. A link is stored on both cells, but each setter changes only its own cell, so a
 * caller has to set both ends. The questions such as IsWarpIn are answered from these links. A
 * destroyed cell clears the links that its partners hold back to it.
 */
using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>A ground cell with its flow and its links to the far ends of warps and rails.</summary>
public sealed class GroundProperty : TileProperty, IUpdated
{
    private const int LabelOrder = 100;

    /// <summary>The flow code: 1 up, 2 right, 3 down, 4 left.</summary>
    public int flowDir { get; set; }

    public required SceneObject warpIn { get; init; }

    public required SceneObject warpOut { get; init; }

    public required SceneObject collectionExit { get; init; }

    public required WorldText tilePosText { get; init; }

    public required WorldText railLinkText { get; init; }

    public GroundProperty? linkedWarpIn { get; private set; }

    public GroundProperty? linkedWarpOut { get; private set; }

    public GroundProperty? linkedRailIn { get; private set; }

    public GroundProperty? linkedRailOut { get; private set; }

    /// <summary>
    /// An entrance is known by the exit that it leads to, so the link to look at is the one with
    /// the opposite name.
    /// </summary>
    public bool IsWarpIn() => linkedWarpOut != null;

    public bool IsWarpOut() => linkedWarpIn != null;

    public bool IsRailIn() => linkedRailOut != null;

    public bool IsRailOut() => linkedRailIn != null;

    public bool IsCollectionExit() => collectionExit.IsShown;

    /// <summary>Makes the cell a warp entrance that leads to an exit; null unmakes it.</summary>
    public void SetWarpIn(GroundProperty? exit)
    {
        linkedWarpOut = exit;
        Show(warpIn, exit != null, 0);
    }

    /// <summary>Makes the cell the exit of a warp entrance; null unmakes it.</summary>
    public void SetWarpOut(GroundProperty? entrance)
    {
        linkedWarpIn = entrance;
        Show(warpOut, entrance != null, 180);
    }

    public void SetCollectionExit(bool on) => Show(collectionExit, on, 180);

    public void SetRailIn(GroundProperty? next)
    {
        linkedRailOut = next;
        ShowRailLink(next == null ? null : $"to {next.pos}");
    }

    public void SetRailOut(GroundProperty? previous)
    {
        linkedRailIn = previous;
        ShowRailLink(previous == null ? null : $"from {previous.pos}");
    }

    public void ShowTilePosText(bool show)
    {
        tilePosText.Layout.Text = $"{pos}";
        tilePosText.Object.IsShown = show;
    }

    void IUpdated.Update()
    {
        // The text is written only when the setting differs from what is shown, not on every
        // update.
        if (tilePosText.Object.IsShown != StageEditorSetting.showPosition) ShowTilePosText(StageEditorSetting.showPosition);
    }

    protected override void OnWake() => tilePosText.Order = railLinkText.Order = LabelOrder;

    protected override void OnDestroy()
    {
        // The partner's setter also hides its marker or updates its text. It does not call back
        // here, so this cannot run in a circle.
        linkedWarpOut?.SetWarpOut(null);
        linkedWarpIn?.SetWarpIn(null);
        linkedRailOut?.SetRailOut(null);
        linkedRailIn?.SetRailIn(null);
    }

    private void Show(SceneObject marker, bool show, float upwards)
    {
        marker.IsShown = show;
        var flow = PuzzleLevelUtil.GetFlowDir(flowDir);
        // The marker is turned by the flow at the time of the call, so flowDir has to be set
        // first. With a flow equal to Cell.Up the difference is 0: an entrance gets 0 and an exit
        // 180. Without a flow the angle stays as it was.
        if (!flow.IsZero) marker.Angle = flow.Angle - Cell.Up.Angle + upwards;
    }

    private void ShowRailLink(string? text)
    {
        if (text != null) railLinkText.Layout.Text = text;
        // Both rail directions share one text, so a cell with both links shows the one that was
        // set last. The callers store the link before this line reads it.
        railLinkText.Object.IsShown = IsRailIn() || IsRailOut();
    }
}
