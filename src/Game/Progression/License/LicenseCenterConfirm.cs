/*
 * Plays the film in which three judges decide about a grade, and holds it until the player asks
 * for the verdict. Set loads the film, plays it and brings up the button; the tap resumes the
 * film, and its end covers the screen, hides this part and runs the caller's action. The film's
 * pause and the button's delay both come from VerdictSeconds, so that the button appears when the
 * film waits.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;

namespace GameLib.Progression;

/// <summary>All stages on the way to a grade are won: three judges decide, and the player asks for the verdict.</summary>
public sealed class LicenseCenterConfirm : UiPart
{
    /// <summary>When the film waits for the player.</summary>
    private const float VerdictSeconds = 6;

    /// <summary>Dancers whom everybody knows.</summary>
    private static readonly int[] judges = [3, 501, 4];

    private FilmView gradeConfirmTimeline = null!;
    private Button btnGradeConfirm = null!;

    /// <param name="then">Runs while the screen is covered.</param>
    public void Set(Action then)
    {
        Object.IsShown = true;
        // Build leaves the button visible, so it must be hidden before the film starts.
        btnGradeConfirm.Hidden();
        CommonUIInstance.instance.topMenu.Disable();
        SoundManager.PlayBGM(ESOUND_BGM.Main);
        gradeConfirmTimeline.Load(() =>
        {
            // FilmView also runs this at once if the film doesn't start, so the player isn't left
            // on this screen.
            gradeConfirmTimeline.Play(() => Leave(then));
            // The delay starts within the ready callback, so time spent on loading doesn't count.
            Object.After(VerdictSeconds, () => btnGradeConfirm.Shown(true).SpringOpen());
        });
    }

    protected override void Build()
    {
        this.AddFill(Colour.Black).Fill();
        gradeConfirmTimeline = this.AddPart(new FilmView("tml_upgrade_confirm", EPuzzleWorldType.License) { PausesAt = VerdictSeconds }).Fill();
        foreach (var (i, judge) in judges.Index())
        {
            // The seats stand in a column at heights 190, 0 and -190.
            var seat = gradeConfirmTimeline.AddImage("panel_card").Untouchable().At(-430, (1 - i) * 190).Size(156, 156);
            seat.AddPart(new SimpleProfileGenerator()).Size(146, 146).SetProfile(NPCDataTable.GetNpcAvatarInfo(judge));
            // FilmView binds its children to tracks by name when it loads, so Judge_1 to Judge_3,
            // like Passed, must match the names in the timeline.
            var yes = gradeConfirmTimeline.AddImage("glow").Untouchable().At(-358, (1 - i) * 190 - 46).Size(170, 170).Tint(Colour.Parse("#FFD98A")).Named($"Judge_{i + 1}");
            yes.AddImage("map_stamp_clear").Untouchable().Size(88, 88);
        }
        gradeConfirmTimeline.AddPart(new BigWord("word_passed", 1.9f), "Passed").At(390, 20);
        btnGradeConfirm = this.AddPrimary("license_verdict").Named("btnGradeConfirm").At(Anchor.Bottom, 400, 46).Size(320, 96).OnTap(() =>
        {
            btnGradeConfirm.Hidden();
            gradeConfirmTimeline.Resume();
        });
    }

    /// <summary>The back key has no effect before the verdict.</summary>
    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, static () => { });

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>
    /// Hides the film only once the screen is covered. Nothing here uncovers it again, so that is
    /// left to the given action.
    /// </summary>
    private void Leave(Action then) => CommonUIInstance.instance.SetFadeInOut(true, () =>
    {
        Object.IsShown = false;
        then();
    });
}
