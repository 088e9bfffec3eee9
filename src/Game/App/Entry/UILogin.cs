using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>The choice of the kind of account to sign in with.</summary>
public sealed class UILogin : UiPart
{
    private UiBox loginPanel = null!;
    private StackLayout? ways;
    private Label wayBack = null!;

    public required Action LoginSuccessAction { get; init; }

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public void Open(EOSCode osCode)
    {
        ways?.Object.Destroy();
        ways = loginPanel.AddColumn(14, Anchor.Center).Fill(new Margins(20, 18, 20, 18));
        // A guest who logged out by mistake would take the first button for the way back, and begin a new player.
        var isGuestFirst = UserAuth.instance.guestAuth.IsGuestIdExists;
        if (isGuestFirst) Offer("Guest", "login_guest", ConfirmGuestSignin, isFirst: true);
        if (osCode == EOSCode.Android) Offer("Platform", "login_platform", SigninAsGoogle, !isGuestFirst);
        if (osCode == EOSCode.iOS) Offer("Platform", "login_platform", SigninAsApple, !isGuestFirst);
        if (!isGuestFirst) Offer("Guest", "login_guest", ConfirmGuestSignin, isFirst: false);
        var former = UserAuth.instance.formerAuthTarget;
        wayBack.Shown(former != AuthTarget.None && World.Single<AccountStore>() is { HaveVisited: true } accounts && AccountStore.HasAccount(accounts.Values)).Text = LanguageDataTable.GetUILanguage("login_way_back")
            .With(LanguageDataTable.GetUILanguage(former == AuthTarget.Guest ? "login_guest" : "login_platform"));
        Object.IsShown = true;
        loginPanel.SpringOpen();
    }

    public void Close() => Object.IsShown = false;

    public void SigninAsGoogle() => Signin(AuthTarget.Google, "SYS_NOTICE_AUTHENTICATION_FAIL");

    public void SigninAsApple() => Signin(AuthTarget.Apple, "SYS_NOTICE_AUTHENTICATION_FAIL");

    public void SigninAsGuest() => Signin(AuthTarget.Guest, "SYS_NOTICE_GUEST_AUTHENTICATION_FAIL");

    /// <summary>Warns that a guest's player exists on this device only.</summary>
    public void ConfirmGuestSignin() => Popup.SetPopup(
        LanguageDataTable.GetSystemLanguage("SYS_POPUP_GUEST_SIGNIN_WARNING"), () => Popup.CloseWindow(SigninAsGuest), Popup.CloseWindow);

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

    protected override void Build()
    {
        loginPanel = this.AddBox("Accounts").At(0, -196).Size(470, 236);
        // Whoever logs out by mistake would begin a new player behind another button.
        wayBack = this.AddLabel("", Styles.Heading with { Size = 24 }).At(Anchor.Bottom, 0, 12).Size(900, 40);
    }

    private void Offer(string name, string text, Action signIn, bool isFirst) =>
        (isFirst ? ways!.AddPrimary(text) : ways!.AddSecondary(text)).Named(name).Size(400, isFirst ? 92 : 78).OnTap(signIn);

    private static void Tell(string key) => CommonUIInstance.instance.noticeWindow.Set(ENoticeType.Confirm, LanguageDataTable.GetSystemLanguage(key));

    private void Signin(AuthTarget target, string failure)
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
            Tell(failure);
            Open(UserAuth.instance.osCode);
        });
    }
}
