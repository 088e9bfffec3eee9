/*
 * Binds the sliders and switches to the stored volumes and the push settings. Build makes the
 * parts once, Show fills them from the current values, and the callbacks then pass each change on
 * while the window is open. The ways out lead through OnExit: the frame's close button, the escape
 * entry, and the return to the launcher. Only there are the volumes stored, so a new way to close
 * has to call it too.
 */
namespace GameLib;

/// <summary>The settings: sound, messages, the account and coupons. What changes is heard at once and kept when the window closes.</summary>
public sealed class UIMainOption : SharedWindow
{
    private static readonly string musicKey = GameLocalDataKey.GetDirectLocalDataKey(EGameLocalDataKey.BgmVolume);
    private static readonly string effectsKey = GameLocalDataKey.GetDirectLocalDataKey(EGameLocalDataKey.SfxVolume);

    /// <summary>
    /// Read while the window is constructed, so CommonModulesInstance.instance has to exist by
    /// then.
    /// </summary>
    private readonly NotificationCore messages = CommonModulesInstance.instance.notificationCore;
    private WindowFrame frame = null!;
    private Slider sliderBGM = null!, sliderSFX = null!;
    private Toggle tglNotification = null!, tglNightNotification = null!;
    private Label txtAppVer = null!;
    private Button btnGoogleAccountLink = null!;
    private OptionCoupon couponPanel = null!;
    /// <summary>
    /// The push state as it was when the window opened. OnExit compares with it.
    /// </summary>
    private int pushState;

    /// <summary>
    /// Looked up at each use, so that it follows the current world, unlike the keys above, which
    /// all worlds share.
    /// </summary>
    private static LocalStore Store => World.Current.Single<LocalStore>();

    /// <summary>
    /// Volumes that were never stored start at 1, the full length of the sliders.
    /// </summary>
    public void Show()
    {
        (sliderBGM.Value, sliderSFX.Value) = (Store.GetFloat(musicKey, 1), Store.GetFloat(effectsKey, 1));
        pushState = messages.GetPushState();
        (tglNotification.IsOn, tglNightNotification.IsOn) = (messages.isNotification, messages.isNightNotification);
        txtAppVer.Text = "ver {0}".With(CommonModulesInstance.instance.gameInfo.buildNumber);
        // Only guests still have an account to link.
        btnGoogleAccountLink.Shown(UserAuth.instance.curAuthTarget == AuthTarget.Guest);
        Object.IsShown = true;
        frame.SpringOpen();
    }

    /// <summary>Keeps everything and closes.</summary>
    public void OnExit()
    {
        Store.Set(musicKey, sliderBGM.Value);
        Store.Set(effectsKey, sliderSFX.Value);
        // The state goes to the server only if it differs from the one at opening and there is a
        // connection.
        if (messages.GetPushState() is var state && state != pushState && ANetManager.Instance.isOnline) ANetManager.PushStateSave(state);
        // The object stays shown until the spring has ended, otherwise the closing movement
        // couldn't be seen.
        frame.SpringClosed(() => Object.IsShown = false);
    }

    protected override void Build()
    {
        this.AddBlocker();
        frame = this.AddWindow("option_title", 820, 500).OnClose(OnExit);
        var left = frame.Content.AddColumn(14, Anchor.Top).Fill(new Rect(0, 0, 0.52f, 1), new Margins(0, 20, 16, 30));
        sliderBGM = AddSlider("option_music", SoundManager.SetBgmVolume);
        sliderSFX = AddSlider("option_effects", SoundManager.SetSfxVolume);
        tglNotification = AddSwitch("option_push", isOn =>
        {
            messages.isNotification = isOn;
            // Night messages need messages in general, so each switch pulls the other along in one
            // direction: push off turns night off, and night on turns push on. The opposite
            // directions change nothing, so the two callbacks can't call each other endlessly.
            if (!isOn) tglNightNotification.IsOn = false;
        });
        tglNightNotification = AddSwitch("option_night_push", isOn =>
        {
            messages.isNightNotification = isOn;
            if (isOn) tglNotification.IsOn = true;
        });
        var right = frame.Content.AddColumn(14, Anchor.Top).Fill(new Rect(0.52f, 0, 0.48f, 1), new Margins(16, 20, 0, 30));
        btnGoogleAccountLink = AddButton("option_link", LinkAccount);
        // The lambda reads the field at the tap, so it may be written before couponPanel is made
        // below.
        AddButton("option_coupon", () => couponPanel.Show());
        AddButton("option_logout", Logout);
        txtAppVer = frame.AddLabel("", Styles.Small with { Size = 18 }).At(Anchor.Bottom, 0, 16).Size(400, 26);
        couponPanel = this.AddPart(new OptionCoupon()).Fill().Hidden();

        Slider AddSlider(string text, Action<float> change)
        {
            var row = left.AddImage("panel_well").Size(384, 70);
            row.AddLabel("", Styles.Small, Anchor.Left).At(Anchor.Left, 20, 0).Size(110, 40).Say(text);
            return row.AddSlider(1).At(Anchor.Right, -26, 0).Size(216, 20).OnChange(change);
        }

        Toggle AddSwitch(string text, Action<bool> change)
        {
            var row = left.AddImage("panel_well").Size(384, 70);
            row.AddLabel("", Styles.Small, Anchor.Left).At(Anchor.Left, 20, 0).Size(230, 40).Say(text);
            return row.AddToggle().At(Anchor.Right, -22, 0).OnChange(change);
        }

        Button AddButton(string text, Action action) => right.AddSecondary(text).Size(330, 72).OnTap(action);
    }

    /// <summary>
    /// Pushed and removed under the same Object.Id, which has to match.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void LinkAccount() => UserAuth.instance.SigninAndLinkAccount(AuthTarget.Google, static _ => { }, (code, _) =>
    {
        // A taken account ends the session here, and 0 means linked. After other codes the button
        // stays for another try.
        if (code == ApiError.AccountTaken) ReturnToLauncher();
        else if (code == 0) btnGoogleAccountLink.Hidden();
    });

    private void Logout()
    {
        UserAuth.instance.Signout(null, false);
        ReturnToLauncher();
    }

    private void ReturnToLauncher()
    {
        // Stores the settings before the launcher takes over.
        OnExit();
        GameMasterInstance.ReturnToLauncher();
    }
}
