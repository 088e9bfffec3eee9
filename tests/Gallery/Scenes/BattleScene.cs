namespace GameLib.Gallery.Scenes;

/// <summary>A battle for points, and the rival's blow.</summary>
public sealed class BattleScene : TestScene
{
    public override void Build()
    {
        OfflineGameOperator.instance.initialStageId = 5;
        PlayScene.OpenPuzzle();
        var rival = PuzzleManager.instance.npcSkillActuator_;
        for (var i = 0; i < 5; i++) Step("the battle begins", static () => { });
        Step("the rival's skill fills", () => rival.skillGauge.Value = 900);
        Step("and strikes", () => rival.skillGauge.Value = NpcSkillActuator.SKILLGAUGE_FULL);
        Step("blocks lie in the way", static () => { });
        Step("for good", static () => { });
    }
}
