/*
 * Walks through the shelves of the item shop and the windows that sell from them. Build sets up
 * the player, prices and adverts, and Sell fills the shop data, all before the main scene opens.
 * The steps then switch shelves on the one screen, change the product lists in place, and call the
 * buying windows directly.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The item shop with full, empty and endless shelves, and the windows that sell there.</summary>
public sealed class ItemShopScene : TestScene
{
    private static SItemShop Shop => ContentInfo.Instance.itemShop;

    /// <summary>
    /// Searched for at each use, so it fails until the menu has opened the shop.
    /// </summary>
    private static ItemShopMain Screen => World.Current.Scenes.Find("ItemShop")!.GetBelow<ItemShopMain>()!;

    public override void Build()
    {
        var player = PlayerInfo.Instance;
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3 });
        Possessions.Instance.Take(new SMonetary { d = 12500, t = 64, rsc = 320 });
        GamePriceInfo.SetPriceInfo(EPresentType.BLACK_MARKET_INIT, 0, EPresentType.RUBY, 5);
        GamePriceInfo.SetPriceInfo(EPresentType.NICK_NAME_CHANGE, 0, EPresentType.RUBY, 50);
        GamePriceInfo.SetPriceInfo(EPresentType.SKIN_COLOR_CHANGE, 0, EPresentType.RUBY, 30);
        // The state has to be in place before Init.
        AdsManager.instance.advState = [new SAdvState((int)EAdsKey.FREE_BLACK_MARKET_RESET, 0)];
        AdsManager.instance.Init();
        Sell();
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        _ = CommonUIInstance.instance;
        var scenes = World.Current.Scenes;
        GameScenes.Define(scenes);
        scenes.Open("02.Main");
        Step("the menu", static () => { });
        Step("leads here", static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.ITEM_SHOP));
        Step("packages", static () =>
        {
            // The player only counts as signed in from now on, since from here no screen sends requests to the server any more.
            ANetManager.Instance.playerSession.token = "token";
            Screen.Refresh();
        });
        Step("a package", static () => CommonUIInstance.instance.inApp.Set(InAppDataTable.GetInAppInfo(9), null));
        Step("and a chain", static () => CommonUIInstance.instance.inApp.Set(InAppDataTable.GetInAppInfo(3), null));
        Step("put away", static () => CommonUIInstance.instance.inApp.OnExit());
        // 8 is the number of products that Sell puts on this shelf; both must change together.
        Step("the black market", static () => Screen.Set(EItemShopType.BlackMarket), static () => Shop.blackMarketItemCount == 8);
        // The preview is a callback that must be set by then. The garment is the first product of
        // the black market.
        Step("a garment is tried on", static () => Shop.partsPreview!(20300201));
        Step("with others", static () => { });
        Step("and left", static () => EscapeManager.instance.EscapePop());
        Step("what coins buy", static () => Screen.Set(EItemShopType.RankoinShop));
        Step("a dance is shown", static () => Shop.partsPreview!(34100012));
        Step("to its end", static () => { });
        Step("and left", static () => EscapeManager.instance.EscapePop());
        // Sell leaves seven products, so the loop adds 92, up to 99. For i = 10 the price is
        // 10000. The list is changed in place, so the screen has to be told by Refil.
        Step("endless shelves", static () =>
        {
            for (var i = Shop.rankoinShopItemCount; i < 99; i++) Shop.rankoinShopProduct.Add(new SRankoinShopProduct(i, 0, 1000 * i, 1 + i % 3, 100 * i));
            Screen.Refil();
        });
        Step("empty ones", static () =>
        {
            Shop.rankoinShopProduct.Clear();
            Screen.Refil();
        });
        Step("services", static () => Screen.Set(EItemShopType.ItemShop));
        Step("another name", static () => Screen.ItemBuyPopup(EPresentType.NICK_NAME_CHANGE));
        Step("and left", static () => EscapeManager.instance.EscapePop());
        Step("another skin", static () => Screen.ItemBuyPopup(EPresentType.SKIN_COLOR_CHANGE));
        Step("and left", static () => EscapeManager.instance.EscapePop());
        // Hands over the bought things directly, without a purchase, to get to the box that opens.
        Step("a box of chance", static () => Screen.PackageProductBuy(9, [new SObtain(11, 70300201)]));
        Step("bursts", static () => { });
        Step("open", static () => { }, static () => CommonUIInstance.instance.obtainWindow.Object.IsShown);
    }

    /// <summary>Fills the shop as a server's answers would, with things in every possible state.</summary>
    private static void Sell()
    {
        // The same moment goes to the network manager and into the end times below, so that the
        // time left comes out as planned.
        var now = GameConfiguration.GetCurrTimeStamp();
        ANetManager.Instance.RefreshUnixTimeStemp(now);
        // 3725 seconds leave one hour, two minutes and five seconds.
        Shop.blackMarket = new SBlackMarket { toTs = now + 3725, paid = 3, paidResetTs = (int)now + 9999 };
        Shop.blackMarketProduct =
        [
            new(1, 1, 3000, 10, 20300201, 0), new(2, 2, 60, 10, 20400201, 0), new(3, 2, 10, 1, 5000, 1), new(4, 1, 800, 12, 20, 0),
            new(5, 7, 400, 11, 70300201, 0), new(6, 2, 900, 101, 3, 0), new(7, 1, 1200, 6, 2, 0), new(8, 2, 6, 3, 5, 0),
        ];
        Shop.rankoinShopProduct =
        [
            new(1, 0, 250, 16, 34100009), new(2, 0, 450, 16, 34000003), new(3, 0, 700, 16, 34100012), new(4, 0, 200, 2, 20), new(5, 0, 120, 100, 3), new(6, 0, 50, 12, 100),
            new(7, 0, 9000, 10, 20500201),
        ];
        // One product for each row of the table. Package 5 ends in 108,000 seconds, which is 30
        // hours, and package 8 in 500,000, which is nearly six days; the others carry -1 in place
        // of an end. Only packages 5 and 1 take their last number from cond2.
        ContentInfo.Instance.inApp.inAppProducts =
        [
            .. InAppDataTable.instance.tableInAppInfo.Select((row, i) => new SInAppProduct(
                row.packageId, row.packageId is 5 or 8 or 1 ? 0 : 1, row.packageId == 5 ? now + 108_000 : row.packageId == 8 ? now + 500_000 : -1, row.packageId is 5 or 1 ? row.cond2 : 0)),
        ];
    }
}
