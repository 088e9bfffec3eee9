/*
 * Sells a new nickname through a small window with a text field and a price button. OnEnter sets
 * the price and opens the window. A tap on the button and a submit in the text field both lead to
 * Change, which checks the text and asks for confirmation; only a confirmed question reaches Send,
 * which pays and then shows the popup that leads back to the launcher.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Sells a change of name. The game restarts with the new one.</summary>
public sealed class ItemShopNickChangePop : Dialog
{
    private const EPresentType Service = EPresentType.NICK_NAME_CHANGE;

    private TextField iptNickname = null!;
    private PriceButton btnChange = null!;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public void OnEnter()
    {
        btnChange.SetFor(Service, 0);
        btnChange.Button.IsInteractable = true;
        Open();
        iptNickname.Focus();
    }

    protected override void Build()
    {
        var frame = AddFrame("shop_change_nick", 640, 400).OnClose(Close);
        btnChange = frame.AddButtonRow().AddPriceButton().Size(240, 80).OnTap(Change);
        iptNickname = frame.Content.AddTextField(LanguageDataTable.GetUILanguage("shop_nick_hint"), Styles.Body).At(0, 18).Size(480, 72).OnSubmit(_ => Change());
        iptNickname.Limit = 8;
        frame.Content.AddLabel("", Styles.Small with { Size = 20 }).Along(Edge.Bottom, 30, new Margins(0, 0, 0, 10)).Say("shop_nick_note");
    }

    private void Change()
    {
        // Trimmed first, so that spaces at the ends neither reach the filter nor make the current
        // name look like a new one.
        var nickname = iptNickname.Text.Trim();
        if (!GameDataTable.TryNicknameFilter(nickname)) return;
        if (nickname == PlayerInfo.Instance.avatar.GetNickname())
        {
            Popup.SetPopup(LanguageDataTable.GetUILanguage("shop_nick_same"));
            return;
        }
        // Read once and captured, so that the amount in the question is also the one Send passes
        // on.
        var cost = btnChange.Cost;
        Popup.SetPopupInAppBuy(LanguageDataTable.GetUILanguage("shop_nick_new").With(nickname), cost.Kind, cost.giftValue, () => Send(nickname, cost), null);
    }

    private static void Send(string nickname, SObtain cost)
    {
        // The answer is only yes or no, so yes becomes an empty list, a purchase that brings no
        // goods, and no becomes null.
        Purchase.Pay(done => ANetManager.NicknameChange(nickname, cost.giftValue, isChanged => done(isChanged ? [] : null)), cost, receipt =>
        {
            if (receipt == null) return;
            Popup.SetPopup(
                LanguageDataTable.GetSystemLanguage("SYS_POPUP_NICK_NAME_CHANGED").With(nickname),
                static () => GameMasterInstance.ReturnToLauncher());
        });
    }
}
