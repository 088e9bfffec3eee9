using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The account that the player uses. The kind that worked last is remembered, so that the next start needn't ask.</summary>
public sealed class UserAuth : PersistentComponent<UserAuth>
{
    private IUserAuthImpl? userAuthImpl;

    public static UserAuth Instance => instance;

    public AuthTarget curAuthTarget { get; private set; }

    public EOSCode osCode { get; private set; }

    public GoogleAuthentication googlAuth { get; } = new();

    public AppleAuthentication appleAuth { get; } = new();

    public GuestAuthentication guestAuth { get; } = new();

    /// <summary>The account's id for the server; empty without an account.</summary>
    public string userUID => userAuthImpl?.GetUserUID() ?? "";

    private static LocalStore Store => World.Current.Single<LocalStore>();

    private static AccountStore Accounts => World.Current.Single<AccountStore>();

    public static void SaveAuthTarget(AuthTarget target)
    {
        Store.Set(AccountStore.Kind, (int)target);
        Accounts.Values.Set(AccountStore.Kind, (int)target);
    }

    /// <summary>The kind of account that was used last on this server; on a new server, the kind that was used last anywhere.</summary>
    public static AuthTarget LoadAuthTarget() => (AuthTarget)Accounts.Values.GetInt(AccountStore.Kind, Store.GetInt(AccountStore.Kind));

    /// <summary>The server's code of a kind of account.</summary>
    public static int GetAcntTypeByAuthTarget(AuthTarget target) => target switch
    {
        AuthTarget.Google => 11,
        AuthTarget.Apple => 16,
        _ => 1,
    };

    public int GetAcntType() => GetAcntTypeByAuthTarget(curAuthTarget);

    public void Init(EOSCode osCode)
    {
        this.osCode = osCode;
        googlAuth.Init();
        appleAuth.Init();
        guestAuth.Init();
    }

    /// <summary>Signs in; the callback gets 0, or 1 when it didn't work.</summary>
    public void Signin(AuthTarget target, Action<int> callback)
    {
        SetCurAuthTarget(target);
        Authenticate(result => OnSigninResult(result, callback));
    }

    public void OnSigninResult(int result, Action<int> callback)
    {
        if (result != 0) SetCurAuthTarget(AuthTarget.None);
        SaveAuthTarget(curAuthTarget);
        callback(result);
    }

    /// <summary>Signs in as last time, if there was one; the callback gets whether it worked.</summary>
    public void SigninSilently(Action<bool> callback)
    {
        LookAgain();
        if (userAuthImpl == null) callback(false);
        else userAuthImpl.SigninSilently(result => callback(result == 0));
    }

    /// <summary>Notes whose account this is, once the player is known. If that player keeps an account of another kind, switches to it.</summary>
    public void NoteVisit()
    {
        if (curAuthTarget == AuthTarget.None) return;
        var player = PlayerInfo.Instance;
        var kept = Accounts.NoteVisit(curAuthTarget, player.playerSN, player.avatar.GetNickname());
        guestAuth.Init();
        if (kept == curAuthTarget) return;
        SetCurAuthTarget(kept);
        userAuthImpl!.Signin(_ => SaveAuthTarget(kept));
    }

    /// <summary>
    /// Signs in with a platform and links its account to the player, where it replaces a guest account. If that fails, the player keeps the
    /// present account.
    /// </summary>
    /// <param name="target">Google or Apple; nothing happens for others.</param>
    /// <param name="signinCallback">Gets the platform's result.</param>
    /// <param name="linkCallback">Gets the server's result, and the target.</param>
    public void SigninAndLinkAccount(AuthTarget target, Action<int> signinCallback, Action<int, AuthTarget> linkCallback)
    {
        if (target is not (AuthTarget.Google or AuthTarget.Apple)) return;
        var former = curAuthTarget;
        SetCurAuthTarget(target);
        Authenticate(result =>
        {
            var (type, account) = (GetAcntType(), userUID);
            SetCurAuthTarget(former);
            signinCallback(result);
            if (result != 0) return;
            ANetManager.LinkAccount(type, account, (int)osCode, code =>
            {
                if (code == 0)
                {
                    SetCurAuthTarget(target);
                    SaveAuthTarget(target);
                    NoteVisit();
                }
                linkCallback(code, target);
            });
        });
    }

    /// <summary>Forgets the player. A guest's account stays on this device.</summary>
    public void Signout(Action? callback, bool notiPopup)
    {
        userAuthImpl?.Signout();
        SetCurAuthTarget(AuthTarget.None);
        SaveAuthTarget(AuthTarget.None);
        ANetManager.Instance.Init();
        if (notiPopup) CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_LOGOUT_SUCCESS"));
        // Outside the launcher, open screens still read the records. The launcher clears them when it opens.
        if (CommonModulesInstance.instance.sceneType == ESCENE_TYPE.LAUNCHER)
        {
            PlayerInfo.Instance.Initialized();
            ContentInfo.Instance.Initialized();
        }
        callback?.Invoke();
    }

    public bool NeedToLogout() => userAuthImpl?.NeedToLogout() ?? false;

    /// <summary>Chooses a kind of account without remembering it.</summary>
    public void SetCurAuthTarget(AuthTarget target)
    {
        userAuthImpl = target switch
        {
            AuthTarget.Google => googlAuth,
            AuthTarget.Apple => appleAuth,
            AuthTarget.Guest => guestAuth,
            _ => null,
        };
        curAuthTarget = userAuthImpl == null ? AuthTarget.None : target;
    }

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        SetCurAuthTarget(LoadAuthTarget());
    }

    /// <summary>Signs in and saves the account's id. If it can't be saved, the sign-in fails, because without the id nobody could sign in again.</summary>
    private void Authenticate(Action<int> callback)
    {
        LookAgain();
        userAuthImpl?.Signin(result => callback(result == 0 && !Accounts.Save() ? 1 : result));
    }

    /// <summary>Reloads the accounts. Another window of the game may have added one since this one was opened, and a new id would replace it.</summary>
    private void LookAgain()
    {
        Accounts.Values.LookAgain();
        guestAuth.Init();
    }
}
