using System.Numerics;

namespace GameLib;

/// <summary>
/// The cameras of the board and of the interface around it. The middle of the board is the middle of its world; the
/// cameras stand so that it appears where the interface leaves room for it, whatever the window's shape. Both see the
/// same place, so things fly from the board to a counter, but only the board shakes.
/// </summary>
public sealed class PuzzleView : Component, ILateUpdated
{
    /// <summary>Half the height of what is seen, in cells: room for nine rows and a rim.</summary>
    public const float HalfHeight = 4.95f;

    public Camera puzzleCamera { get; private set; } = null!;

    public Camera hudCamera { get; private set; } = null!;

    /// <summary>A part of the interface in the middle of the room for the board.</summary>
    public UiBox? boardPlace { get; set; }

    public void LateUpdate()
    {
        if (boardPlace is not { IsAlive: true } place) return;
        var at = hudCamera.Object.Position - place.Object.Position;
        if (at == puzzleCamera.Object.Position) return;
        puzzleCamera.Object.Position = hudCamera.Object.Position = at;
    }

    protected override void OnWake()
    {
        puzzleCamera = Add("PuzzleCamera", PuzzleLayers.Board, 0);
        hudCamera = Add("HudCamera", PuzzleLayers.Hud, 1);
    }

    private static Camera Add(string name, uint layer, float depth) =>
        new SceneObject(name).Add(new Camera { Layers = layer, Depth = depth, HalfHeight = HalfHeight });
}
