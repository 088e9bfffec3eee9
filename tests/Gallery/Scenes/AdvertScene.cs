/*
 * Shows the same rewarded video twice and listens to it itself: the callbacks write the outcome
 * into a field, which the conditions of the steps read. The first film has to run to its end while
 * the clock's scale is zero. The second is closed early and has to leave a popup.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>One of the game's own adverts, over a game that stands still.</summary>
public sealed class AdvertScene : TestScene, IRewardVideo
{
    private string ended = "";

    public override void Build()
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        World.Current.Clock.Scale = 0;
        Step("the film begins", () => AdsManager.instance.ShowRewardVideo(EAdsKey.FREE_STREET_HEART, this));
        for (var second = 1; second < 12; second++) Step("and goes on", static () => { });
        Step("to its end", static () => { }, () => ended == "watched");
        Step("another one", () => AdsManager.instance.ShowRewardVideo(EAdsKey.FREE_STREET_HEART, this));
        // The field holds "watched" until the failure callback replaces it, so this condition
        // can't pass early.
        Step("is closed", static () => EscapeManager.instance.EscapePop(), () => ended == "closed" && CommonUIInstance.instance.popup.Object.IsShown);
    }

    public void OnRewardedVideoSuccess(string _type, double _amount) => ended = "watched";

    public void OnRewardedVideoFailed() => ended = "closed";

    public void OnAdsTimerError() { }
}
