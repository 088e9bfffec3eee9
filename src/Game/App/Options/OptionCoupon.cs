/*
 * Asks for a coupon number and sends it to the server. Show empties the field and opens the
 * dialog; the button and the field's submit both lead to Redeem.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.App;

/// <summary>Redeems a coupon's number. The rewards come by mail.</summary>
public sealed class OptionCoupon : Dialog
{
    private TextField iptCoupon = null!;

    public void Show()
    {
        iptCoupon.Text = "";
        Open();
        iptCoupon.Focus();
    }

    public void Redeem()
    {
        var number = iptCoupon.Text.Trim();
        // A number of nothing but spaces is trimmed to length 0, and the dialog stays open.
        if (number.Length == 0) return;
        // The request goes out from the callback of Close, so its answer comes when the dialog no
        // longer covers the popup.
        Close(() => ANetManager.InputCoupon(number, static isGood =>
        {
            if (!isGood) return;
            FrontPage.MailCame();
            CommonUIInstance.instance.popup.SetPopup(InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_SYS_POPUP_COUPON_REWARD"));
        }));
    }

    protected override void Build()
    {
        var frame = AddFrame("option_coupon", 600, 320).OnClose(Close);
        var buttons = frame.AddButtonRow();
        iptCoupon = frame.Content.AddTextField(LanguageDataTable.GetUILanguage("option_coupon_hint"), Styles.Body).Size(460, 68).OnSubmit(_ => Redeem());
        buttons.AddPrimary("UI_CONFIRM").OnTap(Redeem);
    }
}
