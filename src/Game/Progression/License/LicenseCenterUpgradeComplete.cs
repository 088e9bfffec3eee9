/*
 * Plays a film for the raised grade and then shows a result page with the new grade's card. Set
 * prepares both under a covered screen and uncovers it once the film is loaded. The film's end or
 * the skip button leads to EndVideo, which covers the screen again, and ShowResult swaps the film
 * for the result. OnExit hides the whole and hands control back to MainLicenseCenter, which asks
 * for the player's position anew.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.PlayScreen;

namespace GameLib.Progression;

/// <summary>The grade is raised: the avatar dances for it, and the player sees what the new grade gives.</summary>
public sealed class LicenseCenterUpgradeComplete : UiPart
{
    private FilmView video = null!;
    private UiBox result = null!;
    private AvatarWindow avatar = null!;
    private AGradeMark_UI grade = null!;
    private GradeCard pannel = null!;
    private Button btnVideoSkip = null!;
    private Particles fx = null!;
    private bool isOver;

    public required MainLicenseCenter main { get; init; }

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>Call it while the screen is covered.</summary>
    public void Set()
    {
        var player = PlayerInfo.Instance;
        // LicenseCenterUpgradeStage celebrates a cleared stage while this is not 0. The feast
        // stands in for that celebration, so it is used up here.
        player.puzzle.license.clearStage = 0;
        GradeFeast.MarkCelebrated();
        var now = player.avatar.GetGrade();
        isOver = false;
        Object.IsShown = true;
        result.Hidden();
        btnVideoSkip.Hidden();
        grade.Set(now);
        // The grade has been raised before this runs, so now - 1 is the one just left behind.
        pannel.Set(GradeDataTable.GetUserGradeUpInfo(now), GradeDataTable.GetUserGradeUpInfo(now - 1));
        avatar.Frame.SetAsync<EventTowerController>(player.avatar.GetAvatarInfo(), "AVATAR");
        video.Load(() =>
        {
            Ui.SetFadeInOut(false);
            SoundManager.PauseBGM(true);
            // Leaving in the middle of the film would otherwise keep the music paused, since
            // ShowResult would not come to resume it.
            this.Stay.WhenLeft(static () => SoundManager.PauseBGM(false));
            btnVideoSkip.Shown(true);
            video.Play(EndVideo);
        });
    }

    protected override void Build()
    {
        this.AddFill(Colour.Parse("#35117E")).Fill();
        result = this.AddBox("License result").Fill();
        var rays = result.AddImage("rays").Untouchable().Size(1600, 1600).Opacity(0.5f);
        rays.Object.Spin(30);
        result.AddImage("banner_title").Untouchable().At(Anchor.Top, 0, -96).Size(520, 92)
            .AddLabel("", Styles.Title with { Size = 40 }).Fill(new Margins(30, 0, 30, 8)).Say("license_up");
        result.AddImage("map_stage_won").Untouchable().At(-230, -256).Size(330, 166);
        avatar = result.AddPart(new AvatarWindow()).At(-230, -48).Size(400, 440);
        pannel = result.AddPart(new GradeCard("license_now")).At(220, -30);
        result.AddPrimary("UI_CONFIRM").Named("btnExit").At(Anchor.Bottom, 220, 20).OnTap(OnExit);
        fx = result.AddSparks(HudSparks.Burst with { Count = 120, Life = 2.4f, Speed = 900, Size = 44 });
        video = this.AddPart(new FilmView("tml_DancerUpgrade", EPuzzleWorldType.License)).Fill();
        video.AddImage("rays_white").Untouchable().At(330, 60).Size(620, 620).Opacity(0.7f).Tint(Colour.Parse("#FFE9A8")).Named("Shine");
        grade = video.AddPart(new AGradeMark_UI(), "Grade").At(330, 60);
        btnVideoSkip = this.AddIconButton("fast").Named("btnVideoSkip").At(Anchor.BottomRight, -30, 30).Size(70, 70).OnTap(EndVideo);
    }

    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, Back);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>
    /// While the film loads, or the screen fades out after it, neither the result nor the skip
    /// button is shown, and the press does nothing.
    /// </summary>
    private void Back()
    {
        if (result.Object.IsShown) OnExit();
        else if (btnVideoSkip.Object.IsShown) EndVideo();
    }

    private void EndVideo()
    {
        // A tap on the skip button and the film's own end can both arrive, and a second fade would
        // run ShowResult again.
        if (isOver) return;
        isOver = true;
        btnVideoSkip.Hidden();
        Ui.SetFadeInOut(true, ShowResult);
    }

    private void ShowResult()
    {
        video.Hidden();
        result.Shown(true);
        SoundManager.PauseBGM(false);
        Ui.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.License);
        // Hidden while the screen is still covered, so that the card springs open in full view.
        pannel.Hidden();
        Ui.SetFadeInOut(false, () =>
        {
            pannel.Shown(true).SpringOpen();
            fx.Play();
        });
    }

    private void OnExit() => pannel.SpringClosed(() =>
    {
        Object.IsShown = false;
        main.Set();
        TutorialManager.SpecialForceTutorial();
    });
}
