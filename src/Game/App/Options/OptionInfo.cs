/*
 * Fills the account tab of UIMainOption, which calls Refresh each time the settings are shown.
 * Build lays out the id row and a grid of tiles, and adds the coupon and deletion dialogs to the
 * window itself. Tiles that leave the settings run the close action first, which saves what was
 * changed. Signing out by the tile and deleting the account both end in Logout.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>The account page of the settings: the player's id for support, links to the portal, and signing out.</summary>
/// <param name="close">Closes the settings.</param>
public sealed class OptionInfo(Action close) : UiPart
{
    private Label txtUserId = null!, txtAppVer = null!;
    private Button btnGoogleAccountLink = null!, btnAccountDelete = null!;
    private OptionCoupon couponPanel = null!;
    private OptionAccountDelete accountDelete = null!;

    private static WebViewHelper Web => CommonModulesInstance.instance.webViewHelper;

    public void Refresh()
    {
        // Draws what is already known, so the page isn't blank while the server is asked; when
        // online, the same method runs again as the callback.
        UpdateAccountInfoUI();
        if (ANetManager.Instance.isOnline) PlayerInfo.Instance.SetUserAccountInfo(UpdateAccountInfoUI);
        txtAppVer.Text = "ver {0}".With(CommonModulesInstance.instance.gameInfo.buildNumber);
        // Deletion is offered only to accounts signed in through Google or Apple; with other
        // sign-ins the tile is hidden.
        btnAccountDelete.Shown(UserAuth.instance.curAuthTarget is AuthTarget.Google or AuthTarget.Apple);
    }

    /// <summary>
    /// Both dialogs hang on the window and not on this page, so the window's own ForceExit has to
    /// pass through here to reach them.
    /// </summary>
    public void ForceExit()
    {
        couponPanel.ForceExit();
        accountDelete.ForceExit();
    }

    protected override void Build()
    {
        var id = this.AddImage("panel_well").Along(Edge.Top, 62, new Margins(20, 0, 20, 0));
        id.AddLabel("", Styles.Small, Anchor.Left).At(Anchor.Left, 24, 0).Size(150, 40).Say("option_member").MinSize = 13;
        txtUserId = id.AddLabel("", Styles.Heading with { Size = 24 }, Anchor.Left).Fill(new Margins(180, 2, 260, 4));
        txtUserId.MinSize = 12;
        var copy = id.AddSecondary("option_copy").At(Anchor.Right, -8, 1).Size(110, 50).OnTap(() => World.Single<Clipboard>().Text = txtUserId.Text);
        copy.Label!.Style = Styles.Button with { Size = 23 };
        txtAppVer = id.AddLabel("", Styles.Small with { Size = 18 }, Anchor.Right).At(Anchor.Right, -130, 0).Size(120, 40);

        var grid = this.AddGrid(178, 126, 12).Fill(new Margins(20, 78, 20, 0));
        // Eight tiles in four columns make two rows.
        grid.Columns = 4;
        grid.Align = Anchor.Top;
        Add("bell", "option_notice", static () => Web.ShowNews());
        Add("help", "option_service", static () => Web.Set(EWebViewURL.CsCenter));
        Add("chat", "option_cafe", static () => Web.Set(EWebViewURL.CommunityCafe));
        Add("calendar", "option_attendance", GoToAttendance);
        Add("gift", "option_coupon", () => couponPanel.Show());
        btnGoogleAccountLink = Add("user", "option_link", LinkAccount);
        Add("exit", "option_logout", AskToLogOut);
        btnAccountDelete = Add("cross", "option_delete", () => accountDelete.Set());

        // The dialogs are added to the window so that they fill all of it, not just the tab's
        // area. This needs a UIMainOption above this part when Build runs.
        var root = Object.GetAbove<UIMainOption>()!;
        couponPanel = root.AddPart(new OptionCoupon()).Fill().Hidden();
        // Logout runs here only after the server has accepted the deletion and the player has
        // closed the message.
        accountDelete = root.AddPart(new OptionAccountDelete { onAccountDeleted = Logout }).Fill().Hidden();

        Button Add(string sign, string text, Action action)
        {
            var tile = grid.AddButton("panel_card", " ", Styles.Heading with { Size = 21 }).OnTap(action);
            tile.AddImage("button_round").Untouchable().At(Anchor.Top, 0, -12).Size(60, 60).AddImage("icon_" + sign).Untouchable().At(0, 2).Size(34, 34);
            tile.Label!.Along(Edge.Bottom, 46, new Margins(10, 0, 10, 6)).Say(text).MinSize = 12;
            return tile;
        }
    }

    private void UpdateAccountInfoUI()
    {
        var account = PlayerInfo.Instance.userAccountInfo;
        txtUserId.Text = account.morvekMpId.Length > 0 ? account.morvekMpId : "-";
        // The other account may already have a dancer of its own.
        btnGoogleAccountLink.IsInteractable = !account.isLinkedGoogle && !World.Single<AccountStore>().HasDancer(AuthTarget.Google);
        // The text follows the link alone: if Google already has a dancer but this account isn't
        // linked, the tile is disabled yet still reads option_link.
        btnGoogleAccountLink.Label!.Say(account.isLinkedGoogle ? "option_linked" : "option_link");
    }

    private void GoToAttendance()
    {
        // Attendance belongs to the menu. Without a menu canvas the player gets a notice and the
        // settings stay open.
        if (CanvasMain.instance is not { } menu)
        {
            MenuGate.Notice("SYS_NOTICE_USING_ONLY_MAIN_MENU");
            return;
        }
        close();
        menu.ShowAttendance();
    }

    private void LinkAccount() => UserAuth.instance.SigninAndLinkAccount(AuthTarget.Google, static _ => { }, (code, _) =>
    {
        // On any code but 0 the account data and the tile stay as they were.
        if (code != 0) return;
        // Set here so that Refresh shows the link at once, even before the server's account data
        // arrives.
        PlayerInfo.Instance.userAccountInfo.isLinkedGoogle = true;
        Refresh();
        CommonUIInstance.instance.popup.SetPopup($"{LanguageDataTable.GetSystemLanguage("SYS_POPUP_ACCOUNT_LINKED")}\n{DataFolder.Path}");
    });

    private void AskToLogOut()
    {
        var popup = CommonUIInstance.instance.popup;
        // Asks first only while a puzzle is at stake. Logout is then the callback of CloseWindow,
        // so the question is gone before the settings close and the launcher returns.
        if (!PuzzleManager.IsAtStake) Logout();
        else popup.SetChoice(LanguageDataTable.GetUILanguage("puzzle_over_leave_ask"), ("puzzle_over_stay", null), ("option_logout", () => popup.CloseWindow(Logout)));
    }

    /// <summary>The settings close first, as they tell the server what has changed.</summary>
    private void Logout()
    {
        close();
        UserAuth.instance.Signout(null, false);
        GameMasterInstance.ReturnToLauncher();
    }
}
