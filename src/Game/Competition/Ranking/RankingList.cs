/*
 * Shows the chosen ranking as a scrolling list, loads more rows at its ends, and keeps a side
 * panel on the marked player. What to show is not held here but in the shared SRanking: its
 * period, type and tab are set first, then UpdateUI reads them and has SRanking reuse or fetch the
 * rows. That callback ends in Show, which marks a row, fills the list and passes the player to
 * RankingListUserInfo. Set opens the list, and OnExit returns to the leaders through RankingMain.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Social;

namespace GameLib.Competition;

/// <summary>One ranking as a list, with the marked player beside it.</summary>
public sealed class RankingList(RankingMain main) : UiPart
{
    private const float InfoWidth = 380;

    /// <summary>How many rows are visible above the player's own when the list scrolls there.</summary>
    private const int RowsAbove = 2;

    private TabBar tabs = null!;
    private Label txtExit = null!, txtExplain = null!, txtHow = null!;
    private ListView<ItemRanker> scroll = null!;
    private UiBox rankingMoreReady = null!, empty = null!;
    private RankingListUserInfo userInfo = null!;

    private static SRanking Ranking => ContentInfo.Instance.ranking;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public void Set()
    {
        Object.IsShown = true;
        UpdateUI(false);
        // The screen is uncovered while its parts slide in: if they were seen before that, they would jump away and come back.
        Ui.SetFadeInOut(false);
        main.SceneEnter();
    }

    /// <summary>Shows the chosen ranking.</summary>
    /// <param name="isMine">Whether the list goes to the player's own place.</param>
    public void UpdateUI(bool isMine)
    {
        var (tab, type) = (Ranking.rankingTabType, Ranking.rankingType);
        // Only the list around the player can begin below rank 1, so only it loads upwards, and
        // the friends' list loads no further pages. Both handlers are set anew on each call, since
        // GetPreviousList and GetNextList drop them once nothing more is to come.
        scroll.AtFirst = tab == SRanking.ERankingTabType.My ? GetPreviousList : null;
        scroll.AtLast = tab == SRanking.ERankingTabType.Friend ? null : GetNextList;
        // A page request doesn't call back once another list is chosen, so a spinner it left on
        // has to be hidden here.
        rankingMoreReady.Hidden();
        tabs.Selected = tab == SRanking.ERankingTabType.Friend ? 1 : 0;
        txtExit.Text = RankingLook.TitleOf(type);
        txtHow.Text = txtExplain.Text = LanguageDataTable.GetSystemLanguage(type switch
        {
            SRanking.ERankingType.Fp => "SYS_TEXT_FP_OBTAIN_EXPLAIN",
            SRanking.ERankingType.Bp => "SYS_TEXT_BP_OBTAIN_EXPLAIN",
            _ => "SYS_TEXT_EXP_OBTAIN_EXPLAIN",
        });
        // Rows up to 180 seconds old are reused while the player's record is unchanged, and then
        // this callback runs before SetRanker returns. Otherwise it waits for the server, and the
        // list may be closed or destroyed by then, hence the check.
        Ranking.SetRanker(() =>
        {
            if (IsAlive && Object.IsShown) Show(isMine);
        });
        Ui.chatPresenter.mainChatPreview.Close();
        Ui.chatPresenter.displayBoardPopup.ShowPopup(true, default);
    }

    /// <summary>Marks a row and shows who stands there.</summary>
    public void Select(int index, long player)
    {
        Ranking.currSelectItemIndex = index;
        userInfo.Set(player);
        scroll.Refresh();
    }

    /// <summary>
    /// Reads main.info at the tap, because RankingMain.Build creates the list before it creates
    /// info.
    /// </summary>
    public void ShowInfo() => main.info.Set();

    public void OnExit() => Ui.SetFadeInOut(true, () =>
    {
        userInfo.Clear();
        // SRanking keeps its tab after the list closes, so without this the next Set would open on
        // the tab that was left.
        Ranking.rankingTabType = SRanking.ERankingTabType.All;
        Object.IsShown = false;
        main.ReturnHome();
    });

    protected override void Build()
    {
        userInfo = this.AddPart(new RankingListUserInfo(this)).Along(Edge.Left, InfoWidth, new Margins(0, 8, 0, 16)).SlidesIn(-420, 0);
        var panel = this.AddBox("Ranking").Fill(new Margins(InfoWidth + 16, 0, 0, 12)).SlidesIn(500, 0);
        var well = panel.AddWell().Fill(new Margins(0, 60, 0, 0));
        tabs = panel.AddTabs(tab =>
        {
            Ranking.rankingTabType = tab == 0 ? SRanking.ERankingTabType.All : SRanking.ERankingTabType.Friend;
            UpdateUI(false);
        }).Tab("ranking_all", "globe").Tab("ranking_friends", "friends").At(Anchor.TopLeft, 20, -2).Size(400, 62);
        tabs.LeadsBack = true;
        txtExit = panel.AddLabel("", Styles.Gold with { Size = 26 }, Anchor.Right).At(Anchor.TopRight, -20, 0).Size(340, 34);
        txtExplain = panel.AddLabel("", (Styles.Small with { Size = 18 }).OnPlace(), Anchor.Right).At(Anchor.TopRight, -20, -32).Size(400, 26);
        (txtExit.MinSize, txtExplain.MinSize) = (16, 11);
        scroll = well.AddList(
            ItemRanker.Height, static parent => parent.AddPart(new ItemRanker()), static (cell, at) => cell.ScrollCellIndex(at),
            spacing: 8, padding: new Margins(8, 8, 18, 8)).Fill(6);
        scroll.View.AddScrollBar();
        rankingMoreReady = well.AddBox("More").Along(Edge.Bottom, 60).Hidden();
        rankingMoreReady.AddPart(new Spinner()).Scale(0.5f);
        empty = well.AddBox("Nobody yet").Fill().Hidden();
        // An empty podium with the second, first and third place.
        foreach (var (place, x, height) in ((int, float, float)[])[(2, -200, 210), (1, 0, 256), (3, 200, 176)]) AddFreePlace(place, x, height);
        empty.AddLabel("", Styles.Heading with { Size = 28 }).At(0, -150).Size(640, 44).Say("ranking_nobody").MinSize = 15;
        txtHow = empty.AddLabel("", Styles.Body with { Size = 22 }).At(0, -192).Size(640, 40);
        txtHow.MinSize = 13;
    }

    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void AddFreePlace(int place, float x, float height)
    {
        // The foot shared by all three stands. Each is placed by its middle, half its height above
        // the foot: the first at -116 + 128 = 12, the third at -116 + 88 = -28. The place has to
        // be 1 to 3, since MedalOf has no colour for others.
        const float ground = -116;
        var medal = RankingLook.MedalOf(place)!.Value;
        var stand = empty.AddImage("panel_card_medal").Untouchable().At(x, ground + height / 2).Size(180, height).Tint(medal);
        stand.AddLabel("{0}".With(place), Styles.Heading with { Size = 44 }).At(Anchor.Bottom, 0, 14).Size(120, 56);
        stand.AddImage("icon_user").Untouchable().At(Anchor.Top, 0, -24).Size(84, 84).Opacity(0.5f);
        stand.AddImage("icon_medal").Untouchable().At(Anchor.Top, 0, 26).Size(46, 46).Tint(medal);
    }

    private static void TellOfNoRank() => Ui.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_NON_RANNER_NOT_RANKING_INFO"));

    private void Show(bool isMine)
    {
        var isEmpty = Ranking.viewRankerCount == 0;
        if (isEmpty) scroll.Count = 0;
        // Players without a place get no rows around them. The second pass runs with the tab All,
        // so it can't come back into this branch.
        if (isEmpty && Ranking.rankingTabType == SRanking.ERankingTabType.My)
        {
            // The list of all players is shown behind the notice.
            Ranking.rankingTabType = SRanking.ERankingTabType.All;
            UpdateUI(false);
            TellOfNoRank();
            return;
        }
        empty.Shown(isEmpty);
        if (isEmpty)
        {
            // There is no row to mark, so the panel shows the player, whose place comes from
            // GetMyRankInfo and not from the rows.
            userInfo.Set(PlayerInfo.Instance.playerSN);
            return;
        }
        // FindMyInfoIndex gives -1 if the player isn't among the rows. The notice appears then,
        // and the first row is marked instead. For a player ranked 20th, the list around them
        // begins at rank 11, so the index is 9 and the list scrolls to row 7.
        var mine = isMine ? Ranking.FindMyInfoIndex() : 0;
        if (mine < 0) TellOfNoRank();
        Ranking.currSelectItemIndex = Math.Max(0, mine);
        userInfo.Set(Ranking.GetViewRanker(Ranking.currSelectItemIndex).sn);
        Fill();
        scroll.ScrollTo(Math.Max(0, mine - RowsAbove), 0);
    }

    private void Fill() => scroll.Count = Ranking.viewRankerCount;

    private void GetPreviousList()
    {
        var state = Ranking.GetCurrRankingState();
        if (!Ranking.IsRankerPreviousRequest(state)) return;
        // Taken before the request, to learn how many rows were really added. With ranks 11 to 30
        // loaded, the page above is 1 to 20; after duplicates are dropped 30 rows remain, so 10
        // are inserted.
        var count = Ranking.viewRankerCount;
        Ranking.GetPreviousRanker(state, hasMore =>
        {
            if (!IsAlive) return;
            scroll.InsertAbove(Ranking.viewRankerCount - count);
            if (!hasMore) scroll.AtFirst = null;
        });
    }

    private void GetNextList()
    {
        var state = Ranking.GetCurrRankingState();
        // False while a page is loading, from 100 rows on in the list of all players, and once 30
        // players below the player are loaded in the list around them.
        if (!Ranking.IsRankerNextRequest(state)) return;
        rankingMoreReady.Shown(true);
        Ranking.GetNextRanker(state, hasMore =>
        {
            if (!IsAlive) return;
            rankingMoreReady.Hidden();
            Fill();
            // A page of fewer than 20 rows is the last. A failed request counts as that too, and
            // the handler then stays off until UpdateUI sets it again.
            if (!hasMore) scroll.AtLast = null;
        });
    }
}
