using System.Globalization;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>Sells a part from wherever it is shown: for rubies in the shop's window, for vouchers at once and for good.</summary>
public sealed class WardrobePartsBuy : UiPart
{
    private EPresentType currency_;
    private int price_, partsId_;

    public PriceButton btnBuy { get; private set; } = null!;

    /// <summary>Opens the shop's window for a part, which offers it for some days, too. <c>Wiring</c> sets it.</summary>
    public static Action<int>? openShop { get; set; }

    /// <summary>Closes the window that shows the part, then runs the action.</summary>
    public required Action<Action?> Leave { get; init; }

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <param name="_avatar_parts">The part.</param>
    /// <param name="is_currency_ruby">Whether it costs rubies; else it costs vouchers.</param>
    /// <param name="_parts_id">Its number.</param>
    public void Set(SAvatarParts _avatar_parts, bool is_currency_ruby, int _parts_id)
    {
        (partsId_, currency_) = (_parts_id, is_currency_ruby ? EPresentType.RUBY : EPresentType.PARTS_EXCHANGE_VOUCHER);
        price_ = GamePriceInfo.GetClothItemPrice(currency_, EPresentType.PARTS, _avatar_parts.partsID);
        // Rubies lead to the shop's window, which offers it for a week, too.
        btnBuy.Set(currency_, price_, is_currency_ruby ? GamePriceInfo.GetClothItemPrice(currency_, EPresentType.PARTS_7DAY, _avatar_parts.partsID) : null);
    }

    public void Buy() => Purchase.Pay(done => ANetManager.BuyParts(currency_, price_, EPresentType.PARTS, [partsId_], (_, bought) => done(bought)), btnBuy.Cost, receipt =>
    {
        // The blueprint that comes with a part isn't shown as a reward.
        if (receipt != null) RewardShow.ShowBought(new Receipt(receipt.Received.FindAll(static obtain => obtain.Kind != EPresentType.BLUE_PRINT)), () => Leave(null));
    });

    protected override void Build()
    {
        btnBuy = this.Size(230, 80).AddPriceButton().Fill();
        btnBuy.OnTap(Choose);
        btnBuy.Term = LanguageDataTable.GetUILanguage("clothes_for_good");
    }

    private void Choose()
    {
        if (currency_ == EPresentType.RUBY) Leave(() => openShop?.Invoke(partsId_));
        else Ui.popup.SetPopupInAppBuy(LanguageDataTable.GetObjectLanguage(partsId_.ToString(CultureInfo.InvariantCulture)), currency_, price_, Buy, null);
    }
}
