/*
 * Shows a dancer with a speech bubble that stays hidden until Set gives it a line. Build lays out
 * the figure and the bubble, OnStart loads the figure, and Set may be called again on each visit,
 * as MainLicenseCenter does when it stays on the grades.
 */
using GameLib.Avatar;
using GameLib.Foundation;

namespace GameLib.Progression;

/// <summary>Welcomes whoever comes to the license center.</summary>
public sealed class LicenseCenterNpc : UiPart
{
    private const int Luna = 501;

    /// <summary>How long the dancer speaks.</summary>
    private const float SpeakSeconds = 3;

    private static readonly string[] langs = ["license_ment_01", "license_ment_02", "license_ment_03", "license_ment_04", "license_ment_05"];

    private AvatarWindow avatar = null!;
    private UiBox dialog = null!;
    private Label txtDialog = null!;

    public void Set()
    {
        txtDialog.Text = LanguageDataTable.GetUILanguage(langs[World.LooksRandom.Next(langs.Length)]);
        // A bubble from an earlier call may still be about to shrink, and its end would hide the
        // new line too early.
        dialog.Object.CancelTweens();
        dialog.Shown(true).Scale(0);
        // Opens after 0.35 s, grows for 0.25 s, stands for 3 s and shrinks in 0.1 s, so it is gone
        // after about 3.7 s.
        dialog.Object.ScaleTo(1, 0.25f).Delay(0.35f).Ease(Ease.OutBack).OnEnd(() =>
            dialog.Object.ScaleTo(0, 0.1f).Delay(SpeakSeconds).OnEnd(() => dialog.Hidden()));
    }

    protected override void Build()
    {
        avatar = this.AddPart(new AvatarWindow()).Fill(new Margins(0, 84, 0, 66));
        dialog = this.AddImage("panel_tooltip").Untouchable().Along(Edge.Top, 84).Pivot(0.5f, 0).Hidden().Box;
        dialog.AddImage("panel_tooltip_tail").Untouchable().At(Anchor.Bottom, 0, -20).Size(36, 24);
        txtDialog = dialog.AddLabel("", Styles.Body with { Size = 22, Colour = Colour.Parse("#3A1C70") }).Fill(new Margins(20, 6, 20, 8));
        txtDialog.MinSize = 14;
    }

    protected override void OnStart() => avatar.Frame.SetAsync<EventTowerController>(NPCDataTable.GetNpcAvatarInfo(Luna), "AVATAR");
}
