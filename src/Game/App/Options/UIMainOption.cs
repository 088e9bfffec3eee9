using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>The settings and the account page. Changes take effect at once and are saved when the window closes.</summary>
public sealed class UIMainOption : SharedWindow
{
    private static readonly string musicKey = GameLocalDataKey.GetDirectLocalDataKey(EGameLocalDataKey.BgmVolume);
    private static readonly string effectsKey = GameLocalDataKey.GetDirectLocalDataKey(EGameLocalDataKey.SfxVolume);

    private readonly NotificationCore messages = CommonModulesInstance.instance.notificationCore;
    private WindowFrame frame = null!;
    private TabBar tabs = null!;
    private UiBox gameSetting = null!;
    private Slider sliderBGM = null!, sliderSFX = null!;
    private Toggle tglNotification = null!, tglNightNotification = null!;
    private OptionInfo infoSetting = null!;
    private int pushState;

    /// <summary>Whether the window has ever shown the settings. A new window is hidden once before that, when there is nothing to save.</summary>
    private bool isFilled;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    public void Show()
    {
        sliderBGM.Value = SoundManager.isEnableBGM ? Store.GetFloat(musicKey, 1) : 0;
        sliderSFX.Value = SoundManager.isEnaleEffect ? Store.GetFloat(effectsKey, 1) : 0;
        (pushState, isFilled) = (messages.GetPushState(), true);
        (tglNotification.IsOn, tglNightNotification.IsOn) = (messages.isNotification, messages.isNightNotification);
        Open(0);
        infoSetting.Refresh();
        Object.IsShown = true;
        frame.SpringOpen();
    }

    public void OnExit()
    {
        // Saved at once, since a player who signs out can't send it to the server afterwards.
        Save();
        frame.SpringClosed(() => Object.IsShown = false);
    }

    public override void ForceExit()
    {
        base.ForceExit();
        infoSetting.ForceExit();
    }

    protected override void Build()
    {
        this.AddBlocker();
        frame = this.AddWindow("option_title", 860, 600).OnClose(OnExit);
        tabs = frame.Content.AddTabs(Open).Tab("option_game", "settings").Tab("option_account", "user").At(Anchor.Top, 0, -18).Size(560, 62);
        gameSetting = frame.Content.AddBox("Game").Fill(new Margins(0, 100, 0, 0)).AsColumn(16, Anchor.Top);
        sliderBGM = AddSlider("music_on", "option_music", volume =>
        {
            if (volume > 0) SoundManager.SwitchOnBGM();
            SoundManager.SetBgmVolume(volume);
        });
        sliderSFX = AddSlider("sound_on", "option_effects", volume =>
        {
            SoundManager.SetSfxVolume(volume);
            if (volume > 0 && !SoundManager.isEnaleEffect) SoundManager.ToggleEffect();
            // The player hears at once how loud the chosen volume is.
            SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over);
        });
        tglNotification = AddSwitch("bell", "option_push", isOn =>
        {
            messages.isNotification = isOn;
            if (!isOn) tglNightNotification.IsOn = false;
        });
        tglNightNotification = AddSwitch("clock", "option_night_push", isOn =>
        {
            messages.isNightNotification = isOn;
            if (isOn) tglNotification.IsOn = true;
        });
        foreach (var toggle in (Toggle[])[tglNotification, tglNightNotification])
        {
            toggle.OnClick(static () => SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over));
            toggle.Object.Parent!.IsShown = messages.IsPossible;
        }
        gameSetting.AddLabel("", Styles.Small with { Size = 20 }).Size(740, 28).Say("option_screen").MinSize = 13;
        infoSetting = frame.Content.AddPart(new OptionInfo(OnExit)).Fill(new Margins(0, 96, 0, 0));

        Slider AddSlider(string sign, string text, Action<float> change) => AddRow(sign, text).AddSlider(1).At(Anchor.Right, -38, 0).Size(380, 22).OnChange(volume =>
        {
            // Setting the sliders before the window opens is no change by the player.
            if (Object.IsShown) change(volume);
        });

        Toggle AddSwitch(string sign, string text, Action<bool> change) => AddRow(sign, text).AddToggle().At(Anchor.Right, -30, 0).OnChange(change).Reach(new Margins(-634, -15, -30, -15));

        Image AddRow(string sign, string text)
        {
            var row = gameSetting.AddImage("panel_well").Size(740, 74);
            row.AddImage("icon_" + sign).Untouchable().At(Anchor.Left, 22, 0).Size(42, 42);
            row.AddLabel("", Styles.Heading with { Size = 25 }, Anchor.Left).At(Anchor.Left, 82, 0).Size(230, 46).Say(text).MinSize = 14;
            return row;
        }
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    /// <summary>Saves the settings, however the window closes.</summary>
    protected override void OnHide()
    {
        if (isFilled) Save();
        EscapeManager.RemoveEscape(Object.Id);
    }

    private void Save()
    {
        // What is switched off keeps its volume.
        if (SoundManager.isEnableBGM) Store.Set(musicKey, sliderBGM.Value);
        if (SoundManager.isEnaleEffect) Store.Set(effectsKey, sliderSFX.Value);
        if (messages.GetPushState() is var state && state != pushState && ANetManager.Instance.isOnline) ANetManager.PushStateSave(pushState = state);
    }

    /// <summary>Opens a tab: 0 for the game, 1 for the account.</summary>
    public void Open(int tab)
    {
        tabs.Selected = tab;
        gameSetting.Shown(tab == 0);
        infoSetting.Shown(tab == 1);
    }
}
