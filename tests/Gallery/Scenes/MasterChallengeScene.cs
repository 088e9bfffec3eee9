/*
 * Opens a season of the challenge, starts one of its challenges, leaves it, and opens the scene
 * again with no challenges at all. The transport is replaced before the first step, which opens
 * the scene only from the callback of SetMasterChallenge.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>A season of the master challenge, and the time between two.</summary>
public sealed class MasterChallengeScene : TestScene
{
    private static SMasterChallenge Season => ContentInfo.Instance.masterChallenge;

    public override void Build()
    {
        RichGirl.Enter();
        ANetManager.Instance.transport = new BusyCity();
        Step("the season", static () => Season.SetMasterChallenge(static () => World.Current.Scenes.Open("MasterChallenge")));
        Step("has six rules", static () => { }, static () => RichGirl.Parts<ItemMasterChallenge>().Count == 6);
        Step("a challenge", static () =>
        {
            Season.currChallengeStaegId = 2;
            // The stage number is the entry's own stage shifted by MASTER_CHALLENGE_IDX. The entry
            // with key 2 has to exist, and it is the one marked as current just before.
            CommonUIInstance.instance.gameStart.Set(GameConfiguration.MASTER_CHALLENGE_IDX + Season.stageDic_[2].stage, 0, Season.stageDic_[2].chMode);
        });
        Step("says its rule", static () => { });
        Step("is left", static () => CommonUIInstance.instance.gameStart.ForceExit());
        Step("none yet", static () =>
        {
            // The scene is opened directly this time, not through SetMasterChallenge, so it meets
            // the emptied list.
            Season.stageDic_.Clear();
            World.Current.Scenes.Open("MasterChallenge");
        });
        Step("is said", static () => { });
    }
}
