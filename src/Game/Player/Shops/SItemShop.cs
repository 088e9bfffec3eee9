namespace GameLib;

/// <summary>The black market, the ranking shop and the things that are always for sale.</summary>
public sealed class SItemShop
{
    public enum EItemShopType
    {
        BlackMarket,
        RankoinShop,
        ItemShop,
        PackageShop,
    }

    private readonly EPresentType[] itemShopProduct = [EPresentType.NICK_NAME_CHANGE, EPresentType.SKIN_COLOR_CHANGE];

    /// <summary>The version of the ranking shop that is known.</summary>
    public int rankoinShopCheck { get; set; }

    public EItemShopType itemShopType { get; set; }

    public SBlackMarket blackMarket { get; set; }

    public List<SBlackMarketProduct> blackMarketProduct { get; set; } = [];

    public List<SRankoinShopProduct> rankoinShopProduct { get; set; } = [];

    // The open window is told through these.
    public Action? scrollRefresh { get; set; }

    public Action<EPresentType>? itemBuyPopup { get; set; }

    public Action<int>? partsPreview { get; set; }

    public int blackMarketItemCount => blackMarketProduct.Count;

    public int rankoinShopItemCount => rankoinShopProduct.Count;

    public int itemShopItemCount => itemShopProduct.Length;

    /// <summary>Whether new lists cost what they did at first.</summary>
    public bool isRefreshCountRefresh => Now > blackMarket.paidResetTs;

    private static long Now => ANetManager.Instance.unixTimeStamp;

    private static SMonetary Money => PlayerInfo.Instance.monetary;

    public EPresentType GetItemShopProduct(int _idx) => itemShopProduct[_idx];

    public void Initialized()
    {
        (blackMarket, rankoinShopCheck, itemShopType) = (default, 0, EItemShopType.BlackMarket);
        (blackMarketProduct, rankoinShopProduct) = ([], []);
    }

    /// <summary>Fetches the black market when its list has run out. The callback runs whatever comes of it.</summary>
    public void RequestBlackMarketList(Action? _callback)
    {
        if (blackMarket.toTs >= Now) _callback?.Invoke();
        else ResetRefreshCount(_callback);
    }

    /// <summary>Fetches the black market in any case.</summary>
    public void ResetRefreshCount(Action? _callback) => ANetManager.GetBlackMarketList(answer =>
    {
        if (answer != null) (blackMarket, blackMarketProduct) = (answer.bmk, answer.products);
        _callback?.Invoke();
    });

    /// <summary>Asks for another list, paid for or with 1 for a film that was watched. The callback runs when it is there.</summary>
    public void RequestResetBlackMarketList(int _adv, Action? _callback) => ANetManager.ResetBlackMarket(_adv, answer =>
    {
        if (answer == null) return;
        if (_adv == 0 && answer.bmk.paid != blackMarket.paid) Money.UseMonetaryFromCount(EPresentType.BLACK_MARKET_INIT, 0);
        (blackMarket, blackMarketProduct) = (answer.bmk, answer.products);
        _callback?.Invoke();
    });

    /// <summary>Fetches the ranking shop when the server has another version. The callback runs whatever comes of it.</summary>
    public void RefreshRankoinShop(int _version, Action _callback)
    {
        if (rankoinShopCheck == _version)
        {
            _callback();
            return;
        }
        ANetManager.GetRankoinShopList(answer =>
        {
            if (answer != null) (rankoinShopProduct, rankoinShopCheck) = (answer.products, _version);
            _callback();
        });
    }

    public void RequestRankoinShopList(Action? _callback) => ANetManager.GetRankoinShopList(answer =>
    {
        if (answer != null) rankoinShopProduct = answer.products;
        _callback?.Invoke();
    });

    /// <summary>Buys from the open page: by its place, its number or the server's code of its kind.</summary>
    public void BuyItem(int _num)
    {
        switch (itemShopType)
        {
            case EItemShopType.BlackMarket: BuyBlackMarketItem(_num); break;
            case EItemShopType.RankoinShop: BuyRankoinShopItem(_num); break;
            case EItemShopType.ItemShop: itemBuyPopup?.Invoke((EPresentType)_num); break;
        }
    }

    public void BuyBlackMarketItem(int _slot) => ANetManager.BuyBlackMarketItem(_slot, obtains =>
    {
        if (obtains == null)
        {
            RequestBlackMarketList(() => scrollRefresh?.Invoke());
            return;
        }
        var at = blackMarketProduct.FindIndex(product => product.slot == _slot);
        if (at >= 0)
        {
            var product = blackMarketProduct[at];
            blackMarketProduct[at] = product with { sold = 1 };
            var currency = (EPresentType)product.currency;
            if (currency is EPresentType.RANKOIN or EPresentType.RUBY or EPresentType.DEN) Money.UseMonetaryFromPrice(currency, product.price);
        }
        CommonUIInstance.instance.obtainWindow.SetObtain(obtains);
        scrollRefresh?.Invoke();
    });

    public void BuyRankoinShopItem(int _prod_no) => ANetManager.BuyRankoinShopItem(_prod_no, obtains =>
    {
        if (obtains == null)
        {
            RequestRankoinShopList(() => scrollRefresh?.Invoke());
            return;
        }
        Money.UseMonetaryFromPrice(EPresentType.RANKOIN, rankoinShopProduct.Find(product => product.rscProdNo == _prod_no).price);
        CommonUIInstance.instance.obtainWindow.SetObtain(obtains, () => scrollRefresh?.Invoke());
    });
}
