using R3;

namespace GameLib.Gallery.Scenes;

/// <summary>The whole screen of a play, led through its states by hand.</summary>
public sealed class PlayScene : TestScene
{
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
        Play(1);
        foreach (var stage in new[] { 2, 3, 4, 5 })
        {
            Step("the intro", static () => { });
            Step("and the board", static () => { });
            Step("the next stage", () => Play(stage));
        }

        void Play(int stage)
        {
            OfflineGameOperator.instance.initialStageId = stage;
            OfflineGameOperator.instance.PlayGame();
            PuzzleWorld.instance.SetWorld();
            hud.UpdateHud();
            hud.ShowHud(true);
        }
    }
}
