/*
 * Brings about rare moments of a puzzle without playing up to them. The steps change the game's
 * counters and states directly, or call an effect, and the signs on the screen follow. The empty
 * steps leave time for what was started, and the order matters, as all steps work on the same
 * running play.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The signs around and over the board in the rarer moments of a play.</summary>
public sealed class PuzzleCallsScene : TestScene
{
    public override void Build()
    {
        // Must be set before OpenPuzzle, which starts the stage.
        OfflineGameOperator.instance.initialStageId = 4;
        PlayScene.OpenPuzzle();
        // This, the skill and the display are looked up once the puzzle is open, and kept for all
        // the steps.
        var play = PuzzleManager.instance;
        var skill = play.perfSkillActuator_;
        var hud = World.Current.Scenes.Active.Find("HUD")!.GetBelow<UIPuzzleCommonHud>()!;
        Step("the intro", static () => { });
        Step("the dancer leaps", () => play.danceRecord.great.Value++);
        Step("and lands", static () => { });
        Step("a skill charges", () => skill.curSoulCollCnt.Value = 12);
        Step("it is ready", () =>
        {
            // The counter is raised to the full amount first, so that it agrees with the filling
            // that follows.
            skill.curSoulCollCnt.Value = skill.fillSoulCnt;
            skill.FillUpWithSouls();
        });
        Step("it goes off", skill.Act);
        Step("", static () => { });
        Step("three dance cards come free", static () =>
        {
            PuzzleManager.instance.SetState(EPuzzleState.Play);
            // Takes a copy of at most three cards, because killing a card can change the list of
            // rented blocks during the loop.
            foreach (var card in BlockManager.instance.rentedBlocks.OfType<NormBlock>().Where(static block => block.productID == EBlockProductID.Norm2).Take(3).ToArray())
            {
                card.AttachDanceSoul();
                card.KillSelfLoudly(true);
            }
        });
        Step("and fly to their slots", static () => { });
        Step("it is dance time", static () => { });
        Step("for a while", static () => { });
        Step("", static () => { });
        Step("the rival strikes", () => hud.PlaySkillFx(false));
        Step("", static () => { });
        Step("no move is left", () => play.SetState(EPuzzleState.Shuffle));
        Step("", static () => { });
        Step("", static () => { });
        // Counts what has been collected, so the target less 3 leaves three to go.
        Step("three are left", () => play.curMsnBlockCollectCnt.Value = play.msnTargetValue - 3);
        Step("few moves are left", () => play.remainedMoves.Value = 4);
        Step("a continue", () => hud.Object.GetBelow<UIPuzzleMoveGame>()!.PlayAddMovesFx());
        Step("", static () => { });
        Step("time runs out", () =>
        {
            var clock = hud.Object.GetBelow<UIPuzzleTimeGame>()!;
            // The clock is set up before it gets its 30 seconds.
            clock.Set();
            clock.RefreshTimeCount(30);
        });
        Step("to the last second", () => play.World.Scenes.Active.GetBelow<PuzzleCountdown>()!.Count(3));
    }
}
