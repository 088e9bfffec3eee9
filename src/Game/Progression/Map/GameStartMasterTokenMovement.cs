namespace GameLib;

/// <summary>The last stage is won: the avatar receives the master token, and the player learns how many came before.</summary>
public sealed class GameStartMasterTokenMovement : UiPart
{
    /// <summary>How long the avatar has the stage for itself, before and after the player reads the words. In seconds.</summary>
    private const float uiViewTime = 3, confirmAfterEndTime = 0.8f;

    private AvatarWindow avatar = null!;
    private UiBox uiPanel = null!;
    private Label regainSuccess = null!, txtTokenObtainCount = null!;
    private Particles glitter = null!;
    private Action<bool>? movementEndCallback_;

    /// <summary>The callback gets whether the token had been lost before.</summary>
    public void Set(Action<bool> _callback) => CommonUIInstance.instance.SetFadeInOut(true, () =>
    {
        var player = PlayerInfo.Instance;
        movementEndCallback_ = _callback;
        Object.CancelTweens();
        Object.IsShown = true;
        uiPanel.Hidden();
        CommonUIInstance.instance.topMenu.Disable();
        avatar.Frame.Set<EventTowerController>(player.avatar.GetAvatarInfo(), "AVATAR");
        txtTokenObtainCount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_MASTER_TOKEN_OBTAIN").With(player.puzzle.masterAttainRank);
        regainSuccess.Shown(player.avatar.GetMasterTokenState() == EMasterTokenState.Extort);
        player.avatar.RenewalMasterToken();
        CommonUIInstance.instance.SetFadeInOut(false);
        glitter.Play();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_clear);
        Object.After(uiViewTime, () => uiPanel.Shown(true).SpringOpen());
    });

    protected override void Build()
    {
        this.AddFill(Colour.Parse("#1B0B4A")).Fill();
        var rays = this.AddImage("rays").Untouchable().Size(1500, 1500).Opacity(0.5f);
        rays.Object.Vary(0, 360, 30, angle => rays.Object.Angle = angle).Loop();
        avatar = this.AddPart(new AvatarWindow()).At(0, 20).Size(480, 600);
        var token = this.AddImage(UIIconHelper.instance.GetIcon(EPresentType.MASTER_STAR, true), "Token").Untouchable().At(Anchor.Top, 0, -20).Size(120, 120);
        token.Object.ScaleTo(1.12f, 0.8f).Ease(Ease.InOutSine).PingPong();
        glitter = this.AddSparks(HudSparks.Burst with { Count = 120, Life = 2.4f, Speed = 900, Size = 44 });
        uiPanel = this.AddImage("panel_popup").At(Anchor.Bottom, 0, 30).Size(680, 230).Box;
        txtTokenObtainCount = uiPanel.AddLabel("", Styles.Gold with { Size = 32 }).Along(Edge.Top, 70, new Margins(30, 24, 30, 0));
        txtTokenObtainCount.MinSize = 18;
        regainSuccess = uiPanel.AddLabel("", Styles.Small).Along(Edge.Top, 30, new Margins(30, 88, 30, 0)).Say("map_token_back");
        uiPanel.AddPrimary("UI_CONFIRM").At(Anchor.Bottom, 0, 20).OnTap(Confirm);
    }

    private void Confirm()
    {
        uiPanel.Hidden();
        Object.After(confirmAfterEndTime, () => CommonUIInstance.instance.SetFadeInOut(true, () =>
        {
            var isRegained = regainSuccess.Object.IsShown;
            Object.IsShown = false;
            CommonUIInstance.instance.topMenu.Show(EMonetaryViewType.Heart, true, true, false, false, EHelpTabType.ThreeMatch);
            CommonUIInstance.instance.SetFadeInOut(false, () => movementEndCallback_?.Invoke(isRegained));
        }));
    }
}
