using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>Where the player judges others, and looks at who was judged best.</summary>
public sealed class ContestVote(MainUIContest main) : MenuScreen
{
    private SceneObject exitBtn = null!;
    private (int Type, int Contest) shown;

    public ContestVoteStyle style { get; private set; } = null!;

    public ContestVoteIdealType idealType { get; private set; } = null!;

    /// <summary>Whether the player votes; else a result is shown.</summary>
    public bool isVoteMode { get; private set; }

    /// <summary>Begins a vote. If there is nobody to compare, it returns to the list.</summary>
    public void Set(int _contest_type, int _contest_id, List<SContestRound> _rounds)
    {
        var isPossible = _rounds.Exists(round => round.players.Count >= (_contest_type == SContest.Style ? ContestVoteStyle.Stands : 2));
        if (!isPossible)
        {
            CommonUIInstance.instance.SetFadeInOut(true, VoteComplte);
        }
        else
        {
            Open(_contest_type, true, () =>
            {
                if (_contest_type == SContest.Style) style.Set(_contest_id, _rounds);
                else idealType.Set(_contest_id, _rounds);
            });
        }
    }

    /// <summary>Fetches the winners on display anew.</summary>
    public void RenewRanker() => Ranker(shown.Type, shown.Contest);

    public void Ranker(int _contest_type, int _contest_id) => ContentInfo.Instance.contest.GetContestRanker(_contest_id, entries =>
    {
        shown = (_contest_type, _contest_id);
        if (IsAlive)
        {
            Open(_contest_type, false, () =>
            {
                if (_contest_type == SContest.Style) style.Ranker(entries);
                else idealType.Show(entries, RenewRanker);
            });
        }
    });

    /// <summary>Shows the result of one of the player's own votes.</summary>
    public void Hist(List<SContestEntry> _entries) => Open(SContest.IdealType, false, () => idealType.Show(_entries));

    /// <summary>Back to the list; the screen is dark by now.</summary>
    public void VoteComplte()
    {
        if (IsAlive) main.GoHome(true);
    }

    protected override void Build()
    {
        AddHeader("menu_contest");
        exitBtn = Object.Find("Back")!;
        style = Content.AddPart(new ContestVoteStyle(this)).Fill().Hidden();
        idealType = Content.AddPart(new ContestVoteIdealType(this)).Fill().Hidden();
    }

    // By default, a screen opens as soon as its scene is there. This one opens when there is a vote or a ranking to show.
    protected override void OnStart() { }

    protected override void Leave()
    {
        // Nobody leaves in the middle of a verdict.
        if (!isVoteMode) CommonUIInstance.instance.SetFadeInOut(true, VoteComplte);
    }

    private void Open(int type, bool isVote, Action fill) => main.ChangeTo(this, () =>
    {
        // Invitations are rejected during a vote: one would close the window that leads on, and there is no other way out.
        UIGameRoomInvitation.isInvitationAutoReject = isVoteMode = isVote;
        exitBtn.IsShown = !isVote;
        CommonUIInstance.instance.topMenu.Disable();
        style.Shown(type == SContest.Style);
        idealType.Shown(type != SContest.Style);
        fill();
        Ready();
    });
}
