using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The goods of the black market, the ranking coin shop and the service page.</summary>
public sealed class SItemShop
{
    private readonly EPresentType[] itemShopProduct = [EPresentType.NICK_NAME_CHANGE, EPresentType.SKIN_COLOR_CHANGE];

    /// <summary>The screen on which the player is being asked about the goods; null while there is no question.</summary>
    private Stay? asked;

    /// <summary>The version of the ranking shop that is known.</summary>
    public int rankoinShopCheck { get; set; }

    public EItemShopType itemShopType { get; set; }

    public SBlackMarket blackMarket { get; set; }

    public List<SBlackMarketProduct> blackMarketProduct { get; set; } = [];

    public List<SRankoinShopProduct> rankoinShopProduct { get; set; } = [];

    // Set by the open window to be told of changes.
    public Action? scrollRefresh { get; set; }

    public Action<EPresentType>? itemBuyPopup { get; set; }

    public Action<int>? partsPreview { get; set; }

    public int blackMarketItemCount => blackMarketProduct.Count;

    public int rankoinShopItemCount => rankoinShopProduct.Count;

    public int itemShopItemCount => itemShopProduct.Length;

    /// <summary>Whether the price for refreshing the black market is back at its first step, and the player hasn't seen it yet.</summary>
    public bool isRefreshCountRefresh => Now > Math.Max(blackMarket.paidResetTs, Store.GetInt(SeenKey));

    private static LocalStore Store => World.Current.Single<LocalStore>();

    /// <summary>The key of the time until which the player has seen the black market.</summary>
    private static string SeenKey => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.BlackMarketSeen);

    private static long Now => ANetManager.Instance.unixTimeStamp;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public EPresentType GetItemShopProduct(int _idx) => itemShopProduct[_idx];

    public void Initialized()
    {
        blackMarket = default;
        rankoinShopCheck = 0;
        itemShopType = EItemShopType.BlackMarket;
        (blackMarketProduct, rankoinShopProduct) = ([], []);
    }

    /// <summary>Fetches the black market when its list has expired. The callback runs in any case.</summary>
    public void RequestBlackMarketList(Action? _callback)
    {
        if (blackMarket.toTs >= Now) _callback?.Invoke();
        else ResetRefreshCount(_callback);
    }

    /// <summary>Fetches the black market even if its list is still valid.</summary>
    public void ResetRefreshCount(Action? _callback) => ANetManager.GetBlackMarketList(answer =>
    {
        if (answer != null) Take(answer.bmk, answer.products);
        _callback?.Invoke();
    });

    /// <summary>Requests another list: 0 pays for it, 1 uses a watched advert. The callback runs only on success.</summary>
    public void RequestResetBlackMarketList(int _adv, Action? _callback)
    {
        var cost = GamePriceInfo.CostOf(EPresentType.BLACK_MARKET_INIT, 0);
        ANetManager.ResetBlackMarket(_adv, cost.giftValue, answer =>
        {
            if (answer == null) return;
            // Booked only if the server has counted a payment. The time of the reset is compared, too, since the count starts anew each day.
            if (_adv == 0 && (answer.bmk.paid, answer.bmk.paidResetTs) != (blackMarket.paid, blackMarket.paidResetTs)) Possessions.Instance.Book(Receipt.Of(cost));
            Take(answer.bmk, answer.products);
            _callback?.Invoke();
        });
    }

    /// <summary>Fetches the ranking coin shop when the server has another version. The callback runs in any case.</summary>
    public void RenewRankoinShop(int version, Action callback)
    {
        if (rankoinShopCheck == version)
        {
            callback();
            return;
        }
        ANetManager.GetRankoinShopList(answer =>
        {
            if (answer != null)
            {
                Take(answer.products);
                rankoinShopCheck = version;
            }
            callback();
        });
    }

    public void RequestRankoinShopList(Action? _callback) => ANetManager.GetRankoinShopList(answer =>
    {
        if (answer != null) Take(answer.products);
        _callback?.Invoke();
    });

    /// <summary>Asks for confirmation before buying from the open page. The question closes if the list is renewed meanwhile.</summary>
    public void AskToBuy(string _name, SObtain _cost, int _num)
    {
        asked = Ways.instance.Here;
        Popup.SetPopupInAppBuy(_name, _cost.Kind, _cost.giftValue, () => Decide(() => BuyItem(_num)), () => Decide(static () => { }));
    }

    /// <summary>Asks for confirmation before replacing all goods of the black market. The question closes if the list is renewed meanwhile.</summary>
    /// <param name="_question">The question.</param>
    /// <param name="_yes">Replaces the goods.</param>
    /// <param name="_cost">What it costs; null when an advert pays.</param>
    public void AskToReplace(string _question, Action _yes, SObtain? _cost = null)
    {
        asked = Ways.instance.Here;
        if (_cost is { } cost) Popup.SetPopup(_question, Yes, No, cost);
        else Popup.SetPopup(_question, Yes, No);

        void Yes() => Decide(() => Popup.CloseWindow(_yes));

        void No() => Decide(Popup.CloseWindow);
    }

    /// <summary>
    /// Buys from the open page. The number is the entry's index, its number or the server's code of its kind, depending on the page.
    /// </summary>
    public void BuyItem(int _num)
    {
        switch (itemShopType)
        {
            case EItemShopType.BlackMarket: BuyBlackMarketItem(_num); break;
            case EItemShopType.RankoinShop: BuyRankoinShopItem(_num); break;
            case EItemShopType.ItemShop: itemBuyPopup?.Invoke((EPresentType)_num); break;
        }
    }

    public void BuyBlackMarketItem(int _slot)
    {
        var at = blackMarketProduct.FindIndex(product => product.slot == _slot);
        if (at < 0) return;
        var (product, until) = (blackMarketProduct[at], blackMarket.toTs);
        Purchase.Run(done => ANetManager.BuyBlackMarketItem(_slot, until, bought =>
        {
            if (bought != null && blackMarketProduct.IndexOf(product) is >= 0 and var sold) blackMarketProduct[sold] = product with { sold = 1 };
            done(bought);
            scrollRefresh?.Invoke();
        }), new SObtain((EPresentType)product.currency, product.price), refused: () => ResetRefreshCount(() => scrollRefresh?.Invoke()));
    }

    public void BuyRankoinShopItem(int _prod_no)
    {
        var product = rankoinShopProduct.Find(product => product.rscProdNo == _prod_no);
        Purchase.Run(
            done => ANetManager.BuyRankoinShopItem(_prod_no, product.toTs, done), new SObtain(EPresentType.RANKOIN, product.price),
            () => scrollRefresh?.Invoke(), () => RequestRankoinShopList(() => scrollRefresh?.Invoke()));
    }

    private void Take(SBlackMarket state, List<SBlackMarketProduct> products)
    {
        (blackMarket, blackMarketProduct) = (state, products);
        Store.Set(SeenKey, state.paidResetTs);
        ShowNew();
    }

    private void Take(List<SRankoinShopProduct> products)
    {
        rankoinShopProduct = products;
        ShowNew();
    }

    private void Decide(Action decision)
    {
        asked = null;
        decision();
    }

    /// <summary>Shows the new goods, and closes a question about the old ones, so that nobody buys anything but what they see.</summary>
    private void ShowNew()
    {
        scrollRefresh?.Invoke();
        if (asked is not { IsOver: false }) return;
        asked = null;
        Popup.ForceExit();
    }
}
