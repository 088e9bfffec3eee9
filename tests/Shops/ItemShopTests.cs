/*
 * Plays the item shop as a player would, clicking its buttons while the game runs frame by frame
 * against a server from the fixture. Enter comes first in the tests that use the screen: it signs
 * up a player, fills the purse in the server's store, loads the player and the prices, and opens
 * the scene. After a click, Until lets the game run until the answer shows in the popup or in the
 * shop's data. CompareBalances then fetches the server's balance and holds it against what the
 * game had reckoned by itself. The player, the shop and the popup are shared objects, so what one
 * step leaves open or changed is met by the next.
 */
using GameLib.LocalServer;
using Page = GameLib.Menu.EItemShopType;

namespace GameLib.Tests;

/// <summary>The item shop against a real server: after each purchase both must know the same balance.</summary>
public sealed class ItemShopTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    /// <summary>
    /// These are the codes in the server's stock table, used both for the gift in Enter and for the
    /// SQL in Spend.
    /// </summary>
    private const int Den = 1, Ruby = 2, Rankoin = 7;

    /// <summary>
    /// Null until Enter has opened the scene.
    /// </summary>
    private ItemShopMain screen = null!;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static SMonetary Money => PlayerInfo.Instance.monetary;

    private static SItemShop Shop => ContentInfo.Instance.itemShop;

    [Fact]
    public void WhatIsBoughtIsPaidOnceAndLeavesTheShelf()
    {
        Enter("암시장단골");
        // These packages are a chain: when one is bought, the next is on sale.
        Buy(2);
        Assert.Equal((false, true), (IsOnSale(2), IsOnSale(3)));

        screen.Set(Page.BlackMarket);
        Until(static () => Shop.blackMarketItemCount == 8, "the black market is open");
        for (var i = 0; i < 8; i++)
        {
            // A for loop has one variable for all its rounds, so the lambda below gets a copy.
            var slot = i;
            if (Price(slot) is not { } price) continue;
            price.Button.Click();
            Answer(Ui.popup.btnDoubleOk);
            Until(() => Shop.blackMarketProduct[slot].sold == 1, "it is bought");
            Take();
            Assert.Null(Price(slot));
        }
        var goods = Shop.blackMarketProduct;
        Press("btnBlackMarketRefresh");
        Answer(Ui.popup.btnDoubleUseDenOk);
        // A different collection shows that the goods were replaced, even if some of them are the
        // same. The counter shows that this refresh was counted as paid.
        Until(() => Shop.blackMarketProduct != goods && Shop.blackMarket.paid == 1, "there are others");
        CompareBalances();

        // The goods were replaced as often as a day allows. After that, a film doesn't bring others either.
        Shop.blackMarket = Shop.blackMarket with { paid = 20 };
        // Only the game's copy says 20; the server has counted one. The panel's handler is called
        // directly, in place of a film.
        var dealer = screen.Object.GetBelow<BlackMarketPanel>()!;
        dealer.OnAdsTimerError();
        var labels = dealer.Object.AllBelow<Label>();
        Assert.DoesNotContain(labels, static label => label.Object.IsVisible && label.Text == LanguageDataTable.GetUILanguage("shop_refresh_later"));

        // After a new start of the game, nothing points there until the next day.
        Assert.False(new SItemShop().isRefreshCountRefresh);
        // One second past the reset is the next day. A newly made SItemShop stands for a new
        // start, so its answer can't come from fields of the old one.
        ANetManager.Instance.RefreshUnixTimeStemp(Shop.blackMarket.paidResetTs + 1);
        Assert.True(new SItemShop().isRefreshCountRefresh);
    }

    [Fact]
    public void WhoCannotPayKeepsTheButton()
    {
        Enter("빈지갑댄서", gift: 0);
        // A gift of 0 only leaves out the extra money. Spend also removes whatever a new player
        // starts with.
        Spend();
        screen.Set(Page.RankoinShop);
        Shop.RenewRankoinShop(-1, static () => { });
        Until(static () => Shop.rankoinShopItemCount > 0, "the shop is open");
        screen.Refil();
        var goods = Shop.rankoinShopProduct;
        Price(0)!.Button.Click();
        // Two popups follow each other: the question, then the notice with a single button. Only
        // then are the goods fetched again.
        Answer(Ui.popup.btnDoubleOk);
        Answer(Ui.popup.btnSingleOk);
        Until(() => Shop.rankoinShopProduct != goods, "the goods as they are now");
        // The second click is the point of the test: the button must still ask after a failed
        // purchase. Cancelling keeps the balance as it was.
        Price(0)!.Button.Click();
        Answer(Ui.popup.btnDoubleCancel);
        CompareBalances();
    }

    /// <summary>The goods change while they are looked at.</summary>
    [Fact]
    public void NobodyBuysOrReplacesWhatTheyDoNotSee()
    {
        Enter("눈앞의것");
        var offers = ContentInfo.Instance.inApp;
        // The page opens without packages and isn't refilled by hand, so the list must follow the
        // answer on its own.
        offers.inAppProducts = [];
        screen.Set(Page.PackageShop);
        offers.SetInAppProduct(null);
        Until(() => screen.Object.GetBelow<ListView<ItemMarket>>()!.Count > 0, "the packages of today");

        screen.Set(Page.RankoinShop);
        Shop.RequestRankoinShopList(null);
        Until(static () => Shop.rankoinShopItemCount > 0, "the shop is open");
        var product = Shop.rankoinShopProduct[0];
        // Only the game's copy gets the wrong price. If the server asks 50, the button shows 51
        // after Refil, and must return to 50 when the next list arrives, without another Refil.
        Shop.rankoinShopProduct[0] = product with { price = product.price + 1 };
        screen.Refil();
        Shop.RequestRankoinShopList(null);
        Until(() => Price(0)!.Price == product.price, "the new price");

        screen.Set(Page.BlackMarket);
        Until(static () => Shop.blackMarketItemCount == 8, "the black market is open");
        Press("btnBlackMarketRefresh");
        Until(static () => Ui.popup.IsOpen, "the question");
        Assert.Contains($"루비 {GamePriceInfo.CostOf(EPresentType.BLACK_MARKET_INIT, 0).giftValue}개", Ui.popup.text);
        // The question was about goods that are now replaced. Left open, it would let the player
        // pay to replace others than those they saw.
        Shop.ResetRefreshCount(null);
        Until(static () => !Ui.popup.Object.IsShown, "the question is withdrawn");
        CompareBalances();

        // A message that has nothing to do with the shop stays open when the goods change.
        Press("btnBlackMarketRefresh");
        Until(static () => Ui.popup.IsOpen, "the question");
        Ways.instance.SetOut()!.Leave();
        Ui.ForceUIExitAll();
        // The shop's question and this message use the same popup object. A shop that still took
        // its question for open would close the message when the goods arrive.
        Ui.popup.SetPopup("");
        var goods = Shop.blackMarketProduct;
        Shop.ResetRefreshCount(null);
        Until(() => Shop.blackMarketProduct != goods, "the goods are there again");
        Assert.True(Ui.popup.Object.IsShown);
    }

    [Fact]
    public void AGarmentIsTriedOnWithOthers()
    {
        const int jacket = 20300201;
        Enter("입어보자");
        // The delegate is there only once the screen is open, hence Enter before it.
        Shop.partsPreview!(jacket);
        var avatar = screen.Object.GetBelow<ItemShopPreviewAvatar>()!.Object.GetBelow<AvatarWindow>()!.Frame;
        Until(() => avatar.avatar_!.IsWearing(jacket), "it is worn");
        // Trying on a jacket must not leave the figure otherwise bare, so the slots beside it are
        // checked too.
        Assert.All([EAVATAR_PARTS.FACE, EAVATAR_PARTS.HAIR, EAVATAR_PARTS.PANTS, EAVATAR_PARTS.SHOES], slot => Assert.True(avatar.avatar_!.IsEquipped(slot)));
    }

    /// <summary>The season ends in a few minutes. Three battles take six, so the pass only promises the rewards that can still be reached.</summary>
    [Fact]
    public void ThePassPromisesOnlyWhatThereIsTimeFor()
    {
        Enter("막차타기");
        // 400 seconds leave room for three battles, which take 360, but not for a fourth, which
        // would end at 480.
        PlayerInfo.Instance.seasonPath.seasonPathInfoDic[(int)ESeasonPathType.BattleRoyal] = new() { toTs = (int)ANetManager.Instance.unixTimeStamp + 400 };
        Ui.inApp.Set(InAppDataTable.GetInAppInfo(20), null);
        var offer = string.Join('\n', Ui.inApp.Object.AllBelow<Label>().Select(static text => text.Text));
        Assert.Contains("뿅망치", offer);
        Assert.DoesNotContain("요요", offer);
    }

    [Fact]
    public void WhatIsOnlyRentedCanBeBought()
    {
        const int jacket = 20300201;
        Enter("빌려입기");
        PlayerInfo.Instance.inventory.AddRentCloth(jacket, 1000);
        screen.Set(Page.BlackMarket);
        Until(static () => Shop.blackMarketItemCount == 8, "the black market is open");
        // A single entry made by hand puts the jacket at index 0, whatever the server had on
        // offer. Renting must not count as owning, which would hide the button.
        Shop.blackMarketProduct = [new(1, Ruby, 45, (int)EPresentType.PARTS, jacket, 0)];
        screen.Refil();
        Assert.NotNull(Price(0));
    }

    [Fact]
    public void ASkinIsChangedForItsPriceAndOnlyForAnother()
    {
        Enter("새피부");
        screen.ItemBuyPopup(EPresentType.SKIN_COLOR_CHANGE);
        var pop = screen.Object.GetBelow<ItemShopSkinChangePop>()!;
        var change = pop.Object.GetBelow<PriceButton>()!;
        // Nothing has been chosen yet, so the skin is still the player's own. This must end in a
        // message, before any question about paying.
        change.Button.Click();
        Assert.Equal("지금과 같은 피부색이에요.", Ui.popup.text);
        Answer(Ui.popup.btnSingleOk);
        // The next question appears in the same popup, so this one has to be gone first.
        Until(static () => !Ui.popup.Object.IsShown, "it is read");
        pop.Choose(2);
        change.Button.Click();
        Answer(Ui.popup.btnDoubleOk);
        Until(static () => PlayerInfo.Instance.avatar.GetSkinID() == 2, "the skin has changed");
        CompareBalances();
    }

    /// <summary>A text for everybody on the board, and a new nickname.</summary>
    [Fact]
    public void WordsCostWhatTheirButtonSays()
    {
        Enter("옛이름");
        Pay(new SceneObject("Canvas").Add(new Canvas()).AddPart(new UIDisplayBoardRegist()), "안녕", Ui.popup.btnDoubleUseDenOk);
        screen.ItemBuyPopup(EPresentType.NICK_NAME_CHANGE);
        Pay(screen.Object.GetBelow<ItemShopNickChangePop>()!, "새이름", Ui.popup.btnDoubleOk);

        void Pay(UiPart window, string text, Button yes)
        {
            var price = window.Object.GetBelow<PriceButton>()!;
            // Reckoned from the button before the click: with 1,000,000 in the purse and 50 on the
            // button, 999,950 must be left. The currency is read from the button too, as the two
            // windows needn't share one.
            var left = Money.BalanceOf(price.Currency) - price.Price;
            window.Object.GetBelow<TextField>()!.Text = text;
            price.Button.Click();
            Answer(yes);
            Until(static () => Ui.popup.IsOpen && Ui.popup.btnSingleOk.Object.IsVisible, "it is done");
            Assert.Equal(left, Money.BalanceOf(price.Currency));
            CompareBalances();
        }
    }

    /// <summary>The clothes shop and its basket ask in the same way.</summary>
    [Fact]
    public void ClothesCostWhatIsAsked()
    {
        const int jacket = 20300301, skirt = 20400301;
        Enter("옷장가득");
        // The jacket is in every round, so buying it outright comes last; a garment that is owned
        // isn't for sale again, while a rented one is.
        foreach (var (term, clothes) in ((EPresentType, List<int>)[])
                 [(EPresentType.PARTS_7DAY, [jacket, skirt]), (EPresentType.PARTS_30DAY, [jacket]), (EPresentType.BLUE_PRINT, [jacket]), (EPresentType.PARTS, [jacket, skirt])])
        {
            var rubies = Money.aToken;
            ClothPurchase.Ask(clothes, EPresentType.RUBY, term, static _ => { });
            Until(static () => Ui.popup.IsOpen, "the price");
            // The texts are copied before the answer, since the popup may change afterwards.
            var asked = Ui.popup.Object.AllBelow<Label>().ConvertAll(static label => label.Text);
            Answer(Ui.popup.btnDoubleOk);
            Take();
            // The price shown is compared with the rubies that really went, so a sum of 1,234
            // needs a label that reads exactly x1,234.
            Assert.Contains($"x{rubies - Money.aToken:#,###}", asked);
        }
    }

    [Fact]
    public void EveryPackageHasItsPictureAndIsWorthMoreThanRubies()
    {
        // Equal isn't enough: a package with 60 rubies and 10 more as a bonus needs a priceValue
        // above 70. The message names the package, as the loop stops at the first failure.
        foreach (var package in InAppDataTable.instance.tableInAppInfo)
            Assert.True(ResourcesLoader.GetPackageIcon(package.packageId) != null && package.rubyReal + package.rubyBonus < package.priceValue, $"package {package.packageId}");
    }

    private static bool IsOnSale(int package) => ContentInfo.Instance.inApp.inAppProducts.Exists(product => product.pid == package && product.state == 1);

    /// <summary>The price button of an entry; null if it can't be bought.</summary>
    private PriceButton? Price(int index)
    {
        var cells = screen.Object.AllBelow<ItemMarket>();
        // The index counts visible cells only, so a sold entry must keep its cell or the later
        // ones would move up. An index past the end throws; null means that the cell's button is
        // hidden or missing.
        return cells.Where(static cell => cell.Object.IsVisible).ElementAt(index).Object.GetBelow<PriceButton>() is { Object.IsVisible: true } price ? price : null;
    }

    private void Buy(int package)
    {
        // The position in the product list serves as the cell's index, so the screen has to show
        // the packages in the list's order, without gaps.
        Price(ContentInfo.Instance.inApp.inAppProducts.FindIndex(product => product.pid == package))!.Button.Click();
        Until(static () => Ui.inApp.Object.IsVisible, "the package is shown");
        Seconds(0.5f);
        Ui.inApp.Object.GetBelow<PriceButton>()!.Button.Click();
        Answer(Ui.popup.btnDoubleOk);
        Until(static () => Ui.obtainWindow.Object.IsShown, "the package is open");
        // The shelf is checked before the window is closed, because the new list may arrive later
        // than the goods.
        Until(() => !IsOnSale(package), "it is off the shelf");
        Take();
    }

    private void Take()
    {
        // The condition also acts: whenever it is checked and the goods aren't shown yet, it
        // clears a note out of the way.
        Until(static () =>
        {
            // A garment may have completed a collection, which is celebrated first.
            if (!Ui.obtainWindow.Object.IsShown) TakeNote();
            return Ui.obtainWindow.Object.IsShown;
        }, "it is handed over");
        Ui.obtainWindow.OnExit();
        Seconds(0.5f);
        CompareBalances();
    }

    private void Press(string button)
    {
        // The button doesn't react for half a second after the last press.
        Seconds(0.5f);
        screen.Object.AllBelow<PriceButton>().Find(price => price.Object.Name == button)!.Button.Click();
    }

    private void Answer(Button answer)
    {
        // Waiting for the popup alone isn't enough, as it serves several kinds of question. The
        // visible button tells that it is the expected one.
        Until(() => Ui.popup.IsOpen && answer.Object.IsVisible, "the question is asked");
        answer.Click();
    }

    private void CompareBalances()
    {
        // The three amounts are copied first, because the server's answer overwrites them. Read
        // afterwards, they would be compared with themselves.
        var d = Money.den;
        var t = Money.aToken;
        var rsc = Money.rsc;
        var isKnown = false;
        ANetManager.GetPlayerBalance(() => isKnown = true);
        Until(() => isKnown, "the balance is known");
        Assert.Equal((Money.den, Money.aToken, Money.rsc), (d, t, rsc));
    }

    private void Spend()
    {
        var world = server.Server.World;
        // This goes past the game, which still believes in its old balance until it asks again
        // below.
        world.Store.Transact(() => world.Store.Run($"UPDATE stock SET amount = 0 WHERE sn = {PlayerInfo.Instance.playerSN} AND code IN ({Den}, {Ruby}, {Rankoin})"));
        ANetManager.GetPlayerBalance(static () => { });
        Until(static () => Money.den == 0, "the purse is empty");
    }

    private void Enter(string nick, int gift = 1_000_000)
    {
        var step = "";
        Connect(server);
        // Each request starts in the callback of the one before, since the sign-up needs the guest
        // id. The step changes only when the last has been answered.
        ANetManager.LauncherCheck(0, GameInfo.Read().buildNumber, (_, _) => ANetManager.IssueGuestId(id => ANetManager.SignUp(1, id, 0, nick, "f", 0, _ => step = "in")));
        Until(() => step == "in", "the player is signed up");
        var world = server.Server.World;
        // The gift must be in the store before the player's data is requested. Given later, it
        // would be missing from the game's balance, and CompareBalances would fail.
        if (gift > 0) world.Store.Transact(() => new Call(world, PlayerInfo.Instance.playerSN, "").Give(new(Den, gift, 0), new(Ruby, gift, 0), new(Rankoin, gift, 0)));
        PlayerInfo.Instance.SetRequestPlayerInfo(() => step = "ready");
        Until(() => step == "ready", "the player is known");
        GamePriceInfo.Renew("new", () => step = "priced");
        Until(() => step == "priced", "the prices are known");
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        GameScenes.Define(World.Scenes);
        World.Scenes.Open("ItemShop");
        // The scene gets half a second of frames before its screen is looked up.
        Seconds(0.5f);
        screen = World.Scenes.Active.GetBelow<ItemShopMain>()!;
    }

    private void Seconds(float seconds)
    {
        // This is game time, not waiting: half a second is about ten frames of 0.05.
        for (var passed = 0f; passed < seconds; passed += 0.05f) Frame(0.05f);
    }
}
