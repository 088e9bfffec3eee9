/*
 * Runs the rounds of a vote among three dancers, and shows the best of a contest on the same
 * stands. Set keeps the rounds and starts the first; a touched dancer calls SetVote, which gives
 * out places until all three have one. Then fullBtn appears, and its tap runs SetEndRound, which
 * notes the order and fades to the next round or sends all votes. Ranker fills the stands without
 * a vote. Both ways share fullBtn, so vote.isVoteMode must match what is shown.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>Three dancers at a time: the player picks the first and the second, and the next three are there at once.</summary>
public sealed class ContestVoteStyle(ContestVote vote) : UiPart, IUpdated
{
    public const int Stands = 3;

    /// <summary>Where the best stand: the winner in the middle.</summary>
    private static readonly int[] podium = [1, 0, 2];

    /// <summary>The points that a place adds to a rating.</summary>
    private static readonly float[] ratings = [5, 4, 2];

    private readonly ContestVoteStyleParticipant[] avatars = new ContestVoteStyleParticipant[Stands];
    private readonly List<SContestRoundVote> votes = [];
    /// <summary>
    /// Those placed in this round, best first. Its count is also the next place to give, from 0.
    /// </summary>
    private readonly List<long> participantSNs = [];
    private List<SContestRound> participantInfos = [];
    private int contestID, round;
    private UiBox voteCountPanel = null!;
    private ContestHint explain = null!;
    private Label txtMedals = null!;
    private Label txtVoteCount = null!;
    private Gauge imgVoteGauge = null!;

    /// <summary>Ends a round. It covers the whole screen.</summary>
    public Button fullBtn { get; private set; } = null!;

    public void Set(int _contest_id, List<SContestRound> _rounds)
    {
        (contestID, round) = (_contest_id, 0);
        // Rounds with fewer than three players are left out, since SetParticipant fills each
        // stand. At least one must remain, because it reads the first at once.
        participantInfos = [.. _rounds.Where(static round => round.players.Count >= Stands).OrderBy(static round => round.round)];
        votes.Clear();
        SetParticipant();
    }

    /// <summary>The best of a contest, without anything to choose.</summary>
    public void Ranker(List<SContestEntry> _entries)
    {
        voteCountPanel.Hidden();
        txtMedals.Hidden();
        ShowScreenButton("contest_refresh");
        for (var i = 0; i < Stands; i++)
        {
            // Entry 0 goes to the middle, 1 to the left and 2 to the right; a stand without an
            // entry is hidden.
            var stand = avatars[podium[i]].Shown(i < _entries.Count);
            if (i < _entries.Count) stand.Ranker(_entries[i], i);
        }
        SoundManager.PlayOneShot(ESOUND_EFFECT.contest_user_firework);
    }

    /// <summary>
    /// Takes the player's pick. After the first, the hearts turn to the second medal; after the
    /// second, only one dancer is without a place and gets the third without a touch.
    /// </summary>
    public void SetVote(long _sn)
    {
        Place(_sn);
        foreach (var stand in avatars) stand.Offer(participantSNs.Count);
        if (participantSNs.Count < Stands - 1) return;
        Place(avatars.First(static stand => !stand.isVoteComplte).mInfo.sn);
        ShowScreenButton("contest_next");
        voteCountPanel.Hidden();
        txtMedals.Hidden();
        SoundManager.PlayOneShot(ESOUND_EFFECT.contest_user_firework);
    }

    /// <summary>All names hang at one height, above the highest hat.</summary>
    public void Update()
    {
        // Two passes, since the highest must be known before a plate is moved; a dancer without a
        // plate counts as 0.
        var highest = 0f;
        foreach (var stand in avatars) highest = MathF.Max(highest, stand.Plate?.OwnRise ?? 0);
        foreach (var stand in avatars) stand.Plate?.LeastRise = highest;
    }

    protected override void Build()
    {
        // Behind the dancers, who have buttons of their own.
        fullBtn = this.AddButton().Fill(new Margins(-40, -100, -40, -20)).Hidden().OnTap(SetEndRound, null, 30);
        fullBtn.IsSpringy = false;
        const float width = 392, gap = 16;
        for (var i = 0; i < Stands; i++) avatars[i] = this.AddPart(new ContestVoteStyleParticipant(this)).At(Anchor.Bottom, (i - 1) * (width + gap), 12).Size(width, 548);
        const float all = Stands * (width + gap) - gap;
        this.AddBox("TutorialParticipantPivot").At(Anchor.Bottom, 0, 12).Size(all, 548);
        this.AddBox("TutorialVoteBtnsPivot").At(Anchor.Bottom, 0, 18).Size(all, 86);
        // Beside the title: names and their marks reach up to it.
        voteCountPanel = this.AddBox("Round").At(Anchor.Top, 361, 69).Size(480, 50);
        txtVoteCount = voteCountPanel.AddLabel("", Styles.Gold with { Size = 24 }).At(Anchor.Left, 0, 0).Size(90, 36);
        imgVoteGauge = voteCountPanel.AddPart(new Gauge("pink")).At(Anchor.Right, 0, 0).Size(380, 28);
        explain = this.AddPart(new ContestHint());
        txtMedals = this.AddLabel("", Styles.Gold with { Size = 22 }, Anchor.Left).At(Anchor.TopLeft, 256, 67).Size(350, 46).Say("contest_medals");
        txtMedals.MinSize = 13;
    }

    /// <summary>
    /// The count before the Add gives place and points: the first dancer gets place 0 and 5 points,
    /// the second 1 and 4, the third 2 and 2. The sn must be that of a dancer on a stand, or First
    /// throws.
    /// </summary>
    private void Place(long sn)
    {
        var stand = avatars.First(stand => stand.mInfo.sn == sn);
        stand.SetRank(ratings[participantSNs.Count], participantSNs.Count);
        participantSNs.Add(sn);
    }

    private void SetParticipant()
    {
        fullBtn.Hidden();
        explain.Hidden();
        voteCountPanel.Shown(true);
        txtMedals.Shown(true);
        participantSNs.Clear();
        for (var i = 0; i < Stands; i++)
        {
            avatars[i].Shown(true).Set(participantInfos[round].players[i]);
            avatars[i].Offer(0);
        }
        // Counts finished rounds only: the third of five shows (2/5) and a gauge filled to 0.4.
        txtVoteCount.Text = "({0}/{1})".With(votes.Count, participantInfos.Count);
        imgVoteGauge.Share = (float)votes.Count / participantInfos.Count;
        SoundManager.PlayOneShot(ESOUND_EFFECT.contest_user_in);
        if (round + 1 < participantInfos.Count)
        {
            foreach (var next in participantInfos[round + 1].players)
                DancerView.Preload(next.avatar);
        }
    }

    /// <param name="hint">Says what a touch does.</param>
    private void ShowScreenButton(string hint)
    {
        fullBtn.Shown(true);
        explain.Set(hint);
    }

    private void SetEndRound()
    {
        fullBtn.Hidden();
        if (!vote.isVoteMode)
        {
            vote.RenewRanker();
            return;
        }
        if (ContentInfo.Instance.contest.TellIfOver(contestID)) return;
        // Notes the round's own number, which can differ from the index when Set left a round out.
        // The places are copied because SetParticipant clears their list for the next round.
        votes.Add(new SContestRoundVote(participantInfos[round].round, [.. participantSNs]));
        var ui = CommonUIInstance.instance;
        if (++round < participantInfos.Count)
        {
            ui.SetFadeInOut(true, () =>
            {
                SetParticipant();
                ui.RaiseCurtain();
            });
        }
        else
        {
            // Calls back only after the server's answer and the rewards; a refusal goes to
            // contestErrorCode instead.
            ContentInfo.Instance.contest.SetVoteComplte(contestID, votes, () =>
            {
                ui.noticeWindow.Set(ENoticeType.Confirm, LanguageDataTable.GetSystemLanguage("SYS_NOTICE_VOTING_COMPLETE"));
                ui.SetFadeInOut(true, vote.VoteComplte);
            });
        }
    }
}
