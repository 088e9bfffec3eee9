/*
 * Keeps prices in the LocalStore under two keys for each pair of kind and quantity, one for the
 * currency and one for the amount. SetPriceInfo writes both and the getters read them one by one,
 * so a price is found only for the exact quantity it was set for.
 */
using System.Globalization;

namespace GameLib;

/// <summary>What things cost, by kind and quantity, as the server last told. What has no price reads as zero.</summary>
public static class GamePriceInfo
{
    private const string CurrencyKey = "price_currency_{0}_{1}", PriceKey = "price_price_{0}_{1}";

    private static LocalStore Store => World.Current.Single<LocalStore>();

    public static void SetPriceInfo(EPresentType type, int qty, EPresentType currency, int price)
    {
        Store.Set(KeyOf(CurrencyKey, type, qty), (int)currency);
        Store.Set(KeyOf(PriceKey, type, qty), price);
    }

    public static EPresentType GetCurrency(EPresentType type, int qty) => (EPresentType)Store.GetInt(KeyOf(CurrencyKey, type, qty));

    public static int GetPriceToInt(EPresentType type, int qty) => Store.GetInt(KeyOf(PriceKey, type, qty));

    /// <summary>
    /// The invariant culture keeps the separators the same whatever the system's language.
    /// </summary>
    public static string GetPriceToString(EPresentType type, int qty) =>
        GetPriceToInt(type, qty).ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);

    /// <summary>
    /// The kind goes in as its number, so renumbering EPresentType would detach stored prices: kind
    /// 3 and quantity 10 give "price_price_3_10".
    /// </summary>
    private static string KeyOf(string format, EPresentType type, int qty) => format.With((int)type, qty);
}
