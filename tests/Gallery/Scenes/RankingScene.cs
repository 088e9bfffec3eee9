/*
 * Opens the rankings against BusyCity and goes through the reward, the leaders, a full list and
 * the player's own places. Lists and avatars arrive in their own time, so some steps go by a
 * condition. At the end the same screen is filled again from a city without players.
 */
using static GameLib.Gallery.RichGirl;

namespace GameLib.Gallery.Scenes;

/// <summary>The rankings: who leads them, the lists, what they pay, and a season that has only begun.</summary>
public sealed class RankingScene : TestScene
{
    public override void Build()
    {
        var city = new BusyCity();
        Enter();
        // Put in after Enter, and before the rankings open and ask for their lists.
        ANetManager.Instance.transport = city;
        Step("the rankings", () =>
        {
            city.IsEmpty = false;
            ContentInfo.Instance.ranking.isRankingReward = true;
            World.Current.Scenes.Open("Ranking");
        });
        Step("a reward", static () => { }, static () => Part<RankingReward>().Object.IsVisible);
        Step("is taken", static () => EscapeManager.instance.EscapePop());
        Step("the leaders", static () => EscapeManager.instance.EscapePop());
        Step("dance", static () => { }, static () => Parts<AvatarWindow>().Count == 3);
        // Several buttons have this text; the index takes the second, so there must be at least
        // two.
        Step("the list", static () => Parts<Button>().FindAll(static button => button.Text == LanguageDataTable.GetUILanguage("ranking_view_all"))[1].Click());
        Step("has many", static () => { }, static () => Parts<ItemRanker>().Count > 4);
        Step("one of them", static () => Press<ItemRanker>(2));
        Step("is looked at", static () => { });
        Step("my places", static () => Part<RankingMain>().info.Set());
        Step("and what they pay", static () => { });
        Step("back", static () => EscapeManager.instance.EscapePop());
        Step("nobody yet", () =>
        {
            // The city is emptied and the period changed before UpdateUI, so that the list is
            // built from the new state.
            city.IsEmpty = true;
            ContentInfo.Instance.ranking.rankingPeriod = SRanking.ERankingPeriod.Week;
            Part<RankingMain>().list.UpdateUI(false);
        });
        Step("is here", static () => { });
    }
}
