/*
 * Fills the season state and the mission counts in the player's info, and then opens the page, so
 * that it starts with progress to show. Later steps wait for a cleared mission and the dot on the
 * second tab, grant the pass and look at the bomb missions.
 */
using static GameLib.Gallery.RichGirl;

namespace GameLib.Gallery.Scenes;

/// <summary>The battle path after three battles: without the pass, with it, and the missions for bombs.</summary>
public sealed class BattlePathScene : TestScene
{
    public override void Build()
    {
        Enter();
        var path = PlayerInfo.Instance.seasonPath;
        var season = new SSeasonPathState { pathId = (int)ESeasonPathType.BattleRoyal, toTs = (int)ANetManager.UnixTimeNow() + 900_000 };
        path.seasonPathInfoDic[season.pathId] = season;
        path.AddMissionCount(ESeasonPathType.BattleRoyal, EMissionType.PlayBattleRoyal, 3);
        path.AddMissionCount(ESeasonPathType.BattleRoyal, EMissionType.UseRocketBomb, 30);
        World.Current.Scenes.Open("BattlePath");
        Step("three battles", static () => { });
        Step("have paid", static () => { }, static () => Parts<BattlePathPlayMissionUnit>().Exists(static unit => unit.IsClear));
        Step("and so have bombs", static () => { }, static () => HasDot(1));
        Step("the pass", () =>
        {
            season.pass = 1;
            // The open page is set again after the pass has changed, so that it can show the new
            // state.
            Part<BattlePathMain>().Set();
        });
        // The tab is found by its position in the tree, the second child of the bar's first child,
        // so a change of that layout breaks this step.
        Step("for bombs", static () => Part<BattlePathMain>().Object.GetBelow<TabBar>()!.Object.Children[0].Children[1].Get<Button>()!.Click());
        Step("there is more", static () => { }, static () => Parts<BattlePathBombMissionUnit>().Count > 2);
        Step("as the sign explains", static () => Press("Pass info"), static () => CommonUIInstance.instance.popup.Object.IsVisible);
    }
}
