using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>
/// Leads the player from the logo to the main menu: version check, bundles, sign-in, and for new players the terms and an avatar. What follows a
/// sign-in is in CanvasLauncher.Account.
/// </summary>
public sealed partial class CanvasLauncher : UiPart
{
    /// <summary>The length of the opening for new players, who can skip it with a tap. Others don't see it.</summary>
    private const float OpeningSeconds = 6.5f;

    private const float MusicDelay = 0.1f;

    /// <summary>Gives the player time to read which account is being used.</summary>
    private const float SignInDelay = 1.5f;

    /// <summary>The logo grows a little with each beat.</summary>
    private const float Swell = 1.03f, BeatSeconds = 0.5f;

    private static readonly Timeline opening = new()
    {
        Tracks =
        [
            new("Sign", new MoveClip { Scale = new(new(0.3f, 1), new(0.6f, 1.08f, Ease.OutCubic), new(0.9f, 1, Ease.InOutSine)) }),
        ],
    };

    private UiBox enterPannel = null!, lobby = null!;
    private AssetBundleUpdate update = null!;
    private LauncherUIProvision provision = null!;
    private LauncherUICreate create = null!;
    private UILogin loginUI_ = null!;
    private UIKnownServers knownServers = null!;
    private LauncherDancers dancers = null!;
    private Button btnEntering = null!, btnLogout = null!, btnRetry = null!;
    private Label txtState = null!;
    private bool isSet;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public void Set()
    {
        if (isSet) return;
        isSet = true;
        btnRetry.Hidden();
        Say("launcher_connecting");
        UserAuth.instance.Init(EOSCode.Android);
        Start(FindServer());
    }

    /// <summary>Asks whether this version may play.</summary>
    public void LauncherCheck(Action<bool> callback) =>
        ANetManager.LauncherCheck((int)UserAuth.instance.osCode, CommonModulesInstance.instance.gameInfo.buildNumber, (code, answer) =>
        {
            if (!IsAlive) return;
            if (code == ApiError.MustUpdate)
            {
                WebAddress.Open(answer?.store);
                Quit();
            }
            else if (code != 0)
            {
                OfferRetry();
            }
            else if (IsTooOld(answer!.serverVer))
            {
                Popup.SetPopup(InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_SYS_SERVER_TOO_OLD"), Quit);
            }
            else
            {
                callback(true);
            }
        });

    /// <summary>Adds the dancers behind the logo. It is called in a frame of its own, so that no frame takes too long.</summary>
    public void AddDancers(StageCamera eye) => dancers = enterPannel.AddPart(new LauncherDancers(eye)).Hidden();

    /// <summary>Adds what only new players see.</summary>
    public void AddFirstSteps()
    {
        provision = this.AddPart(new LauncherUIProvision()).Fill().Hidden();
        create = this.AddPart(new LauncherUICreate(LeaveCreation)).Fill().Hidden();
    }

    protected override void Build()
    {
        enterPannel = this.AddBox("Front").Fill();
        var sign = enterPannel.AddBox("Sign").At(0, OpeningSign.Height).AddImage("logo").Untouchable();
        sign.Object.ScaleTo(new Vector3(Swell), BeatSeconds).Ease(Ease.InOutSine).PingPong();
        enterPannel.Object.Add(new TimelinePlayer { Timeline = opening, PlaysOnShow = true });
        enterPannel.AddButton().Named("Skip").Fill().OnClick(Set);

        lobby = this.AddBox("Ways in").Fill();
        txtState = lobby.AddLabel("", Styles.Heading with { Size = 24 }).At(Anchor.Bottom, 0, 40).Size(700, 40).Hidden();
        btnEntering = lobby.AddPrimary("").Named("Enter").At(0, -200).Size(400, 104).Hidden();
        btnLogout = lobby.AddSecondary("launcher_logout").Named("Logout").At(Anchor.BottomRight, -24, 24).Size(170, 60).Hidden().OnTap(Logout);
        btnRetry = lobby.AddPrimary("launcher_retry").Named("Retry").At(0, -200).Size(300, 92).Hidden().OnTap(Set);
        loginUI_ = this.AddPart(new UILogin { LoginSuccessAction = LoginToServerDelayed }).Fill().Hidden();
        update = this.AddPart(new AssetBundleUpdate()).Fill().Hidden();
        knownServers = this.AddPart(new UIKnownServers()).Fill().Hidden();
    }

    protected override void OnStart()
    {
        CommonUIInstance.instance.topMenu.Disable();
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.LAUNCHER);
        SoundManager.instance.InitVolume();
        Object.After(MusicDelay, static () => SoundManager.PlayBGM(ESOUND_BGM.Lancher));
        Say("launcher_connecting");
        if (Accounts.Dancers.Any()) Set();
        else Object.After(OpeningSeconds, Set);
        btnEntering.OnTap(Enter);
    }

    private static bool IsTooOld(string server) =>
        Version.TryParse(CommonModulesInstance.instance.gameInfo.oldestServer, out var oldest)
        && (Version.TryParse(server, out var version) ? version : new Version(0, 0)) < oldest;

    private static void Quit() => World.Current.Single<Display>().Close();

    private IEnumerator<Wait> FindServer()
    {
        // The game's own server may still be starting.
        var gateway = World.Single<Gateway>();
        yield return Wait.Until(() => gateway.IsReady);
        ANetManager.Instance.gateway = gateway.Address;
        LauncherCheck(_ =>
        {
            CommonModulesInstance.instance.webViewHelper.FetchEventKeys();
            update.CheckAssetBundleUpdate(SignInSilently);
        });
    }

    /// <summary>Shows a button to try again, after the player has read the error.</summary>
    private void OfferRetry()
    {
        isSet = false;
        txtState.Hidden();
        btnRetry.Shown(true);
    }

    private void Say(string key) => txtState.Shown(true).Text = LanguageDataTable.GetUILanguage(key);
}
