using System.Globalization;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Asks for confirmation and buys clothes, one part or several.</summary>
internal static class ClothPurchase
{
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public static string NameOf(int id) => LanguageDataTable.GetObjectLanguage(id.ToString(CultureInfo.InvariantCulture));

    /// <param name="clothes">The parts.</param>
    /// <param name="currency">Rubies or vouchers.</param>
    /// <param name="term">For good, for some days, or the blueprints alone.</param>
    /// <param name="then">Gets whether the clothes were bought.</param>
    public static void Ask(List<int> clothes, EPresentType currency, EPresentType term, Action<bool> then)
    {
        var price = clothes.Sum(id => SAvatarShop.GetClothItemPrice(currency, term, id));
        var name = clothes.Count == 1
            ? NameOf(clothes[0])
            : LanguageDataTable.GetSystemLanguage("SYS_TEXT_SHOPPING_BASKET_CLOTH_MULTI").With(NameOf(clothes[0]), clothes.Count - 1);
        var kind = term switch
        {
            EPresentType.BLUE_PRINT => " " + LanguageDataTable.GetSystemLanguage("SYS_TEXT_DESIGN"),
            EPresentType.PARTS_30DAY => " " + LanguageDataTable.GetSystemLanguage("SYS_TEXT_DAYS_TIME").With(30),
            EPresentType.PARTS_7DAY => " " + LanguageDataTable.GetSystemLanguage("SYS_TEXT_DAYS_TIME").With(7),
            _ => "",
        };
        Ui.popup.SetPopupInAppBuy(name + kind, currency, price, () => Buy(clothes, new SObtain(currency, price), term, kind.TrimStart(), then), null);
    }

    /// <param name="what">The text for what the pictures don't show: that they are blueprints, or for how long the clothes are the player's.</param>
    private static void Buy(List<int> clothes, SObtain cost, EPresentType term, string what, Action<bool> then) => Purchase.Pay(
        done => ANetManager.BuyParts(cost.Kind, cost.giftValue, term, clothes, (_, bought) => done(bought)), cost, receipt =>
        {
            if (receipt == null)
            {
                then(false);
                return;
            }
            then(true);
            // The blueprint that comes with a part isn't shown as a reward.
            RewardShow.ShowBought(term == EPresentType.PARTS ? new Receipt(receipt.Received.FindAll(static gain => gain.Kind != EPresentType.BLUE_PRINT)) : receipt, name: what);
        });
}
