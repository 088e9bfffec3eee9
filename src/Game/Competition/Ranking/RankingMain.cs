/*
 * Holds the ranking screen together: the tabs for season and week, the leaders in home, one
 * ranking in list, and the info window over them. The choice of period, type and tab lives in the
 * shared SRanking, so each method here changes it first and then lets home or list redraw from it.
 * OnStart resets that choice and shows the leaders through ReturnHome; SetRankerList opens a list,
 * whose OnExit calls ReturnHome again.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Social;

namespace GameLib.Competition;

/// <summary>The rankings of the season and of the week: first who leads them, then each as a list.</summary>
public sealed class RankingMain : MenuScreen
{
    /// <summary>
    /// These are the positions of the tabs in periods, so they have to match the order in which
    /// Build adds them.
    /// </summary>
    private const int SeasonTab = 0, WeekTab = 1;

    private TabBar periods = null!;
    private Label txtSeasonRemainTime = null!, txtWeenRemainTime = null!;

    public RankingHome home { get; private set; } = null!;

    public RankingList list { get; private set; } = null!;

    /// <summary>The player's own places and what they pay.</summary>
    public RankingInfo info { get; private set; } = null!;

    private static SRanking Ranking => ContentInfo.Instance.ranking;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public void SetRankerList(SRanking.ERankingType type)
    {
        Ranking.rankingType = type;
        list.Set();
    }

    /// <summary>Returns to the leaders. The screen is uncovered even if the server doesn't answer.</summary>
    public void ReturnHome()
    {
        Ui.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
        Ui.chatPresenter.displayBoardPopup.ShowPopup(false, default);
        Ui.topMenu.Show(EMonetaryViewType.Rankoin, _den_token: false, _help: true, _option: false, _is_inventory: false, EHelpTabType.Rank);
        Ranking.SetTopRanker(() =>
        {
            // The answer may come after the screen is gone. Without an answer the callback still
            // runs, with the times and leaders that SRanking had before.
            if (!IsAlive) return;
            txtSeasonRemainTime.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_REMAIN_TIME").With(Ranking.GetSeasonRemainTime());
            txtWeenRemainTime.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_REMAIN_TIME").With(Ranking.GetWeekRemainTime());
            list.Hidden();
            home.Set();
            Ready();
        });
    }

    protected override void Build()
    {
        this.AddGround(MenuSection.Ranking);
        AddHeader("menu_ranking");
        periods = Content.AddTabs(Open, isFree: true).Tab("ranking_season", "trophy").Tab("ranking_week", "calendar").At(Anchor.TopLeft, 40, 0).Size(900, 58);
        txtSeasonRemainTime = AddRemain(SeasonTab);
        txtWeenRemainTime = AddRemain(WeekTab);
        home = Content.AddPart(new RankingHome(this)).Fill(new Margins(24, 62, 24, 0));
        // Takes the same area as home, so it starts hidden.
        list = Content.AddPart(new RankingList(this)).Fill(new Margins(24, 62, 24, 0)).Hidden();
        info = this.AddPart(new RankingInfo()).Fill().Hidden();

        Label AddRemain(int tab) => periods.FaceOf(tab).AddLabel("", Styles.Button with { Size = 20 }, Anchor.Right).At(Anchor.Right, -18, 0).Size(140, 38);
    }

    protected override void OnStart()
    {
        // SRanking is shared and may still hold the choice of an earlier visit.
        Ranking.rankingPeriod = SRanking.ERankingPeriod.Season;
        Ranking.rankingType = SRanking.ERankingType.Exp;
        Ranking.rankingTabType = SRanking.ERankingTabType.All;
        ShowPeriod();
        Ranking.rankingSelect = list.Select;
        ReturnHome();
    }

    /// <summary>
    /// Otherwise the shared SRanking would go on calling the list of a destroyed screen.
    /// </summary>
    protected override void OnDestroy() => Ranking.rankingSelect = null;

    protected override void Leave()
    {
        // From a list, leaving goes back to the leaders first; only from there does it leave the
        // screen.
        if (list.Object.IsShown) list.OnExit();
        else base.Leave();
    }

    private void Open(int tab)
    {
        // The type of ranking stays as it was, while the tab returns to All. Changing to the week
        // while battle points are shown gives 0 + 1 * 3 + 2 = 5, which is All_Week_Bp.
        Ranking.rankingPeriod = tab == WeekTab ? SRanking.ERankingPeriod.Week : SRanking.ERankingPeriod.Season;
        Ranking.rankingTabType = SRanking.ERankingTabType.All;
        ShowPeriod();
        if (home.Object.IsShown) home.RefreshPeriod();
        else list.UpdateUI(false);
    }

    private void ShowPeriod() => periods.Selected = Ranking.rankingPeriod == SRanking.ERankingPeriod.Week ? WeekTab : SeasonTab;
}
