namespace GameLib.Gallery.Scenes;

/// <summary>What appears around and over the board in the rarer moments of a play.</summary>
public sealed class PuzzleCallsScene : TestScene
{
    public override void Build()
    {
        OfflineGameOperator.instance.initialStageId = 4;
        PlayScene.OpenPuzzle();
        var play = PuzzleManager.instance;
        var skill = play.perfSkillActuator_;
        var hud = World.Current.Scenes.Active.Find("HUD")!.GetBelow<UIPuzzleCommonHud>()!;
        Step("the intro", static () => { });
        Step("a skill is chosen", () =>
        {
            skill.bombProductID = EBlockProductID.HCross1;
            skill.fillSoulCnt = 20;
            hud.UpdateHud();
            skill.curSoulCollCnt.Value = 12;
        });
        Step("it is ready", () =>
        {
            skill.curSoulCollCnt.Value = 20;
            skill.isPerfSkillReady.Value = true;
        });
        Step("it goes off", skill.Act);
        Step("", static () => { });
        Step("the rival strikes", () => hud.PlaySkillFx(false));
        Step("", static () => { });
        Step("no move is left", () => play.SetState(EPuzzleState.Shuffle));
        Step("", static () => { });
        Step("", static () => { });
        Step("three are left", () => play.curMsnBlockCollectCnt.Value = play.msnTargetValue - 3);
        Step("few moves are left", () => play.remainedMoves.Value = 4);
        Step("a continue", () => hud.Object.GetBelow<UIPuzzleMoveGame>()!.PlayAddMovesFx());
        Step("", static () => { });
        Step("time runs out", () =>
        {
            var clock = hud.Object.GetBelow<UIPuzzleTimeGame>()!;
            clock.Set();
            clock.RefreshTimeCount(30);
        });
        Step("to the last second", () => play.World.Scenes.Active.Roots.Select(static root => root.GetBelow<PuzzleCountdown>()).First(static found => found != null)!.Count(3));
    }
}
