/*
 * Opens the game's own puzzle scene at a chosen stage and lets a simulated finger play up to
 * twelve turns. Each turn has a step that swipes and an empty one in which the board can react.
 * OpenPuzzle stands apart so that other scenes can start the same way, once they have set the
 * stage.
 */
using System.Globalization;
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>The whole screen of a play. A finger follows the hints.</summary>
public sealed class PlayScene : TestScene
{
    private const int Turns = 12;

    public override void Build()
    {
        var world = World.Current;
        // Set before the puzzle opens. Without the variable STAGE it is stage 1, and a text that
        // isn't a whole number throws.
        OfflineGameOperator.instance.initialStageId = int.Parse(Environment.GetEnvironmentVariable("STAGE") ?? "1", CultureInfo.InvariantCulture);
        OpenPuzzle();
        Step("the stage is ready", static () => { });
        Step("the intro", static () => { });
        Step("ends", static () => { });
        for (var turn = 0; turn < Turns; turn++)
        {
            Step("a swipe", Swipe);
            Step("does its work", static () => { });
        }
    }

    /// <summary>Opens the game's own scene of the puzzle.</summary>
    internal static void OpenPuzzle()
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.INGAME);
        _ = CommonUIInstance.instance;
        var scenes = World.Current.Scenes;
        GameScenes.Define(scenes);
        scenes.Open("05.Puzzle");
    }

    private static void Swipe()
    {
        // While the board is busy, or when there is no match to hint at, the turn passes without a
        // touch.
        if (PuzzleManager.instance.state.CurrentValue != EPuzzleState.Idle) return;
        if (!PuzzleMatchHinter.FindBotMatch(out var direction, out var place)) return;
        var world = World.Current;
        var camera = world.Single<Cameras>().Find("PuzzleCamera")!;
        // The hint names the cell where the swipe ends, so the finger starts one cell before it,
        // against the direction.
        var from = camera.ToScreen(PzlBoardManager.instance.CellToWorld(place - direction));
        var way = new Vector2(direction.X, direction.Y) * camera.PixelsPerUnit;
        world.Input.ReportDown(from);
        // Moves the finger over 0.15 seconds and lifts it only at the end, so that the game sees a
        // drag and not a jump.
        PuzzleManager.instance.Object.Vary(0, 1, 0.15f, share => world.Input.ReportMove(from + way * share)).OnEnd(() => world.Input.ReportUp(from + way));
    }
}
