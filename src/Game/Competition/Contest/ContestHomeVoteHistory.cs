/*
 * Lists the player's earlier votes in a dialog that opens once the history has been fetched. Set
 * fills the list from the shared contest data and then opens the dialog; SetHist closes it again
 * and passes a vote's entries on to the vote screen, which shows them as a result.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The player's former votes.</summary>
public sealed class ContestHomeVoteHistory(MainUIContest main) : Dialog
{
    private ListView<ItemContestHist> scroll = null!;
    private UiBox empty = null!;

    private static SContest Contests => ContentInfo.Instance.contest;

    public void Set(int _contest_id) => Contests.GetContestHist(_contest_id, () =>
    {
        // The answer comes later, when the dialog may already be gone.
        if (!IsAlive) return;
        scroll.Count = Contests.contestVoteHistPlayersCount;
        scroll.ScrollTo(0, 0);
        empty.Shown(scroll.Count == 0);
        Open();
    });

    /// <summary>Shows who won one of the votes.</summary>
    public void SetHist(List<SContestEntry> _players)
    {
        Close();
        main.vote.Hist(_players);
    }

    protected override void Build()
    {
        var well = AddFrame("contest_my_votes", 700, 520).OnClose(Close).Content.AddWell().Fill();
        scroll = well.AddList(96, static parent => parent.AddPart(new ItemContestHist()), static (cell, at) => cell.ScrollCellIndex(at), 1, 8, new Margins(8, 8, 18, 8)).Fill(4);
        scroll.View.AddScrollBar();
        empty = well.AddNothingHere("heart", "contest_no_votes").Hidden();
    }
}
