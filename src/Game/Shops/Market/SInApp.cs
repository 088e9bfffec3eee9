using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The packages on sale, grouped by where they are sold.</summary>
public sealed class SInApp
{
    private const int NotOffered = -1;

    private readonly int[] pamphletIds_ = [1, 2];

    /// <summary>The package whose window is open.</summary>
    public int currBuyPackageId { get; set; }

    /// <summary>The season's pass on sale; all zero without one.</summary>
    public SInAppProduct seasonPathPremium { get; private set; }

    public SInAppProduct[] rubyBuyProducts { get; private set; } = [];

    public List<SInAppProduct> inAppProducts { get; set; } = [];

    public SInAppProduct[] upgradeProducts { get; private set; } = [];

    /// <summary>Set by the open shop to be told of a purchase.</summary>
    public Action<int, List<SObtain>>? packageBuy { get; set; }

    /// <summary>Whether the leaflets are still to be shown in this visit.</summary>
    public bool isPamphletView { get; set; } = true;

    public int rubyProductCount => rubyBuyProducts.Length;

    public int itemShopProductCount => inAppProducts.Count;

    /// <summary>Today's date as a number of days.</summary>
    public static int Today => DateOnly.FromDateTime(World.Current.Clock.Machine.GetLocalNow().DateTime).DayNumber;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    public SInAppProduct GetRubyProducts(int _idx) => rubyBuyProducts[_idx];

    public SInAppProduct GetItemShopProducts(int _idx) => inAppProducts[_idx];

    public void Initialized()
    {
        seasonPathPremium = default;
        rubyBuyProducts = [];
        upgradeProducts = [];
        inAppProducts = [];
        packageBuy = null;
    }

    /// <summary>Shows the leaflets again. On a new day those hidden for a day return, too.</summary>
    public void SetInit()
    {
        isPamphletView = true;
        if (Store.GetInt(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.IAPToday)) != Today) SetNewDay();
    }

    public void SetNewDay() => HideLeaflets(false);

    /// <summary>Keeps the leaflets away until midnight, or brings them back.</summary>
    public void HideLeaflets(bool areHidden)
    {
        isPamphletView = !areHidden;
        Store.Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.IAPToday), Today);
        foreach (var id in pamphletIds_) Store.Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.IAPPamphletDontView, id), areHidden ? 1 : 0);
    }

    /// <summary>Fetches the packages on sale. The callback runs in any case.</summary>
    public void SetInAppProduct(Action? _callback) => ANetManager.GetInAppProducts(products =>
    {
        if (products != null)
        {
            Sort(products.FindAll(static product => InAppDataTable.GetInAppInfo(product.pid).priceValue != 0));
            ContentInfo.Instance.itemShop.scrollRefresh?.Invoke();
        }
        _callback?.Invoke();
    });

    /// <summary>A package on sale; all zero if it isn't there.</summary>
    public SInAppProduct GetInAppProduct(EInAppType _in_app_type, int _pack_id) => _in_app_type switch
    {
        EInAppType.SeasonPathPremium => seasonPathPremium,
        EInAppType.ItemShopPackage => inAppProducts.Find(product => product.pid == _pack_id),
        EInAppType.Upgradepackage => Array.Find(upgradeProducts, product => product.pid == _pack_id),
        EInAppType.BuyRuby => Array.Find(rubyBuyProducts, product => product.pid == _pack_id),
        _ => default,
    };

    public static bool IsProductFilter(EInAppType _in_app_type, SInAppInfo _in_app_info) => _in_app_type switch
    {
        EInAppType.SeasonPathPremium => _in_app_info.cond1 == PackageKind.SeasonPass,
        EInAppType.ItemShopPackage => _in_app_info.cond1 is not (PackageKind.Ruby or PackageKind.Upgrade or PackageKind.SeasonPass),
        EInAppType.Upgradepackage => _in_app_info.cond1 == PackageKind.Upgrade,
        EInAppType.BuyRuby => _in_app_info.cond1 == PackageKind.Ruby,
        _ => false,
    };

    /// <summary>Whether a sold-out package of a chain is hidden, because the next one takes its place.</summary>
    public static bool IsRelayFilterSoldOut(int _pack_id, int _state) =>
        _state == 0 && InAppDataTable.GetInAppInfo(_pack_id).cond1 == PackageKind.Relay && InAppDataTable.IsExistNextRelayPackage(_pack_id);

    public void InAppProductBuySuccess(int _pack_id, List<SObtain> _obtains)
    {
        // The player may have left the shop before the answer.
        if (packageBuy != null) packageBuy(_pack_id, _obtains);
        else RewardShow.ShowBought(new Receipt(_obtains), name: InAppDataTable.GetInAppName(_pack_id));
        SetInAppProduct(null);
    }

    /// <summary>Fetches the packages again when one has become available again.</summary>
    public void RefreshItemShopProductInfo(Action? _callback)
    {
        if (inAppProducts.Exists(static product => product.nextTs > 0 && product.nextTs <= ANetManager.Instance.unixTimeStamp)) SetInAppProduct(_callback);
        else _callback?.Invoke();
    }

    private void Sort(List<SInAppProduct> products)
    {
        seasonPathPremium = products.Find(static product => Is(product, EInAppType.SeasonPathPremium));
        var offered = products.FindAll(static product => product.state != NotOffered);
        rubyBuyProducts = [.. offered.Where(static product => Is(product, EInAppType.BuyRuby)).OrderBy(static product => product.pid)];
        upgradeProducts = [.. offered.Where(static product => Is(product, EInAppType.Upgradepackage))];
        inAppProducts = offered.FindAll(static product => Is(product, EInAppType.ItemShopPackage) && !IsRelayFilterSoldOut(product.pid, product.state));
    }

    private static bool Is(SInAppProduct product, EInAppType type) => IsProductFilter(type, InAppDataTable.GetInAppInfo(product.pid));
}
