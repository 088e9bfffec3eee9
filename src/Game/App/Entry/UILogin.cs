using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>Lets the player choose the kind of account to sign in with. The button of an account that has a dancer shows the dancer's name.</summary>
public sealed class UILogin : UiPart
{
    private UiBox loginPanel = null!;
    private StackLayout? ways;

    public required Action LoginSuccessAction { get; init; }

    private static AccountStore Accounts => World.Current.Single<AccountStore>();

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public void Open(EOSCode osCode)
    {
        ways?.Object.Destroy();
        ways = loginPanel.AddColumn(14, Anchor.Center).Fill(new Margins(20, 18, 20, 18));
        AuthTarget[] kinds = [osCode == EOSCode.iOS ? AuthTarget.Apple : AuthTarget.Google, AuthTarget.Guest];
        // Accounts with a dancer come first, since returning players press the first button without reading it.
        foreach (var (at, kind) in kinds.OrderByDescending(Accounts.HasDancer).Index()) Offer(kind, at == 0);
        Object.IsShown = true;
        loginPanel.SpringOpen();
    }

    public void Close() => Object.IsShown = false;

    public void Signin(AuthTarget target)
    {
        Close();
        UserAuth.instance.Signin(target, result =>
        {
            if (!IsAlive) return;
            if (result == 0)
            {
                ShowSigninSuccessPopup();
                LoginSuccessAction();
                return;
            }
            Tell(target == AuthTarget.Guest ? "SYS_NOTICE_GUEST_AUTHENTICATION_FAIL" : "SYS_NOTICE_AUTHENTICATION_FAIL");
            Open(UserAuth.instance.osCode);
        });
    }

    public void ShowSigninSuccessPopup()
    {
        var key = UserAuth.instance.curAuthTarget switch
        {
            AuthTarget.Guest => "SYS_TEXT_GUEST_AUTH_SUCCESS",
            AuthTarget.Apple => "SYS_TEXT_APPLE_AUTH_SUCCESS",
            AuthTarget.Google => "SYS_TEXT_GOOGELE_AUTH_SUCCESS",
            _ => null,
        };
        if (key != null) Tell(key);
    }

    protected override void Build() => loginPanel = this.AddBox("Accounts").At(0, -196).Size(470, 236);

    private void Offer(AuthTarget kind, bool isFirst)
    {
        var (isGuest, nick) = (kind == AuthTarget.Guest, Accounts.NickOf(kind));
        var text = nick.Length > 0 ? LanguageDataTable.GetUILanguage("login_dancer").With(nick) : isGuest ? "login_guest" : "login_platform";
        var button = (isFirst ? ways!.AddPrimary(text) : ways!.AddSecondary(text)).Named(isGuest ? "Guest" : "Platform").Size(400, isFirst ? 92 : 78);
        button.OnTap(() => Take(() =>
        {
            if (isGuest && !Accounts.HasDancer(kind)) Warn(() => Take(() => Signin(kind)));
            else Signin(kind);
        }));

        void Take(Action way)
        {
            // Another window of the game may have created or linked a dancer meanwhile.
            Accounts.Values.LookAgain();
            if (Accounts.NickOf(kind) == nick) way();
            else Open(UserAuth.instance.osCode);
        }
    }

    /// <summary>Warns that a guest's dancer is lost together with the folder of saved files.</summary>
    private static void Warn(Action then) => Popup.SetPopup(
        $"{LanguageDataTable.GetSystemLanguage("SYS_POPUP_GUEST_SIGNIN_WARNING")}\n{DataFolder.Path}", () => Popup.CloseWindow(then), Popup.CloseWindow);

    private static void Tell(string key) => CommonUIInstance.instance.noticeWindow.Set(ENoticeType.Confirm, LanguageDataTable.GetSystemLanguage(key));
}
