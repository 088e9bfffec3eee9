using System.Numerics;
using R3;

namespace GameLib.Gallery.Scenes;

/// <summary>The whole screen of a play. A finger follows the hints.</summary>
public sealed class PlayScene : TestScene
{
    private const int Turns = 12;

    public override void Build()
    {
        var world = World.Current;
        world.Single<Cameras>().All[0].Object.Destroy();
        _ = CommonUIInstance.instance;
        CommonModulesInstance.instance.sceneType = ESCENE_TYPE.INGAME;
        for (var steps = PuzzleScene.Build().GetEnumerator(); steps.MoveNext();) Thread.Sleep(1);
        var hud = world.Scenes.Active.Find("HUD")!.GetBelow<UIPuzzleCommonHud>()!;
        hud.Init();
        var play = PuzzleManager.instance;
        play.state.Subscribe(state =>
        {
            if (state == EPuzzleState.Ready) play.SetState(EPuzzleState.Intro);
            if (state == EPuzzleState.Intro) hud.SetIntro();
            if (state == EPuzzleState.Clear) hud.SetClear();
        });
        var stage = int.Parse(Environment.GetEnvironmentVariable("STAGE") ?? "1");
        Play(stage);
        Step("the intro", static () => { });
        Step("ends", static () => { });
        for (var turn = 0; turn < Turns; turn++)
        {
            Step("a swipe", Swipe);
            Step("does its work", static () => { });
        }
        Step("the next stage", () => Play(++stage));

        void Play(int stage)
        {
            OfflineGameOperator.instance.initialStageId = stage;
            OfflineGameOperator.instance.PlayGame();
            PuzzleWorld.instance.SetWorld();
            hud.UpdateHud();
            hud.ShowHud(true);
        }
    }

    private static void Swipe()
    {
        if (PuzzleManager.instance.state.CurrentValue != EPuzzleState.Idle) return;
        if (!PuzzleMatchHinter.FindBotMatch(out var direction, out var place)) return;
        var world = World.Current;
        var camera = world.Single<Cameras>().Find("PuzzleCamera")!;
        var from = camera.ToScreen(PzlBoardManager.instance.CellToWorld(place));
        var way = new Vector2(direction.X, direction.Y) * camera.PixelsPerUnit;
        world.Input.ReportDown(from);
        PuzzleManager.instance.Object.Vary(0, 1, 0.15f, share => world.Input.ReportMove(from + way * share)).OnEnd(() => world.Input.ReportUp(from + way));
    }
}
