/*
 * Shows one part with a price button for each term, and leads a tap to a purchase. Set stores the
 * part, fills the rows and opens the window. A tap on a price goes to Choose, which checks what
 * the player already owns and then refuses, asks first or goes straight to Buy. Buy hands the
 * part, the term and the current currency to ClothPurchase. The handlers read partsId_ and
 * currBuyCurrency_, so Set has to run before anything is tapped.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Sells one part for a week, for a month or for good, or its blueprint.</summary>
public sealed class UIMainClothBuy : Dialog
{
    /// <summary>
    /// The order of the rows. RefreshBuyCurrency pairs options[i] with the entry at the same index,
    /// and Set hides the blueprint row as options[^1], so the blueprint has to stay last.
    /// </summary>
    private static readonly (EPresentType Term, string Name)[] periodByPresentType =
    [
        (EPresentType.PARTS_7DAY, "clothes_week"),
        (EPresentType.PARTS_30DAY, "clothes_month"),
        (EPresentType.PARTS, "clothes_for_good"),
        (EPresentType.BLUE_PRINT, "clothes_blueprint"),
    ];

    private readonly List<(UiBox Row, PriceButton Price)> options = [];
    private UIPartsPanel partsPanel = null!;
    private Label partsName = null!;
    private Button btnConvert = null!, btnShoppingBasket = null!;
    private int partsId_;
    private EPresentType currBuyCurrency_;

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    private static SAvatarShop Shop => ContentInfo.Instance.avatarShop;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    private bool IsForGood => Inventory.IsOwnForGood(partsId_);

    /// <summary>
    /// The blueprint counts only while IsOwnParts is false for the part itself.
    /// </summary>
    private bool IsBlueprintOwned => !Inventory.IsOwnParts(partsId_) && Inventory.IsOwnBlueprint(TailorShopDataTable.ConvertPartsIdToBpId(partsId_));

    public void Set(int partsId)
    {
        partsId_ = partsId;
        partsPanel.Set(partsId);
        partsName.Text = ClothPurchase.NameOf(partsId);
        options[^1].Row.Shown(SAvatarShop.IsBlueprintForSale(partsId));
        // Each opening starts in rubies, whatever currency the last part was left in. partsId_
        // must be set by now, because the prices are looked up for it.
        RefreshBuyCurrency(EPresentType.RUBY);
        RefreshBasket();
        Open();
    }

    protected override void Build()
    {
        var content = AddFrame("clothes_buy", 800, 500).OnClose(Close).Content;
        var left = content.AddBox("Part").Along(Edge.Left, 240);
        partsPanel = left.AddPart(new UIPartsPanel()).At(Anchor.Top, 0, -24).Size(190, 190);
        partsName = left.AddLabel("", Styles.Heading with { Size = 24 }).At(Anchor.Top, 0, -220).Size(236, 60);
        partsName.MinSize = 14;
        btnConvert = left.AddSecondary("clothes_with_vouchers").At(Anchor.Bottom).Size(240, 60).OnTap(
            () => RefreshBuyCurrency(currBuyCurrency_ == EPresentType.RUBY ? EPresentType.PARTS_EXCHANGE_VOUCHER : EPresentType.RUBY), rest: 10);
        var column = content.AddColumn(8).Fill(new Margins(262, 20, 0, 72));
        for (var i = 0; i < periodByPresentType.Length; i++)
        {
            // A copy for the lambda. The loop variable is shared by all rounds and would be 4 by
            // the time of a tap, past the end of the array.
            var term = periodByPresentType[i].Term;
            var row = column.AddWell().Size(464, 66);
            row.AddLabel("", Styles.Body with { Size = 24 }, Anchor.Left).Fill(new Margins(24, 2, 210, 4)).Say(periodByPresentType[i].Name).MinSize = 15;
            options.Add((row.Box, row.AddPriceButton().At(Anchor.Right, -8, 0).Size(190, 54).OnTap(() => Choose(term))));
        }
        btnShoppingBasket = content.AddSecondary("clothes_to_basket").WithIcon(World.Single<Skin>().Picture("icon_cart"))
            .At(Anchor.BottomRight, -82, 0).Size(300, 60).OnTap(AddShoppingBasket, rest: 10);
    }

    private void RefreshBuyCurrency(EPresentType currency)
    {
        currBuyCurrency_ = currency;
        // The button names the currency that a tap would switch to, not the one in use.
        btnConvert.Label!.Say(currency == EPresentType.RUBY ? "clothes_with_vouchers" : "clothes_with_rubies");
        for (var i = 0; i < options.Count; i++) options[i].Price.Set(currency, SAvatarShop.GetClothItemPrice(currency, periodByPresentType[i].Term, partsId_));
    }

    private void RefreshBasket() => btnShoppingBasket.Dim(Shop.shoppingBasket.Contains(partsId_));

    private void AddShoppingBasket()
    {
        // The first test that holds decides. The basket is changed only by Shop.AddShoppingBasket,
        // which is reached when the part isn't owned for good and its blueprint isn't owned; if it
        // returns false the failure text is shown.
        Tell(IsForGood ? "SYS_POPUP_DONT_IN_STOPPING_BASKET_PARTS_EXIST"
            : IsBlueprintOwned ? "SYS_POPUP_DONT_IN_SHOPPING_BASKET_BLUEPRINT_EXIST"
            : Shop.AddShoppingBasket(partsId_) ? "SYS_POPUP_IN_SHOPPING_BASKET_COMPLETE"
            : "SYS_POPUP_IN_SHOPPING_BASKET_FAIL");
        RefreshBasket();
    }

    private void Choose(EPresentType term)
    {
        // The order of the tests matters. A part owned for good is refused for every term, and a
        // rented one asks before extending. A player with only the blueprint is asked for PARTS
        // and refused for the other terms, so PARTS_7DAY ends in the last line.
        if (IsForGood) Tell("SYS_POPUP_CLOTH_DONT_BUY");
        else if (Inventory.IsRentCloth(partsId_)) Ask("SYS_POPUP_CLOTH_RENT_EXTEND", term);
        else if (!IsBlueprintOwned) Buy(term);
        else if (term == EPresentType.PARTS) Ask("SYS_POPUP_CLOTH_EXIST_BLUEPRINT", term);
        else Tell("SYS_POPUP_CLOTH_DONT_RENT");
    }

    private static void Tell(string key) => Popup.SetPopup(LanguageDataTable.GetSystemLanguage(key));

    /// <summary>
    /// Buy is the callback of CloseWindow, so the purchase starts by way of closing the question.
    /// Declining only closes it.
    /// </summary>
    private void Ask(string key, EPresentType term) =>
        Popup.SetPopup(LanguageDataTable.GetSystemLanguage(key), () => Popup.CloseWindow(() => Buy(term)), Popup.CloseWindow);

    private void Buy(EPresentType term)
    {
        // A local copy, so that the callback takes the bought part out of the basket even if Set
        // has changed partsId_ by then.
        var part = partsId_;
        ClothPurchase.Ask([part], currBuyCurrency_, term, isBought =>
        {
            // Only a bought part leaves the basket, but the window closes after either answer.
            if (isBought) Shop.RemoveShoppingBasket(part);
            Close();
        });
    }
}
