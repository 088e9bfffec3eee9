/*
 * Shows one of the first three of a contest: the dancer in their pose, a glow, their comment and,
 * if asked for, a medal. Build makes the parts once; Set then fills them from an entry and keeps
 * that entry for the info button. Touches on the dancer go to Touched, so the owner decides what
 * they do.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Competition;

/// <summary>A winner of a contest, posing for the crowd.</summary>
public sealed class ContestVoteIdealTypeResultParticipant : UiPart
{
    private DancerView avatar = null!;
    private Image light = null!;
    private ContestMedal medal = null!;
    private UiBox comment = null!;
    private Label txtComment = null!;
    private Button btnInfoView = null!;
    private SContestEntry mInfo = new();

    /// <summary>Called when the dancer is touched. The button that fills the screen lies mostly behind the dancers and gets no touch there.</summary>
    public required Action Touched { get; init; }

    public void Set(SContestEntry _entry, int _place, bool _has_medal)
    {
        mInfo = _entry;
        // The place counts from 1 here, so the winner has place 1 and gets the brighter glow
        // below.
        medal.Shown(_has_medal).Set(_place);
        light.Opacity(_place == 1 ? 0.75f : 0.3f);
        avatar.Show<ContestController>(_entry.Named);
        avatar.Pose(_entry.Named);
        txtComment.Text = _entry.Comment;
        // An entry without a comment gets no empty bubble.
        comment.Shown(txtComment.Text.Length > 0);
        btnInfoView.IsInteractable = _entry.sn > 0;
    }

    protected override void Build()
    {
        light = this.AddImage("glow").Untouchable().Size(480, 600).Tint(Colour.Parse("#FFC3EA"));
        avatar = this.AddPart(new DancerView()).Fill();
        avatar.Window.Clicks.Subscribe(_ => Touched());
        medal = this.AddPart(new ContestMedal()).At(Anchor.Top, 0, 52).Scale(0.8f);
        comment = this.AddImage("panel_tooltip").Untouchable().At(Anchor.Bottom, 0, -54).Size(330, 62).Box;
        txtComment = comment.AddLabel("", Styles.Body with { Size = 19, Colour = Colour.Parse("#4B2A8C") }).Fill(new Margins(16, 4, 16, 8));
        txtComment.MinSize = 11;
        // Reads mInfo at the tap, so the button follows the latest Set.
        btnInfoView = this.AddIconButton("info").At(Anchor.BottomRight, -20, 18).Size(60, 60).OnTap(() => CommonUIInstance.instance.userDetailInfo.Set(mInfo.sn), rest: 30);
    }
}
