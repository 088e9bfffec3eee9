/*
 * Shows one contest of the list in SContest as a card and offers what can be done with it now.
 * Build makes the parts and buttons once; ScrollCellIndex then takes a contest by its index, fills
 * the texts and dancers, and ends with SetState, which works out what is visible from the shown
 * list and entryState. The buttons don't act themselves: they pass mInfo to hooks such as
 * contestParticip in SContest, and nothing is called while a hook is null. mInfo must be set
 * before SetState and Detail, as both read it.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The card of a contest: the player's entry, the avatar that could enter, or two to vote for, and a button for what can be done now.</summary>
public sealed class ItemContest : UiPart
{
    public const float Width = 590;

    /// <summary>
    /// The entryState of an entry whose result is still to be fetched: SContest sets 1 on entering
    /// and 3 when the reward is collected, while 0 means no entry.
    /// </summary>
    private const int Waiting = 1;

    /// <summary>The width of the part of the card where the dancers stand.</summary>
    private const float DancerWidth = 300;

    /// <summary>How far apart two dancers stand.</summary>
    private const float Apart = 140;

    /// <summary>How much smaller two dancers are than a single one.</summary>
    private const float Smaller = 140;

    private DancerView avatar = null!, other = null!;
    private Image ground = null!, bonusPossible = null!;
    private UiBox question = null!, score = null!, participStamp = null!;
    private Label txtTitle = null!, txtType = null!, txtExplain = null!, txtLimitTime = null!, txtScoreGuage = null!, txtDetailInfo = null!;
    private Gauge imgScoreGuage = null!;
    private ContestPrize prize = null!;
    private Button btnInfoView = null!;

    public SContestInfo mInfo { get; private set; } = new();

    public Button btnParticip { get; private set; } = null!;

    public Button btnBonus { get; private set; } = null!;

    public Button btnResult { get; private set; } = null!;

    public Button btnViewRanker { get; private set; } = null!;

    public Button btnResultView { get; private set; } = null!;

    private static SContest Contests => ContentInfo.Instance.contest;

    /// <summary>
    /// Goes by the list that is shown, 0 for running contests, and not by the contest's own end
    /// time.
    /// </summary>
    private static bool IsOpen => Contests.contestFlag == 0;

    private bool IsEntered => mInfo.entryState != 0;

    private bool IsResult => !IsOpen && mInfo.entryState == Waiting;

    private bool IsStyle => mInfo.aType == SContest.Style;

    public void ScrollCellIndex(int _idx)
    {
        mInfo = Contests.GetContestInfo(_idx);
        var row = ContestDataTable.Find(mInfo.aId);
        txtType.Text = LanguageDataTable.GetSystemLanguage(IsStyle ? "SYS_TEXT_STYLE_CONTEST" : "SYS_TEXT_IDEAL_CONTEST");
        txtTitle.Text = row.title.Length > 0 ? LanguageDataTable.GetUILanguage(row.title) : "";
        txtExplain.Text = IsOpen && row.explain.Length > 0 ? LanguageDataTable.GetUILanguage(row.explain) : "";
        prize.Set(row);
        ground.Tint(Colour.Parse(IsStyle ? "#FF8AD0" : "#8FB8FF"));
        // A player who hasn't entered sees who could be voted for, or else their own avatar.
        var isPair = !IsEntered && mInfo.leaders is [_, _];
        // The two of a pair are moved 70 to the left and to the right; a single dancer has 0,
        // which Show also takes as the sign for full height.
        Show(avatar, IsEntered ? mInfo.player.Named : isPair ? mInfo.leaders[0].Named : PlayerInfo.Instance.avatar.GetAvatarInfo(), isPair ? -Apart / 2 : 0);
        other.Shown(isPair);
        if (isPair) Show(other, mInfo.leaders[1].Named, Apart / 2);
        SetState();
    }

    protected override void Build()
    {
        var card = this.AddImage("panel_card").Fill();
        ground = card.AddImage("glow").Untouchable().At(-130, 10).Size(560, 620).Opacity(0.35f);
        (other, avatar) = (card.AddPart(new DancerView()), card.AddPart(new DancerView()));
        question = card.AddBox("Covered").Along(Edge.Left, DancerWidth, new Margins(6, 20, 0, 12));
        question.AddImage("icon_help").Untouchable().Size(150, 150);
        participStamp = card.AddImage("map_stamp_clear").Untouchable().At(Anchor.BottomLeft, 14, 20).Size(86, 86).Box;
        btnInfoView = card.AddIconButton("info").Named("Info").At(Anchor.TopLeft, 16, -16).Size(54, 54)
            .OnTap(() => CommonUIInstance.instance.userDetailInfo.Set(mInfo.player.sn), rest: 30);

        var side = card.AddBox("About").Fill(new Margins(306, 18, 20, 18));
        txtType = side.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Left).Along(Edge.Top, 28);
        txtTitle = side.AddLabel("", Styles.Gold, Anchor.Left).Along(Edge.Top, 44, new Margins(0, 28, 0, 0));
        txtExplain = side.AddLabel("", Styles.Body with { Size = 19 }, Anchor.TopLeft).Along(Edge.Top, 62, new Margins(0, 76, 0, 0));
        txtType.MinSize = 12;
        txtTitle.MinSize = 15;
        txtExplain.MinSize = 12;
        txtLimitTime = side.AddLabel("", Styles.Heading with { Size = 20 }, Anchor.Left).Along(Edge.Top, 30, new Margins(34, 142, 0, 0)).Named("TutorialParticipantPivot");
        txtLimitTime.AddImage("icon_clock").Untouchable().At(Anchor.Left, -34, 0).Size(24, 24);
        txtLimitTime.MinSize = 12;
        // Score and prize take the same place, 188 below the top, so their conditions in SetState
        // are exact opposites.
        score = side.AddWell().Untouchable().Along(Edge.Top, 118, new Margins(0, 188, 0, 0)).Box.Named("Score");
        score.AddImage("star_small_on").Untouchable().At(-44, 18).Size(64, 64);
        txtScoreGuage = score.AddLabel("", Styles.Gold with { Size = 44 }, Anchor.Left).At(46, 18).Size(100, 56);
        txtScoreGuage.MinSize = 20;
        imgScoreGuage = score.AddPart(new Gauge("amber") { GlideSeconds = 0 }).Along(Edge.Bottom, 26, new Margins(20, 0, 20, 16));
        prize = side.AddPart(new ContestPrize()).At(Anchor.TopLeft, 0, -188);
        txtDetailInfo = side.AddLabel("", Styles.Small with { Size = 17 }, Anchor.TopLeft).Along(Edge.Top, 76, new Margins(0, 318, 0, 0));
        txtDetailInfo.MinSize = 11;

        // The four main buttons lie on one spot at the bottom, so SetState must show just one of
        // them; btnResultView has its own place above.
        var ways = side.AddBox("TutorialVoteBtnsPivot").Along(Edge.Bottom, 172);
        btnParticip = AddWay("contest_enter", static hooks => hooks.contestParticip);
        btnBonus = AddWay("contest_vote", static hooks => hooks.contestBonus);
        btnResult = AddWay("contest_result", static hooks => hooks.contestResult, isOnce: true);
        btnViewRanker = AddWay("contest_rankers", static hooks => hooks.contestViewRanker, isOnce: true);
        btnResultView = ways.AddSecondary("contest_my_votes").Along(Edge.Top, 74).OnTap(() => Contests.contestResultView?.Invoke(mInfo), rest: 30);
        bonusPossible = btnBonus.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 2, 4).Size(28, 28);

        // The hook comes as a function so that it is looked up at the tap: it may be set after
        // Build, and MainUIContest clears it when it is destroyed. With isOnce the button locks
        // itself at a tap until SetState unlocks it. The variable is declared first because the
        // tap's own code refers to it.
        Button AddWay(string text, Func<SContest, Action<SContestInfo>?> hook, bool isOnce = false)
        {
            Button way = null!;
            return way = ways.AddPrimary(text).Along(Edge.Bottom, 78).OnTap(() =>
            {
                if (isOnce) way.IsInteractable = false;
                hook(Contests)?.Invoke(mInfo);
            }, rest: 30);
        }
    }

    /// <summary>
    /// Shifts the dancer by x through the left margin. One of a pair gets a top margin of 160
    /// instead of 20, which makes them smaller.
    /// </summary>
    private static void Show(DancerView view, in SAvatarInfo dancer, float x)
    {
        view.Along(Edge.Left, DancerWidth, new Margins(6 + x, x == 0 ? 20 : 20 + Smaller, 0, 12));
        view.Show<ContestController>(dancer);
        view.Pose(dancer);
        view.Window.Frame.DestroyGrade();
    }

    /// <summary>
    /// A running contest offers entering without an entry and voting with one. An ended one offers
    /// the result while entryState is 1, and otherwise the best of the contest. These four cases
    /// shut each other out.
    /// </summary>
    private void SetState()
    {
        btnParticip.Shown(IsOpen && !IsEntered);
        btnBonus.Shown(IsOpen && IsEntered);
        // Made usable again here, since a tap on this button or the next one locks it.
        btnResult.Shown(IsResult).IsInteractable = true;
        btnViewRanker.Shown(!IsOpen && !IsResult).IsInteractable = true;
        btnResultView.Shown(IsOpen && IsEntered && !IsStyle);
        // Unlike IsOpen, this tells whether the next vote is due: a vote moves bonusVoteTs to
        // RestSeconds from now, and the badge returns once that has passed.
        var isOpen = mInfo.bonusVoteTs < ANetManager.Instance.unixTimeStamp;
        bonusPossible.Shown(isOpen);
        btnBonus.Dim(!isOpen);
        question.Shown(IsResult);
        avatar.Window.IsShadow = IsResult;
        participStamp.Shown(!IsOpen && IsEntered);
        score.Shown(IsEntered && !IsResult);
        prize.Shown(!IsEntered || IsResult);
        btnInfoView.Shown(IsEntered && !IsResult);
        var rating = mInfo.player.rating;
        imgScoreGuage.Share = rating / ContestStars.Most;
        txtScoreGuage.Text = ContestStars.Text(rating);
        txtDetailInfo.Text = !IsOpen && IsEntered && !IsResult ? Detail() : "";
        txtLimitTime.Shown(IsOpen);
        txtLimitTime.CountDownTo(mInfo.toTs, null, TimeLeft.In("SYS_TEXT_CONTEST_LIMIT_TIME"));
    }

    private string Detail()
    {
        var entry = mInfo.player;
        if (IsStyle) return LanguageDataTable.GetSystemLanguage("SYS_TEXT_PARTICIP_STYLE_DETAIL_INFO").With(entry.top1Cnt, entry.top4Cnt, entry.top8Cnt);
        return LanguageDataTable.GetSystemLanguage("SYS_TEXT_PARTICIP_IDEAL_TYPE_DETAIL_INFO").With(entry.top1Cnt, Share(entry.winCnt), Share(entry.top4Cnt), Share(entry.top8Cnt));

        // Whole percent, rounded down: 2 of 3 votes give 200 / 3 = 66. Without votes it is 0,
        // which avoids a division by zero.
        int Share(int count) => entry.voteCnt == 0 ? 0 : count * 100 / entry.voteCnt;
    }
}
