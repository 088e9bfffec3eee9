/*
 * Opens stage 5 as a battle, raises the rival's skill gauge by hand until the skill strikes, and
 * then ends the play with a huge score for the player. Empty steps leave time for the blocks and
 * the knock-out to be seen.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>A battle for points: both meet, the rival strikes, and the player wins by a knock-out.</summary>
public sealed class BattleScene : TestScene
{
    private const int Knockout = 10_000_000;

    public override void Build()
    {
        // The stage has to be chosen before the puzzle opens.
        OfflineGameOperator.instance.initialStageId = 5;
        PlayScene.OpenPuzzle();
        var rival = PuzzleManager.instance.npcSkillActuator_;
        for (var i = 0; i < 10; i++) Step("the battle begins", static () => { });
        Step("the rival's skill fills", () => rival.skillGauge.Value = 900);
        Step("and strikes", () => rival.skillGauge.Value = NpcSkillActuator.SKILLGAUGE_FULL);
        Step("blocks lie in the way", static () => { });
        Step("for good", static () => { });
        Step("the player is so far ahead", static () =>
        {
            // The score is set before the state changes, so that the result is judged by it.
            PuzzleManager.instance.curScore.Value = Knockout;
            PuzzleManager.instance.SetState(EPuzzleState.Result);
        });
        for (var i = 0; i < 8; i++) Step("that the rival is knocked out", static () => { });
    }
}
