using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The contests of the week and those of the last, side by side.</summary>
public sealed class ContestHome(MainUIContest main) : MenuScreen, IUpdated
{
    private const int ProgressTab = 0, EndTab = 1;

    /// <summary>How many cards fit into the narrowest window.</summary>
    private const int FewCards = 2;

    /// <summary>Between two cards.</summary>
    private const float Gap = 26;

    private TabBar tabs = null!;
    private ListView<ItemContest> scroll = null!;
    private UiBox empty = null!, state = null!;
    private Label txtParticipCount = null!;
    private ContestHomeVoteHistory hist = null!;

    /// <summary>The shown contests: 0 for those that run, -1 for those that have ended.</summary>
    private int tabType;

    /// <summary>When the first of the shown contests ends; 0 for none.</summary>
    private long nextEnd;

    private static SContest Contests => ContentInfo.Instance.contest;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public void InitSet(bool _is_request_cool_check)
    {
        Object.IsShown = true;
        Ui.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.Contest);
        Set(_is_request_cool_check);
    }

    public void Set(bool _is_request_cool_check)
    {
        tabs.Selected = tabType == 0 ? ProgressTab : EndTab;
        if (_is_request_cool_check) Contests.GetContestList(tabType, Refresh);
        else Contests.RequestContestList(tabType, Refresh);
    }

    /// <summary>Fetches the contests again when one of them ends, so that the player sees what follows.</summary>
    public void Update()
    {
        // The server may be a moment behind.
        if (nextEnd == 0 || ANetManager.Instance.unixTimeStamp <= nextEnd) return;
        nextEnd = 0;
        Set(false);
    }

    protected override void Build()
    {
        AddHeader("menu_contest");
        tabs = Content.AddTabs(tab =>
        {
            tabType = tab == ProgressTab ? 0 : -1;
            Set(true);
        }, isFree: true).Tab("contest_running", "calendar").Tab("contest_ended", "trophy").At(Anchor.TopLeft, 40, 0).Size(520, 58);
        tabs.FaceOf(EndTab).Named("btnViewEndContest");
        state = Content.AddImage("panel_counter").At(Anchor.TopLeft, 590, -4).Size(200, 48).Named("Off_State").Box;
        state.AddImage("icon_check").Untouchable().At(Anchor.Left, 14, 1).Size(28, 28);
        txtParticipCount = state.AddLabel("", Styles.Heading with { Size = 23 }).Fill(new Margins(46, 2, 12, 4));
        txtParticipCount.MinSize = 13;
        scroll = Content.AddSideList(ItemContest.Width, static parent => parent.AddPart(new ItemContest()), static (cell, at) => cell.ScrollCellIndex(at), Gap)
            .Named("ContestScrollView");
        scroll.View.Content.Named("ContestContent");
        empty = Content.AddNothingHere("hanger", "contest_none").Hidden();
        hist = this.AddPart(new ContestHomeVoteHistory(main)).Fill().Hidden();

        Contests.contestParticip = contest => main.ChangeTo(main.particip, () => main.particip.Set(contest));
        Contests.contestBonus = Bonus;
        Contests.contestResult = contest => Contests.GetContestReward(contest.aNum, won =>
        {
            var tell = this.Stay.Surely(() => RewardShow.Show(new Receipt(won)));
            if (!this.Stay.IsOver) main.ChangeTo(main.result, () => main.result.Set(contest.player, tell));
        });
        Contests.contestViewRanker = contest => main.vote.Ranker(contest.aType, contest.aNum);
        Contests.contestResultView = contest => hist.Set(contest.aNum);
        Contests.contestVoteHist = hist.SetHist;
    }

    // By default, a screen opens as soon as its scene is there. This one opens when the list of contests is filled.
    protected override void OnStart() { }

    private void Refresh()
    {
        if (!IsAlive) return;
        scroll.Count = Contests.contestInfoCount;
        nextEnd = Contests.contestInfos_.Select(static contest => contest.toTs).FirstOrDefault(static end => end > ANetManager.Instance.unixTimeStamp);
        // Few cards stand in the middle, many fill the width.
        var width = scroll.Count * (ItemContest.Width + Gap) - Gap;
        if (scroll.Count <= FewCards) scroll.Fill(new Rect(0.5f, 0, 0, 1), new Margins(-width / 2, 66, -width / 2, 14));
        else scroll.Fill(new Margins(20, 66, 20, 14));
        scroll.Refresh();
        empty.Shown(scroll.Count == 0);
        tabs.SetNews(EndTab, tabType == 0 && Contests.IsEndContestRewardPossible());
        state.Shown(tabType == 0);
        txtParticipCount.Text = "{0}/{1}".With(Contests.entryContestCount_, Contests.progressContestCount_);
        Ready();
    }

    private void Bonus(SContestInfo contest)
    {
        if (ANetManager.Instance.unixTimeStamp < contest.bonusVoteTs)
        {
            // If the contest ends before the player can vote again, there is nothing to wait for.
            Ui.popup.SetPopup(contest.bonusVoteTs >= contest.toTs ? LanguageDataTable.GetSystemLanguage("SYS_NOTICE_VOTING_COMPLETE")
                : TimeLeft.In("SYS_POPUP_IMPOSSIBLE_CONTEST_BONUS_VOTE")(TimeLeft.Until(contest.bonusVoteTs)));
            return;
        }
        Contests.GetContestPlayer(contest.aNum, rounds =>
        {
            if (IsAlive && rounds != null) main.vote.Set(contest.aType, contest.aNum, rounds);
        });
    }
}
