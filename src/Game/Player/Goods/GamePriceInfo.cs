using System.Text.Json;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;
using R3;

namespace GameLib.Player;

/// <summary>Prices by kind and quantity, and the clothes on sale, as the server last told.</summary>
public static class GamePriceInfo
{
    public const string PRICE_VER_DATA_KEY = "price_ver_data_key";

    private const string CurrencyKey = "price_currency", PriceKey = "price_price";
    private const int Sale = 3, NoTag = 99;

    private sealed class News
    {
        public Subject<Unit> Renewed { get; } = new();
    }

    private static readonly SSaleTagInfo defaultSaleTagInfo_ = new() { tag = NoTag };

    private static LocalStore Store => World.Current.Single<LocalStore>();

    /// <summary>Fires when prices have changed. Windows that show one follow it, so that nobody agrees to an old price.</summary>
    public static Observable<Unit> Renewed => World.Current.Single<News>().Renewed;

    /// <summary>Fetches prices and sale tags if the server has newer ones, or if none are stored for this player.</summary>
    /// <param name="version">The version of the server's prices.</param>
    /// <param name="then">Runs in any case, even after an error.</param>
    public static void Renew(string version, Action? then = null)
    {
        if (Store.GetText(PRICE_VER_DATA_KEY) == version && Store.GetText(TagVersionKey) == version)
        {
            then?.Invoke();
            return;
        }
        ANetManager.GetPriceInfo(answer =>
        {
            if (answer != null)
            {
                Store.Set(PRICE_VER_DATA_KEY, version);
                Store.Set(TagVersionKey, version);
                Take(answer);
            }
            then?.Invoke();
        });
    }

    /// <summary>Fetches the prices again, after the server has refused an outdated one.</summary>
    public static void Renew() => ANetManager.GetPriceInfo(static answer =>
    {
        if (answer != null) Take(answer);
    });

    private static void Take(FNetProtocol.GetPriceInfo.Ack answer)
    {
        answer.price.ForEach(SetPriceInfo);
        ClearSaleTagInfo();
        answer.clothSaleTags.ForEach(SetSaleTagInfo);
        World.Current.Single<News>().Renewed.OnNext(Unit.Default);
    }

    public static void SetPriceInfo(SPriceInfo row) => SetPriceInfo(
        (EPresentType)row.id, row.qty, (EPresentType)row.currency, row.price);

    public static void SetPriceInfo(EPresentType type, int qty, EPresentType currency, int price)
    {
        Store.Set(KeyOf(CurrencyKey, type, qty), (int)currency);
        Store.Set(KeyOf(PriceKey, type, qty), price);
    }

    public static EPresentType GetCurrency(EPresentType type, int qty) => (EPresentType)Store.GetInt(KeyOf(CurrencyKey, type, qty));

    /// <summary>0 for what has no price.</summary>
    public static int GetPriceToInt(EPresentType type, int qty) => Store.GetInt(KeyOf(PriceKey, type, qty));

    public static string GetPriceToString(EPresentType type, int qty) =>
        "{0}".With(GetPriceToInt(type, qty));

    public static (EPresentType Currency, int Price) GetPriceInfo(EPresentType type, int qty) => (GetCurrency(type, qty), GetPriceToInt(type, qty));

    /// <summary>The price of a quantity, in its currency.</summary>
    public static SObtain CostOf(EPresentType type, int qty) => new(GetCurrency(type, qty), GetPriceToInt(type, qty));

    /// <summary>The price of a part, less its discount.</summary>
    /// <param name="currency">Rubies; anything else means vouchers.</param>
    /// <param name="buyType">Whether the part is bought for good or rented for some days, or only its blueprint is bought.</param>
    /// <param name="partsId">The part.</param>
    public static int GetClothItemPrice(EPresentType currency, EPresentType buyType, int partsId)
    {
        var part = AvatarDataTable.GetAvatarParts(partsId);
        return ClothPrice.Of(currency == EPresentType.RUBY ? part.price_ruby : part.price_ticket, buyType, GetSaleTagInfo(partsId).sale);
    }

    public static void ClearSaleTagInfo()
    {
        foreach (var part in AvatarDataTable.instance.tableAvatar) Store.Delete(KeyOf(part.partsID));
    }

    public static void SetSaleTagInfo(SSaleTagInfo info)
    {
        // Above 100 % it would make the price negative.
        info.sale = Math.Clamp(info.sale, 0, 100);
        if (info.tag == 0) info.tag = info.sale != 0 ? Sale : NoTag;
        Store.Set(KeyOf(info.clothId), JsonSerializer.Serialize(info, WireJson.Options));
    }

    /// <summary>The discount and the tag of a part. The tag is 99 if there is none.</summary>
    public static SSaleTagInfo GetSaleTagInfo(int clothId)
    {
        if (Store.GetText(KeyOf(clothId)) is not { Length: > 0 } text) return defaultSaleTagInfo_;
        try
        {
            return JsonSerializer.Deserialize<SSaleTagInfo>(text, WireJson.Options);
        }
        catch (JsonException)
        {
            return defaultSaleTagInfo_;
        }
    }

    /// <summary>The key for the version of the sale tags, which are stored for each player. Prices are shared by all players of this machine.</summary>
    private static string TagVersionKey => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.SaleTagInfo);

    private static string KeyOf(string what, EPresentType type, int qty) => $"{what}_{(int)type}_{qty}";

    private static string KeyOf(int clothId) => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.SaleTagInfo, clothId);
}
