/*
 * Shows one entry of the open shop page on a card that is reused for others. ScrollCellIndex
 * clears the card with Init and then hands the entry of the current page to the matching Set
 * method. These store its id in itemID_, fill the picture, name and amount through SetItem, and
 * set the price and the state of the buy button; packages take their own path. Buy later relies on
 * the fields left by the last fill, so each path has to set the ones that it needs.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Wire.EPresentType;

namespace GameLib.Shops;

/// <summary>Something on sale, as the open page of the item shop shows it. Packages are in ItemMarket.Packages.</summary>
public sealed partial class ItemMarket : UiPart
{
    private const float ItemSize = 104;

    /// <summary>How much larger the picture of a service is.</summary>
    private const float ServiceScale = 1.7f;

    /// <summary>How far the picture of a service is raised, to leave room for a preview of what the service changes.</summary>
    private const float ServiceRise = 90;

    private static readonly TextStyle nameStyle = Styles.Heading with { Size = 22, Outline = 2 };

    private Image card = null!, imgInAppProduct = null!;
    private UIItemPanel itemPanel = null!;
    private UIFlowText txtItemName = null!;
    private PackageContents contents = null!;
    private ServicePreview service = null!;
    private Label txtSoldOut = null!, txtItemCount = null!, txtInAppPeriod = null!, txtRebuyTimer = null!, txtBenefitRemainTime = null!;
    private PriceButton btnBuy = null!;
    private Button btnPreview = null!;
    private UiBox decoSale = null!, buyComplete = null!, buyAgain = null!, soldOut = null!, applyBenefit = null!;

    /// <summary>The id of the entry on its page: its index, its number or the server's code of its kind.</summary>
    private int itemID_;

    /// <summary>
    /// Read by the preview button at the moment of the tap, so the handler attached once in Build
    /// follows the entry now shown.
    /// </summary>
    private int itemValue_;

    /// <summary>The item and its amount, as the question before a purchase names them.</summary>
    private string goods = "";

    /// <summary>Whether the player is asked for confirmation here. Services have confirmation windows of their own.</summary>
    private bool isBuyQuestion_;

    /// <summary>
    /// Checked first in Buy. Init sets it back to false, or a card that had held a package would
    /// try to sell that package again.
    /// </summary>
    private bool isPackage_;

    private static SItemShop Shop => ContentInfo.Instance.itemShop;

    /// <summary>
    /// The index counts within the list of the page that is open now, so itemShopType must be set
    /// before the cells are filled. Init comes first because the Set methods don't hide everything
    /// that an earlier entry may have shown.
    /// </summary>
    public void ScrollCellIndex(int idx)
    {
        Init();
        switch (Shop.itemShopType)
        {
            case EItemShopType.BlackMarket: SetBlackMarketItem(Shop.blackMarketProduct[idx]); break;
            case EItemShopType.RankoinShop: SetRankoinShopItem(Shop.rankoinShopProduct[idx]); break;
            case EItemShopType.ItemShop: SetItemShopItem(Shop.GetItemShopProduct(idx)); break;
            case EItemShopType.PackageShop: SetPackageItem(ContentInfo.Instance.inApp.GetItemShopProducts(idx)); break;
        }
    }

    public void SetBlackMarketItem(SBlackMarketProduct product)
    {
        decoSale.Shown(true);
        itemID_ = product.slot;
        SetItem(product.pType, product.pValue);
        btnBuy.Set((EPresentType)product.currency, product.price);
        SetBuyButtonEnable(product.pType, product.pValue, product.sold != 0);
    }

    /// <summary>
    /// Passes false for sold, so only owning the goods can block the purchase.
    /// </summary>
    public void SetRankoinShopItem(SRankoinShopProduct product)
    {
        itemID_ = product.rscProdNo;
        SetItem(product.oType, product.oValue);
        btnBuy.Set(RANKOIN, product.price);
        SetBuyButtonEnable(product.oType, product.oValue, false);
    }

    /// <summary>
    /// These entries have no amount, hence the 0, and their price is looked up by type. The button
    /// is shown directly, without the check for sold or owned goods.
    /// </summary>
    public void SetItemShopItem(EPresentType type)
    {
        itemID_ = (int)type;
        SetItem(type, 0);
        btnBuy.SetFor(type, 0);
        btnBuy.Shown(true);
    }

    public void SetItem(int netType, int value) => SetItem((EPresentType)netType, value);

    /// <summary>
    /// Fills what all goods except packages have in common. For NICK_NAME_CHANGE, for example, the
    /// picture is raised by 90 and enlarged 1.7 times, the preview appears, the amount stays hidden
    /// and Buy won't ask here. For other types the picture sits at 14 with scale 1.
    /// </summary>
    public void SetItem(EPresentType type, int value)
    {
        itemValue_ = value;
        var isService = type is NICK_NAME_CHANGE or SKIN_COLOR_CHANGE;
        isBuyQuestion_ = !isService;
        itemPanel.Shown(true);
        itemPanel.Set(type, value, -1);
        // Without the sparkle effects, which would hide the goods on a full page.
        itemPanel.InitPanel();
        // Position and scale are set for each type, since Init only hides the picture and a reused
        // card would keep the size of a service.
        itemPanel.At(0, isService ? ServiceRise : 14).Scale(isService ? ServiceScale : 1);
        service.Shown(isService);
        if (isService) service.Set(type);
        btnPreview.Shown(type.IsGarment || type == MOTION);
        // The lookup has to run first, because it also supplies the name, which services need too.
        var isCounted = EnumHelper.TryGetPresentLanguage(type, value, out var name) && !isService;
        // The name must make clear that it is only the blueprint.
        txtItemName.Set(type == BLUE_PRINT ? EnumHelper.GetPresentNameOrCount(type, value) : name, false);
        txtItemCount.Shown(isCounted).Text = "x{0}".With(value);
        // Goods without an amount take their name from the label, so txtItemName must be set
        // before.
        goods = isCounted ? EnumHelper.GetPresentNameAndCount(type, value) : txtItemName.text;
    }

    /// <summary>Shows the buy button, unless the entry is sold out or already owned.</summary>
    public void SetBuyButtonEnable(int netType, int value, bool sold)
    {
        var isOffered = !sold && !IsOwned((EPresentType)netType, value);
        btnBuy.Shown(isOffered);
        buyComplete.Shown(!isOffered);
        soldOut.Shown(!isOffered);
    }

    protected override void Build()
    {
        card = this.AddImage("panel_card").Fill();
        itemPanel = this.AddPart(new UIItemPanel { initSize_ = new(ItemSize) }).At(0, 14);
        txtItemCount = itemPanel.AddLabel("", Styles.Gold with { Size = 24 }, Anchor.Right).Along(Edge.Bottom, 30, new Margins(-20, 0, 4, 2));
        imgInAppProduct = this.AddImage(null, "Package").Untouchable();
        imgInAppProduct.KeepsShape = true;
        contents = this.AddPart(new PackageContents()).At(66, 0).Size(136, 96);
        service = this.AddPart(new ServicePreview()).At(0, -86).Size(330, 112);
        decoSale = this.AddImage("badge_sale").Untouchable().At(Anchor.TopLeft, 6, -42).Size(74, 32).Turn(-10).Box;
        btnPreview = this.AddIconButton("info").At(Anchor.Right, -10, 44).Size(46, 46).OnTap(() => Shop.partsPreview?.Invoke(itemValue_));

        soldOut = this.AddImage("panel_well").Untouchable().Fill(4).Opacity(0.62f).Box;
        txtItemName = this.AddPart(new UIFlowText(nameStyle)).Along(Edge.Top, 34, new Margins(14, 12, 14, 0));
        txtInAppPeriod = this.AddLabel("", Styles.Small with { Size = 17 }).Along(Edge.Top, 22, new Margins(12, 43, 12, 0));
        txtInAppPeriod.MinSize = 11;
        txtSoldOut = soldOut.AddLabel("", Styles.Title).Size(150, 50).Turn(-12).Say("shop_sold_out");
        (txtSoldOut.Wraps, txtSoldOut.MinSize) = (false, 16);
        // Its text is fixed, so the label isn't kept. The other two marks keep theirs for a
        // countdown.
        buyComplete = AddMark("check", "shop_bought", out _);
        buyAgain = AddMark("clock", "", out txtRebuyTimer);
        applyBenefit = AddMark("check", "", out txtBenefitRemainTime);
        btnBuy = this.AddPriceButton().At(Anchor.Bottom, 0, 12).Size(180, 56).OnTap(Buy);
    }

    /// <summary>
    /// Timed garments pass the same check as permanent ones. A blueprint also counts as owned when
    /// the garment made from it is, as it would bring nothing new. Types not listed are never owned
    /// and can be bought repeatedly.
    /// </summary>
    private static bool IsOwned(EPresentType type, int value)
    {
        var inventory = PlayerInfo.Instance.inventory;
        return type switch
        {
            PARTS or PARTS_7DAY or PARTS_30DAY => inventory.IsOwnForGood(value),
            MOTION => inventory.IsOwnMotion(value),
            BLUE_PRINT => inventory.IsOwnBlueprint(value) || inventory.IsOwnForGood(TailorShopDataTable.ConvertBpIdToPartsId(value)),
            _ => false,
        };
    }

    /// <summary>A mark in place of the buy button.</summary>
    private UiBox AddMark(string sign, string text, out Label label)
    {
        var mark = this.AddImage("panel_counter").Untouchable().At(Anchor.Bottom, 0, 14).Size(190, 46);
        mark.AddImage("icon_" + sign).Untouchable().At(Anchor.Left, 12, 0).Size(30, 30).Tint(Colour.Parse("#7CF5B0"));
        label = mark.AddLabel("", Styles.Small with { Size = 20, Colour = Colour.White }).Fill(new Margins(42, 2, 12, 4)).Say(text);
        label.MinSize = 12;
        return mark.Box;
    }

    /// <summary>Resets the card, which may have shown another entry before.</summary>
    private void Init()
    {
        (isPackage_, itemID_) = (false, 0);
        card.Picture = World.Single<Skin>().Picture("panel_card", this);
        // A part that some Set method shows belongs in this list, or it would remain on the card
        // for the next entry.
        foreach (var part in (ReadOnlySpan<UiBox>)
                 [
                     decoSale, applyBenefit, soldOut, buyComplete, buyAgain, itemPanel.Box, imgInAppProduct.Box, btnBuy.Box, btnPreview.Box,
                     txtInAppPeriod.Box, txtItemCount.Box, contents.Box, service.Box,
                 ])
        {
            part.Hidden();
        }
        // ShowSoldOut moves these two and can enlarge the picture from 126 by 100 to 190 by 140,
        // so both go back to their places here.
        imgInAppProduct.At(-70, 0).Size(126, 100);
        txtSoldOut.At(0, 16);
    }

    /// <summary>
    /// Packages go to the in-app purchase and services straight to BuyItem. Other goods are
    /// confirmed first, with the name and the cost that the card shows.
    /// </summary>
    private void Buy()
    {
        if (isPackage_) BuyPackage();
        else if (!isBuyQuestion_) Shop.BuyItem(itemID_);
        else Shop.AskToBuy(goods, btnBuy.Cost, itemID_);
    }
}
