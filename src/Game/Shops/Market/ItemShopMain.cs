/*
 * Builds the item shop and switches between its four pages. Set stores the page in the shared
 * SItemShop, arranges the lists and side panels for it and draws what is already known; the black
 * market and the packages then ask for newer data and redraw when it arrives. The cards read the
 * same stored page to find their entries. OnStart registers callbacks through which the shop and
 * the packages reach this screen, and OnDestroy removes them.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The item shop: the black market, the ranking coin shop, services and packages.</summary>
public sealed class ItemShopMain : MenuScreen
{
    private const int Columns = 4;
    private const float RowHeight = 239, Gap = 14, ServiceHeight = 490, MirrorWidth = 400;

    private static readonly Margins wholeWidth = new(20, 32, 20, 18);
    /// <summary>
    /// The panel starts at 20 and is 270 wide, so it ends at 290. The list starts at 304, which
    /// leaves 14 between them, as much as Gap.
    /// </summary>
    private static readonly Margins besideMarket = wholeWidth with { Left = BlackMarketPanel.PanelWidth + 34 };

    private ItemShopNickChangePop nicknamePop = null!;
    private ItemShopSkinChangePop avatarSkinPop = null!;
    private ItemShopPreviewAvatar avatarPreview = null!;
    private RandomBoxFilm randomBoxOpenFx = null!;
    private BlackMarketPanel blackMarket = null!;
    private TabBar tabs = null!;
    private ListView<ItemMarket> goods = null!, services = null!;
    private AvatarWindow mirror = null!;
    private UiBox nothing = null!;

    private static SItemShop Shop => ContentInfo.Instance.itemShop;

    /// <summary>The list of the open page.</summary>
    private ListView<ItemMarket> Scroll => Shop.itemShopType == EItemShopType.ItemShop ? services : goods;

    private static SInApp Packages => ContentInfo.Instance.inApp;

    /// <summary>
    /// The page is stored first, because Scroll, Count and the cards all depend on it.
    /// </summary>
    public void Set(EItemShopType type)
    {
        Shop.itemShopType = type;
        tabs.Selected = (int)type;
        // Marks the first tab when the refresh count is due to be reset. On the open black market
        // no mark is needed, as Open makes that reset.
        tabs.SetNews(0, type != EItemShopType.BlackMarket && Shop.isRefreshCountRefresh);
        var (isMarket, isService) = (type == EItemShopType.BlackMarket, type == EItemShopType.ItemShop);
        blackMarket.Shown(isMarket);
        // Hides the well around the mirror, and the mirror with it.
        mirror.Box.Parent!.Shown(isService);
        services.Shown(isService);
        goods.Shown(!isService).Fill(isMarket ? besideMarket : wholeWidth);
        nothing.Fill(isMarket ? besideMarket : wholeWidth);
        Refil();
        switch (type)
        {
            case EItemShopType.BlackMarket: blackMarket.Open(); break;
            case EItemShopType.PackageShop: Packages.RefreshItemShopProductInfo(() => RefilWhile(type)); break;
        }
    }

    /// <summary>Redraws the open page and scrolls to its beginning.</summary>
    public void Refil()
    {
        Refresh();
        // An empty list has no first entry to scroll to.
        if (Scroll.Count > 0) Scroll.ScrollTo(0, 0);
    }

    /// <summary>Redraws the open page and keeps its position.</summary>
    public void Refresh()
    {
        Scroll.Count = Count(Shop.itemShopType);
        nothing.Shown(Scroll.Count == 0);
        // The avatar is loaded asynchronously and may not be there yet.
        mirror.Frame.avatar_?.ChangeSkin(PlayerInfo.Instance.avatar.GetSkinID());
        CommonUIInstance.instance.topMenu.Refresh();
    }

    /// <summary>
    /// Only these two services have a window here; for other types nothing opens.
    /// </summary>
    public void ItemBuyPopup(EPresentType type)
    {
        // Players who can't pay are told so before they type a name, and are shown where to get rubies.
        if (!PlayerInfo.Instance.monetary.CanPay(GamePriceInfo.CostOf(type, 0))) return;
        switch (type)
        {
            case EPresentType.NICK_NAME_CHANGE: nicknamePop.OnEnter(); break;
            case EPresentType.SKIN_COLOR_CHANGE: avatarSkinPop.OnEnter(); break;
        }
    }

    /// <summary>Shows the contents of a package. A random box plays its opening first.</summary>
    public void PackageProductBuy(int packageId, List<SObtain> obtains)
    {
        // The id 0 stands for no package, so nothing is shown.
        if (packageId == 0) return;
        // Once the stay on this screen is over, the film is skipped and the contents are shown at
        // once, so the player still learns what was bought.
        if (InAppDataTable.IsRandomBoxReward(packageId) && !this.Stay.IsOver) randomBoxOpenFx.Play(this.Stay.Surely(ShowObtains));
        else ShowObtains();

        void ShowObtains() => RewardShow.ShowBought(new Receipt(obtains), name: InAppDataTable.GetInAppName(packageId));
    }

    protected override void Build()
    {
        this.AddGround(MenuSection.Shop);
        AddHeader("menu_shop");
        var panel = Content.AddImage("panel_window").Fill(new Margins(24, 70, 24, 18)).SlidesIn(0, -700);
        // The index of a tab is cast to EItemShopType and back, so the tabs must keep the order of
        // its values.
        tabs = panel.AddTabs(tab => Set((EItemShopType)tab))
            .Tab("shop_black_market", "shuffle").Tab("shop_rankoin", "trophy").Tab("shop_items", "bag").Tab("shop_packages", "gift")
            .At(Anchor.Top, 0, 60).Size(1080, 68);
        blackMarket = panel.AddPart(new BlackMarketPanel(Refil)).Along(Edge.Left, BlackMarketPanel.PanelWidth, new Margins(20, 32, 0, 18));
        goods = AddShelf(RowHeight, Columns);
        // Services get a shelf of their own, with two tall columns beside the mirror, because row
        // height and columns are fixed when a shelf is made.
        services = AddShelf(ServiceHeight, 2).Fill(wholeWidth with { Left = MirrorWidth + 40 });
        mirror = panel.AddWell().Along(Edge.Left, MirrorWidth, new Margins(20, 32, 0, 18)).AddPart(new AvatarWindow()).Fill(10);
        nothing = panel.AddNothingHere("cart", "shop_none");
        nicknamePop = this.AddPart(new ItemShopNickChangePop()).Fill().Hidden();
        avatarSkinPop = this.AddPart(new ItemShopSkinChangePop()).Fill().Hidden();
        avatarPreview = this.AddPart(new ItemShopPreviewAvatar()).Fill().Hidden();
        randomBoxOpenFx = this.AddPart(new RandomBoxFilm()).Fill().Hidden();

        ListView<ItemMarket> AddShelf(float height, int columns)
        {
            var shelf = panel.AddList(
                height, static parent => parent.AddPart(new ItemMarket()), static (cell, index) => cell.ScrollCellIndex(index),
                columns, Gap, new Margins(0, 0, 18, 0));
            shelf.View.AddScrollBar();
            return shelf;
        }
    }

    protected override void OnStart()
    {
        Shop.scrollRefresh = Refresh;
        Shop.itemBuyPopup = ItemBuyPopup;
        Shop.partsPreview = avatarPreview.Set;
        Packages.packageBuy = PackageProductBuy;
        CommonUIInstance.instance.topMenu.Show(EMonetaryViewType.Rankoin, EHelpTabType.ItemShop);
        mirror.Frame.SetAsync<EventTowerController>(PlayerInfo.Instance.avatar.GetAvatarInfo(), "AVATAR");
        // The requested first page is used once: it is read here and then set back to the
        // packages, so the next visit starts there unless another page is requested.
        Set(CanvasMain.instance?.firstShelf ?? EItemShopType.PackageShop);
        CanvasMain.instance?.firstShelf = EItemShopType.PackageShop;
        Ready();
    }

    /// <summary>Removes the callbacks of this screen, however it is left.</summary>
    protected override void OnDestroy()
    {
        Shop.scrollRefresh = null;
        Shop.itemBuyPopup = null;
        Shop.partsPreview = null;
        Packages.packageBuy = null;
    }

    /// <summary>
    /// Must count the same list that ItemMarket.ScrollCellIndex reads for the page, or cards would
    /// ask for entries that don't exist. Packages are the default case.
    /// </summary>
    private static int Count(EItemShopType type) => type switch
    {
        EItemShopType.BlackMarket => Shop.blackMarketItemCount,
        EItemShopType.RankoinShop => Shop.rankoinShopItemCount,
        EItemShopType.ItemShop => Shop.itemShopItemCount,
        _ => Packages.itemShopProductCount,
    };

    /// <summary>Updates the page when an answer comes, unless the player has opened another one meanwhile.</summary>
    private void RefilWhile(EItemShopType type)
    {
        // If the player moves from the packages to the black market before the answer, the types
        // differ and the open page keeps its position.
        if (IsAlive && Shop.itemShopType == type) Refil();
    }
}
