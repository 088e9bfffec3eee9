/*
 * Runs a knockout between dancers and shows its result. Set starts the bracket and SetParticipant
 * brings in a pair; a tap on a dancer comes back as SetVote, which reveals the verdict and the
 * next button. SetNextParticipant then brings in another pair or, once the bracket is over, goes
 * to VoteComplte, which shows the ranking and sends it when touched. Show skips all this and
 * displays entries that are already ranked. The bracket holds the state of the match, and the
 * widgets are filled from it.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>Two dancers at a time: the preferred one goes on, until one is left.</summary>
public sealed class ContestVoteIdealType(ContestVote vote) : UiPart
{
    private readonly ContestBracket bracket = new();
    private ContestVoteIdealTypeParticipant leftAvatar = null!, rightAvatar = null!;
    private ContestVoteIdealTypeResult result = null!;
    private UiBox votePannel = null!;
    private Label txtTitle = null!, txtRound = null!, txtCount = null!, txtVoteCount = null!, txtChoose = null!;
    private Gauge imgVoteGauge = null!;
    private Image banner = null!;
    /// <summary>
    /// Size of the stage shown last. Set puts it to 0, which no stage has, so the first banner is
    /// animated too.
    /// </summary>
    private int contestID_, previousRound_;

    public Button btnNext { get; private set; } = null!;

    public void Set(int _contest_id, List<SContestRound> _rounds)
    {
        (contestID_, previousRound_) = (_contest_id, 0);
        // Takes the first round with at least two players and ignores the others. One must exist,
        // or First throws; ContestVote.Set checks this before it calls.
        var entrants = _rounds.First(static round => round.players.Count > 1).players;
        bracket.Begin(entrants);
        var title = ContestDataTable.Find(entrants[0].aId).title;
        txtTitle.Text = title.Length > 0 ? LanguageDataTable.GetUILanguage(title) : "";
        votePannel.Shown(true);
        result.Hidden();
        btnNext.Hidden();
        SetParticipant();
    }

    /// <summary>Shows the winners, without anything to choose.</summary>
    /// <param name="_entries">Best first.</param>
    /// <param name="_touched">Runs when the screen is touched.</param>
    public void Show(List<SContestEntry> _entries, Action? _touched = null)
    {
        votePannel.Hidden();
        // A call without an action marks the entries as the player's own vote, as the history
        // does. The ranking passes an action and is marked as not own.
        result.Set(_entries, _touched, _is_own: _touched == null);
    }

    public void SetVote(bool _is_left)
    {
        // The pair is read before Choose, which moves the bracket on. Ratings read afterwards
        // could belong to other dancers.
        var (left, right) = bracket.Pair;
        leftAvatar.Result(left.rating, _is_left);
        rightAvatar.Result(right.rating, !_is_left);
        bracket.Choose(_is_left);
        ShowCount();
        SoundManager.PlayOneShot(ESOUND_EFFECT.contest_user_firework);
        txtChoose.Hidden();
        // Asked after Choose, so the last verdict already gets the confirming label.
        btnNext.Shown(true).Label!.Say(bracket.IsOver ? "UI_CONFIRM" : "contest_next_pair");
    }

    protected override void Build()
    {
        votePannel = this.AddBox("Match").Fill();
        txtTitle = votePannel.AddLabel("", Styles.Gold with { Size = 26 }, Anchor.Left).At(Anchor.TopLeft, 40, 4).Size(150, 40);
        txtTitle.MinSize = 15;
        banner = votePannel.AddImage("ribbon_pink").Untouchable().At(Anchor.Top, 0, 22).Size(330, 70);
        txtRound = banner.AddLabel("", Styles.Title with { Size = 30 }).Fill(new Margins(50, 2, 50, 14));
        txtRound.MinSize = 16;
        txtCount = votePannel.AddLabel("", Styles.Heading with { Size = 23 }).At(Anchor.Top, 0, -46).Size(160, 32);
        txtVoteCount = votePannel.AddLabel("", Styles.Small with { Size = 21 }, Anchor.Right).At(Anchor.TopRight, -330, 60).Size(110, 34);
        imgVoteGauge = votePannel.AddPart(new Gauge("cyan")).At(Anchor.TopRight, -40, 56).Size(280, 26);
        leftAvatar = votePannel.AddPart(new ContestVoteIdealTypeParticipant(this, isLeft: true)).At(Anchor.BottomLeft, 60, 10).Size(540, 540);
        rightAvatar = votePannel.AddPart(new ContestVoteIdealTypeParticipant(this, isLeft: false)).At(Anchor.BottomRight, -60, 10).Size(540, 540);
        votePannel.AddImage("word_vs").Untouchable().At(0, -20).Size(110, 110).KeepsShape = true;
        txtChoose = votePannel.AddLabel("", Styles.Heading with { Size = 24 }).At(Anchor.Bottom, 0, 36).Size(400, 50).Say("contest_choose");
        txtChoose.MinSize = 14;
        btnNext = votePannel.AddPrimary("contest_next_pair").At(Anchor.Bottom, 0, 20).Size(250, 82).OnTap(SetNextParticipant, rest: 30);
        result = this.AddPart(new ContestVoteIdealTypeResult()).Fill().Hidden();
    }

    private void SetParticipant()
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.contest_user_in);
        var (left, right) = bracket.Pair;
        leftAvatar.Set(left);
        rightAvatar.Set(right);
        txtChoose.Shown(true);
        // Loads the dancers of the coming match while this one is being judged, which shortens the
        // wait after the next button.
        foreach (var next in bracket.Next) DancerView.Preload(next.avatar);
        var size = bracket.StageSize;
        // With 8 dancers left the banner names the round of 8 and the count is out of 8 / 2 = 4
        // matches. With 2 left it is the final, and the count is hidden.
        txtRound.Text = size > 2 ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_ROUND_COUNT").With(size) : LanguageDataTable.GetSystemLanguage("SYS_TEXT_FINALS");
        txtCount.Shown(size > 2).Text = "{0}/{1}".With(bracket.Match, size / 2);
        // The banner shrinks from one and a half times its size when a new stage begins, say from
        // 8 to 4, but not between matches of the same stage.
        if (size != previousRound_) banner.Scale(1.5f).Object.ScaleTo(1, 2 * CommonModulesInstance.tweenTime).Ease(Ease.OutBack);
        previousRound_ = size;
        ShowCount();
    }

    private void ShowCount()
    {
        txtVoteCount.Text = "({0}/{1})".With(bracket.Decided, bracket.Total);
        // Without the cast, the division of whole numbers would give 0 until the last match: 3 of
        // 7 must give about 0.43.
        imgVoteGauge.Share = (float)bracket.Decided / bracket.Total;
    }

    private void SetNextParticipant()
    {
        // Hidden at once, so that a second tap can't start the exit again while the dancers slide
        // out.
        btnNext.Hidden();
        // The contest may have ended during the vote; then no further pair is shown.
        if (ContentInfo.Instance.contest.TellIfOver(contestID_)) return;
        if (bracket.IsOver)
        {
            VoteComplte();
            return;
        }
        leftAvatar.OnExit(null);
        // Both slides take equally long, so one callback is enough. If each side had it, the next
        // pair would be set twice.
        rightAvatar.OnExit(SetParticipant);
    }

    /// <summary>
    /// Waits as long as the notice stays, in real time, and then swaps the match for the ranking
    /// behind the curtain. The vote isn't sent here but when the result is touched, with the
    /// entries' numbers in the order of the ranking; after that the screen fades and returns to the
    /// list.
    /// </summary>
    private void VoteComplte()
    {
        var ui = CommonUIInstance.instance;
        var ranking = bracket.Ranking;
        var seconds = ui.noticeWindow.Set(ENoticeType.Confirm, LanguageDataTable.GetSystemLanguage("SYS_NOTICE_VOTING_COMPLETE"));
        var stay = this.Stay;
        Object.After(seconds, stay.Then(() => ui.SetFadeInOut(true, stay.Then(() =>
        {
            votePannel.Hidden();
            result.Set(ranking, () => ContentInfo.Instance.contest.SetVoteComplte(
                contestID_, [new SContestRoundVote(0, [.. ranking.Select(static entry => entry.sn)])], () => ui.SetFadeInOut(true, vote.VoteComplte)), _is_own: true);
            ui.RaiseCurtain();
        })))).RealTime();
    }
}
