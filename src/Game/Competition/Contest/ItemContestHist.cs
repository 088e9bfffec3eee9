/*
 * Shows one past vote of the player's as a row with its number and the winner's name and face.
 * ScrollCellIndex takes the vote by its index from SContest, where the list is sorted by vOrder,
 * and a tap hands all its players to the contestVoteHist hook.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>A vote of the player's, by its winner.</summary>
public sealed class ItemContestHist : UiPart
{
    private SVoteHistPlayers mHistInfo_ = new();
    private SimpleProfileGenerator profile = null!;
    private Label txtCount = null!, txtNickname = null!;

    public void ScrollCellIndex(int _idx)
    {
        mHistInfo_ = ContentInfo.Instance.contest.GetContestVoteHistPlayer(_idx);
        // The shown number is one higher than vOrder, so 0 reads as 1.
        txtCount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_CONTEST_CONUT").With(mHistInfo_.vOrder + 1);
        // The winner is the first of the players; a vote without any gets a blank entry.
        var winner = mHistInfo_.players.FirstOrDefault() ?? new SContestEntry();
        txtNickname.Text = winner.Named.nick;
        profile.SetProfile(winner.avatar);
    }

    protected override void Build()
    {
        var face = this.AddButton().Fill().OnTap(() => ContentInfo.Instance.contest.contestVoteHist?.Invoke(mHistInfo_.players), rest: 30);
        face.AddImage("panel_card").Untouchable().Fill();
        profile = face.AddWell().Untouchable().At(Anchor.Left, 14, 0).Size(76, 76).AddPart(new SimpleProfileGenerator()).Fill(4);
        txtNickname = face.AddLabel("", Styles.Heading with { Size = 25 }, Anchor.Left).At(Anchor.Left, 112, 0).Size(260, 40);
        txtCount = face.AddLabel("", Styles.Small with { Size = 21 }, Anchor.Right).At(Anchor.Right, -70, 0).Size(180, 34);
        face.AddImage("icon_arrow_right").Untouchable().At(Anchor.Right, -20, 0).Size(34, 34);
        txtNickname.AsName();
        txtCount.MinSize = 12;
    }
}
