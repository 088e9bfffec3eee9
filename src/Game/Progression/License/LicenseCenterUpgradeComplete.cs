namespace GameLib;

/// <summary>The grade is raised: the avatar dances, and the player sees what the new grade gives.</summary>
public sealed class LicenseCenterUpgradeComplete : UiPart
{
    private const float DanceTime = 3;

    private AvatarWindow avatar = null!;
    private GradeCard pannel = null!;
    private Button btnExit = null!, btnVideoSkip = null!;
    private Particles fx = null!;

    public required MainLicenseCenter main { get; init; }

    public void Set()
    {
        var player = PlayerInfo.Instance;
        player.puzzle.license.isUpgraded = false;
        player.puzzle.license.clearStage = 0;
        Object.CancelTweens();
        Object.IsShown = true;
        CommonUIInstance.instance.topMenu.Disable();
        var grade = player.avatar.GetGrade();
        pannel.Set(GradeDataTable.GetUserGradeUpInfo(grade), GradeDataTable.GetUserGradeUpInfo(grade - 1));
        pannel.Hidden();
        btnExit.Hidden();
        btnVideoSkip.Shown(true);
        avatar.At(0, -10);
        avatar.Frame.Set<EventTowerController>(player.avatar.GetAvatarInfo(), "AVATAR");
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_clear);
        fx.Play();
        Object.After(DanceTime, ShowResult);
    }

    protected override void Build()
    {
        this.AddFill(Colour.Parse("#1B0B4A")).Fill();
        var rays = this.AddImage("rays").Untouchable().Size(1600, 1600).Opacity(0.5f);
        rays.Object.Vary(0, 360, 30, angle => rays.Object.Angle = angle).Loop();
        this.AddImage("banner_title").Untouchable().At(Anchor.Top, 0, -26).Size(520, 92)
            .AddLabel("", Styles.Title with { Size = 40 }).Fill(new Margins(30, 0, 30, 8)).Say("license_up");
        avatar = this.AddPart(new AvatarWindow()).Size(420, 560);
        fx = this.AddSparks(HudSparks.Burst with { Count = 120, Life = 2.4f, Speed = 900, Size = 44 });
        pannel = this.AddPart(new GradeCard("license_now")).At(220, -10).Hidden();
        btnExit = this.AddPrimary("UI_CONFIRM").At(Anchor.Bottom, 220, 26).OnTap(OnExit);
        btnVideoSkip = this.AddIconButton("fast").At(Anchor.BottomRight, -30, 30).Size(70, 70).OnTap(ShowResult);
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, Back);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Back()
    {
        EscapeManager.PushEscape(Object.Id, Back);
        if (btnExit.Object.IsShown) OnExit();
        else ShowResult();
    }

    private void ShowResult()
    {
        if (btnExit.Object.IsShown) return;
        Object.CancelTweens();
        btnVideoSkip.Hidden();
        btnExit.Shown(true);
        Object.Vary(0, -220, 0.4f, x => avatar.At(x, -10)).Ease(Ease.InOutSine);
        pannel.Shown(true).SpringOpen();
        fx.Play();
    }

    private void OnExit()
    {
        Object.IsShown = false;
        main.Set();
    }
}
