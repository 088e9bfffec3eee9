using GameLib.Foundation;
using GameLib.Live;
using GameLib.Net;
using GameLib.Player;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>Handles every result of a sign-in.</summary>
public partial class CanvasLauncher
{
    /// <summary>The accounts that this server has turned out not to know.</summary>
    private readonly HashSet<string> foreign = [];

    private bool isEntering;

    private static AccountStore Accounts => World.Current.Single<AccountStore>();

    public void ShowLoginUI()
    {
        HideReadyToStartUI();
        txtState.Hidden();
        dancers.Shown(true);
        loginUI_.Open(UserAuth.instance.osCode);
    }

    public void LoginToServerDelayed()
    {
        Say("launcher_connecting");
        Object.After(SignInDelay, LoginToServer);
    }

    public void LoginToServer()
    {
        var auth = UserAuth.instance;
        ANetManager.SignIn(auth.GetAcntType(), auth.userUID, (int)auth.osCode, OnAuthResultCallback);
    }

    public void OnAuthResultCallback(int code, FNetProtocol.SignIn.Ack? answer)
    {
        if (!IsAlive) return;
        switch (code)
        {
            case 0:
                CommonModulesInstance.instance.firebaseEventTracking.FirebaseLogEvent(FirebaseEventTracking.Event.Login, (FirebaseEventTracking.Parameter.Method, UserAuth.instance.curAuthTarget));
                Say("launcher_loading");
                PlayerInfo.Instance.SetRequestPlayerInfo(() =>
                {
                    SoundManager.instance.InitVolume();
                    CommonModulesInstance.instance.webViewHelper.FetchEventKeys();
                    ShowReadyToStartUI();
                }, OfferRetry);
                break;
            case ApiError.NoPlayer when Accounts.IsOnTrial || Accounts.HaveVisited && !World.Single<OwnServer>().IsPlayedOn:
                TellMistaken();
                break;
            case ApiError.NoPlayer:
                GoToAvatarCreateMenu();
                break;
            case ApiError.AccountLeaving:
                AskToStay();
                break;
            case ApiError.AccountBlocked:
                TellBlocked();
                break;
            default:
                OfferRetry();
                break;
        }
    }

    public void GoToAvatarCreateMenu()
    {
        txtState.Hidden();
        if (LauncherUIProvision.TryResume()) Create();
        else provision.Set(Create, () => Logout(false));
    }

    public void ShowReadyToStartUI()
    {
        txtState.Hidden();
        dancers.Shown(true);
        btnEntering.Shown(true).Box.SpringOpen();
        btnLogout.Shown(true);
    }

    public void HideReadyToStartUI()
    {
        btnEntering.Hidden();
        btnLogout.Hidden();
    }

    /// <summary>Signs out, so that another player can sign in.</summary>
    public void Logout() => Logout(true);

    /// <param name="isTold">Whoever had no player yet doesn't know that they had signed in.</param>
    private void Logout(bool isTold)
    {
        LauncherUIProvision.Forget();
        isEntering = false;
        CommonUIInstance.instance.chatPresenter.Reset();
        var root = CommonModulesInstance.instance;
        root.netRoomConnector.Disconnect();
        root.netDuelConnector.Disconnect();
        UserAuth.instance.Signout(null, isTold);
        // The session held the server's address, so the launcher starts over.
        isSet = false;
        HideReadyToStartUI();
        Set();
    }

    /// <summary>Nobody is created after all, and somebody else may want to come in.</summary>
    private void LeaveCreation()
    {
        LauncherUIProvision.Forget();
        UserAuth.instance.Signout(null, false);
        GameMasterInstance.ReturnToLauncher();
    }

    private void Create()
    {
        HideReadyToStartUI();
        enterPannel.Hidden();
        create.PlayPreludeTimeline();
    }

    private void SignInSilently()
    {
        // The update may have replaced the texts, and labels in the launcher don't load them by themselves.
        _ = LanguageDataTable.instance;
        // The menu's music loads while the player reads.
        SoundManager.InitLoadBgm(null);
        if (!AccountStore.HasAccount(Accounts.Values) && World.Single<AccountFiles>().Others().Where(server => !foreign.Contains(AccountStore.IdOf(server.Accounts))).ToArray() is { Length: > 0 } known)
        {
            txtState.Hidden();
            knownServers.Ask(known, ComeBack, SignInOrChoose);
        }
        else SignInOrChoose();
    }

    /// <summary>The server has only got another address.</summary>
    private void ComeBack(KnownServer server)
    {
        Accounts.Try(server.Accounts);
        var auth = UserAuth.instance;
        auth.Init(auth.osCode);
        var kind = (AuthTarget)server.Accounts.GetInt(AccountStore.Kind);
        if (kind == AuthTarget.None) kind = auth.guestAuth.IsGuestIdExists ? AuthTarget.Guest : server.Accounts.GetText("APPLE_ID").Length > 0 ? AuthTarget.Apple : AuthTarget.Google;
        auth.Signin(kind, _ => LoginToServerDelayed());
    }

    /// <summary>The server knows nobody of that name, so it may not keep the account either. If it has taken over an old address, the account's own may turn up elsewhere.</summary>
    private void TellMistaken()
    {
        txtState.Hidden();
        var nick = Accounts.Values.GetText(AccountStore.Nick, LanguageDataTable.GetUILanguage("known_servers_nobody"));
        foreign.Add(AccountStore.IdOf(Accounts.Values));
        if (!Accounts.IsOnTrial) World.Single<AccountFiles>().PutAside();
        Accounts.GiveBack();
        var auth = UserAuth.instance;
        auth.Signout(null, false);
        auth.Init(auth.osCode);
        Popup.SetPopup(LanguageDataTable.GetUILanguage("known_servers_mistaken").With(nick), SignInSilently);
    }

    private void SignInOrChoose()
    {
        var auth = UserAuth.instance;
        auth.SigninSilently(isSignedIn =>
        {
            if (!IsAlive) return;
            if (isSignedIn)
            {
                loginUI_.ShowSigninSuccessPopup();
                LoginToServer();
            }
            else if (auth.NeedToLogout()) auth.Signout(ShowLoginUI, false);
            else ShowLoginUI();
        });
    }

    /// <summary>Runs only once, however often the button is pressed.</summary>
    private void Enter()
    {
        if (isEntering) return;
        isEntering = true;
        if (PlayerInfo.Instance.avatar.GetNickname().Length == 0) GoToAvatarCreateMenu();
        else CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN, this.Stay);
    }

    private void AskToStay()
    {
        var left = TimeLeft.Until(ANetManager.Instance.accountDeleteTime);
        Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_ACCOUNT_DELETION_SCHEDULED").WithDuration(left.Days, left.Hours), Restore, () => Popup.CloseWindow(Logout));
    }

    private void Restore() => Popup.CloseWindow(() => ANetManager.AccountDeleteCancel(code =>
    {
        if (code != 0) Quit();
        else Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_ACCOUNT_RECOVERED_COMPLETE"), LoginToServer);
    }));

    private void TellBlocked()
    {
        var left = TimeLeft.Until(ANetManager.Instance.accoundUnblockTime);
        Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_ACCOUNT_BLOCK_NOTICED").WithDuration(ANetManager.Instance.accoundBlockCause, left.Days, left.Hours), Quit);
    }
}
