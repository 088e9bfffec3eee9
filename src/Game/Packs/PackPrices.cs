using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>The price of packs: their own tickets while there are enough of them, else den or rubies.</summary>
public static class PackPrices
{
    public static (EPresentType Currency, int Price) Of(EPresentType pack, int count) => pack switch
    {
        not EPresentType.STYLE_PACK when PlayerInfo.Instance.monetary.BalanceOf(pack) >= count => (pack, count),
        EPresentType.SUPPORT_PACK or EPresentType.STYLE_PACK => GamePriceInfo.GetPriceInfo(pack, count),
        _ => ContentInfo.Instance.supportPack.GetEventPackCurrencyPrice(pack, count),
    };

    /// <summary>Says which money is missing.</summary>
    public static string ShortageOf(EPresentType currency) =>
        LanguageDataTable.GetSystemLanguage(currency == EPresentType.RUBY ? "SYS_POPUP_SUPPORT_PACK_RUBY_RUN_SHORT" : "SYS_POPUP_SUPPORT_PACK_MONETARY_RUN_SHORT");

    public static bool CanPay((EPresentType Currency, int Price) cost) => PlayerInfo.Instance.monetary.BalanceOf(cost.Currency) >= cost.Price;
}
