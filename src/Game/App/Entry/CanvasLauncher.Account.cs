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

    /// <summary>Whether the player has said that this is none of the servers they know.</summary>
    private bool isNewHere;

    private bool isEntering;

    private static AccountStore Accounts => World.Current.Single<AccountStore>();

    private static AccountFiles Files => World.Current.Single<AccountFiles>();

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
                CommonModulesInstance.instance.firebaseEventTracking.FirebaseLogEvent(
                    FirebaseEventTracking.Event.Login, (FirebaseEventTracking.Parameter.Method, UserAuth.instance.curAuthTarget));
                Say("launcher_loading");
                PlayerInfo.Instance.SetRequestPlayerInfo(() =>
                {
                    SoundManager.instance.InitVolume();
                    CommonModulesInstance.instance.webViewHelper.FetchEventKeys();
                    ShowReadyToStartUI();
                }, OfferRetry);
                break;
            case ApiError.NoPlayer when Accounts.HasDancer(UserAuth.instance.curAuthTarget) && !World.Single<OwnServer>().IsPlayedOn:
                TellMistaken();
                break;
            case ApiError.NoPlayer when TakeOwnAccount():
                LoginToServer();
                break;
            case ApiError.NoPlayer:
                Accounts.ForgetDancer(UserAuth.instance.curAuthTarget);
                AskForKnown(GoToAvatarCreateMenu);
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
        // Names the dancer, since somebody else may have played here last.
        btnEntering.Text = LanguageDataTable.GetUILanguage("login_dancer").With(PlayerInfo.Instance.avatar.GetNickname());
        btnLogout.Shown(true);
    }

    public void HideReadyToStartUI()
    {
        btnEntering.Hidden();
        btnLogout.Hidden();
    }

    /// <summary>Signs out, so that another player can sign in.</summary>
    public void Logout() => Logout(true);

    /// <param name="isTold">Whether a message confirms it. Newcomers who have no dancer yet don't know that they had signed in.</param>
    private void Logout(bool isTold)
    {
        LauncherUIProvision.Forget();
        isEntering = isNewHere = false;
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

    /// <summary>Signs out a player who doesn't create a dancer after all, so that somebody else can sign in.</summary>
    private void LeaveCreation()
    {
        LauncherUIProvision.Forget();
        UserAuth.instance.Signout(null, false);
        GameMasterInstance.ReturnToLauncher();
    }

    private void Create() => CommonUIInstance.instance.Cover(this.Stay, () =>
    {
        HideReadyToStartUI();
        enterPannel.Hidden();
        create.PlayPreludeTimeline();
        CommonUIInstance.instance.SetFadeInOut(false);
    });

    private void SignInSilently()
    {
        // The update may have replaced the texts, and labels in the launcher don't load them by themselves.
        _ = LanguageDataTable.instance;
        // The menu's music loads while the player reads.
        SoundManager.InitLoadBgm(null);
        if (Accounts.Dancers.Any()) SignInOrChoose();
        else AskForKnown(SignInOrChoose, TellElsewhere);
    }

    /// <summary>
    /// Tells players whose dancers are on another server where to find them. Otherwise they would see the opening for newcomers and think
    /// their dancers lost.
    /// </summary>
    private void TellElsewhere()
    {
        if (HasLostAccount() || Files.TellElsewhere() is not { } server)
        {
            SignInOrChoose();
            return;
        }
        txtState.Hidden();
        var text = LanguageDataTable.GetUILanguage(server.Address.Length > 0 ? "launcher_dancer_away" : "launcher_dancer_home");
        Popup.SetPopup(text.With(string.Join(", ", server.Accounts.Nicks), server.Address), SignInOrChoose);
    }

    /// <summary>Whether the game's own server knows an account that is missing in the player's files. Signing in brings its dancer back.</summary>
    private static bool HasLostAccount() => World.Current.Single<OwnServer>() is { IsPlayedOn: true } own
        && ((AuthTarget[])[AuthTarget.Guest, AuthTarget.Google, AuthTarget.Apple]).Any(kind => own.FindAccount(UserAuth.GetAcntTypeByAuthTarget(kind)) != null);

    /// <summary>Asks whether this is a server that the player knows, at a new address.</summary>
    /// <param name="strange">Called when it is none of them.</param>
    /// <param name="unasked">Called instead when there is no server to ask about.</param>
    private void AskForKnown(Action strange, Action? unasked = null)
    {
        var known = isNewHere ? [] : Files.Others([.. foreign, .. Accounts.Ids]);
        if (known.Count == 0)
        {
            (unasked ?? strange)();
            return;
        }
        txtState.Hidden();
        knownServers.Ask(known, ComeBack, () =>
        {
            isNewHere = true;
            strange();
        });
    }

    /// <summary>
    /// Brings back the dancers of a server that has only got another address. They take the places of others, who are put aside and can
    /// come back in the same way.
    /// </summary>
    private void ComeBack(KnownServer server)
    {
        // Another window of the game may have changed the accounts meanwhile.
        Accounts.Values.LookAgain();
        AuthTarget[] dancers = [.. server.Accounts.Dancers];
        foreach (var kind in dancers)
        {
            if (!Accounts.Dancers.Contains(kind) || Files.PutAside(Accounts, kind))
                Accounts.Take(kind, server.Accounts);
        }
        var auth = UserAuth.instance;
        auth.Init(auth.osCode);
        if (dancers is [var only] && Accounts.IdOf(only) == server.Accounts.IdOf(only)) loginUI_.Signin(only);
        else ShowLoginUI();
    }

    /// <summary>
    /// Puts aside an account whose dancer this server doesn't know, and tells the player. If the server has taken over another one's
    /// address, that one may turn up elsewhere.
    /// </summary>
    private void TellMistaken()
    {
        txtState.Hidden();
        var auth = UserAuth.instance;
        var kind = auth.curAuthTarget;
        var nick = Accounts.NickOf(kind) is { Length: > 0 } noted ? noted : LanguageDataTable.GetUILanguage("known_servers_nobody");
        foreign.Add(Accounts.IdOf(kind));
        if (Files.PutAside(Accounts, kind)) Accounts.Remove(kind);
        auth.Signout(null, false);
        auth.Init(auth.osCode);
        Popup.SetPopup(LanguageDataTable.GetUILanguage("known_servers_mistaken").With(nick), () => AskForKnown(SignInOrChoose));
    }

    /// <summary>
    /// Switches to the account that the game's own server knows, if it is another one: a saved game that was copied from another machine
    /// has accounts of its own.
    /// </summary>
    private static bool TakeOwnAccount()
    {
        var auth = UserAuth.instance;
        if (World.Current.Single<OwnServer>() is not { IsPlayedOn: true } own || own.FindAccount(auth.GetAcntType()) is not { } id || id == auth.userUID) return false;
        Accounts.Begin(auth.curAuthTarget, id);
        auth.Init(auth.osCode);
        return auth.userUID == id;
    }

    private void SignInOrChoose()
    {
        var auth = UserAuth.instance;
        if (World.Find<RunMark>()?.TellsOfOther() == true && auth.curAuthTarget != AuthTarget.None)
        {
            // Signing in here would end what the same dancer plays in the other window.
            ShowLoginUI();
            Popup.SetPopup(LanguageDataTable.GetUILanguage("launcher_second"));
            return;
        }
        auth.SigninSilently(isSignedIn =>
        {
            if (!IsAlive) return;
            if (isSignedIn)
            {
                loginUI_.ShowSigninSuccessPopup();
                LoginToServer();
            }
            else if (auth.NeedToLogout())
            {
                auth.Signout(ShowLoginUI, false);
            }
            else
            {
                ShowLoginUI();
            }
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
        // An hour that has begun counts, or the last one would read as none.
        var left = TimeSpan.FromHours(Math.Ceiling(TimeLeft.Until(ANetManager.Instance.accountDeleteTime).TotalHours));
        Action leave = () => Popup.CloseWindow(Logout);
        Popup.SetChoice(LanguageDataTable.GetSystemLanguage("SYS_POPUP_ACCOUNT_DELETION_SCHEDULED").WithDuration(left.Days, left.Hours),
            ("launcher_logout", leave), ("launcher_restore", Restore), leave);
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
