namespace GameLib.Gallery.Scenes;

/// <summary>The preview of the next stage, and the choice of a skill for it.</summary>
public sealed class NextStageScene : TestScene
{
    public override void Build()
    {
        OfflineGameOperator.instance.initialPlayerGrade = 4;
        PlayScene.OpenPuzzle();
        var window = World.Current.Scenes.Active.Find("Game")!.GetBelow<UIPuzzleNextStage>()!;
        Step("a stage with a mission", () => window.Set(6));
        Step("stands there", static () => { });
        Step("another skill is chosen", window.btnPerfomance.Click);
        Step("from those of the grade", static () => { });
        Step("a battle", () => window.Set(5));
        Step("stands there", static () => { });
    }
}
