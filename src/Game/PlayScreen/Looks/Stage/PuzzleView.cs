using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>
/// The cameras of the board and of the interface around it. Boards are built around the middle of their world, and the cameras are placed
/// so that the board fills the room that the interface leaves for it, whatever the window's shape. Both have the same view, so that things
/// can fly from the board to a counter, but only the board's camera shakes.
/// </summary>
public sealed class PuzzleView : Component, ILateUpdated
{
    /// <summary>Half the height of the smallest view, in cells. With less, a small board would look coarse.</summary>
    private const float Nearest = 4.25f;

    /// <summary>Half the height of the largest view, in cells.</summary>
    private const float Farthest = 6;

    /// <summary>Room around the cells for the rim and its light.</summary>
    private const float Rim = 0.9f;

    /// <summary>Room above and below the cells for the rim and a line of the chat.</summary>
    private const float RimWithChat = 1.4f;

    private static float RowsWithRim => PzlBoardManager.instance.boardSizeY + Rim;

    public Camera puzzleCamera { get; private set; } = null!;

    public Camera hudCamera { get; private set; } = null!;

    /// <summary>A part of the interface that is the room for the board.</summary>
    public UiBox? boardPlace { get; set; }

    /// <summary>Raised when parts of the interface have moved, as seen from the board's world.</summary>
    public event Action? Moved;

    public void LateUpdate()
    {
        if (boardPlace is not { IsAlive: true } place) return;
        var half = HalfHeightFor(place);
        var at = (hudCamera.Object.Position - place.Object.Position) * (half / hudCamera.HalfHeight);
        at.Y -= MathF.Max(0, PzlBoardManager.instance.lowered + RowsWithRim / 2 - half);
        if (Vector3.DistanceSquared(at, hudCamera.Object.Position) < 1e-6f && half == hudCamera.HalfHeight) return;
        puzzleCamera.HalfHeight = hudCamera.HalfHeight = half;
        puzzleCamera.Object.Position = hudCamera.Object.Position = at;
        place.Object.GetAbove<Canvas>()?.LateUpdate();
        Moved?.Invoke();
    }

    protected override void OnWake()
    {
        puzzleCamera = Add("PuzzleCamera", PuzzleLayers.Board, 0);
        hudCamera = Add("HudCamera", PuzzleLayers.Hud, 1);
    }

    private static Camera Add(string name, uint layer, float depth) =>
        new SceneObject(name).Add(new Camera { Layers = layer, Depth = depth, HalfHeight = Nearest });

    private static float HalfHeightFor(UiBox place)
    {
        var rows = MathF.Max(PzlBoardManager.instance.boardSizeY + RimWithChat, (PzlBoardManager.instance.boardSizeX + Rim) * place.Height / place.Width);
        return Math.Clamp(rows / 2, Nearest, Farthest);
    }
}
