/*
 * Shows the basket and buys its contents for one term and in one currency. Both choices are kept
 * in SAvatarShop, where the rows and the price calculation read them; the buttons change them
 * there, and Refresh then redraws the whole dialog from the shop. Each opening has to go through
 * Set, which resets the choices and registers the callback that OnHide removes. Buying goes
 * through ClothPurchase, and the parts leave the basket only after it reports success.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The shopping basket. Everything in it is bought at once, for the same period and currency.</summary>
public sealed class AvatarShopShoppingBasket : Dialog
{
    /// <summary>
    /// Runs parallel to termNames, since the dropdown's index picks from both: index 1 reads
    /// "clothes_month" and buys PARTS_30DAY.
    /// </summary>
    private static readonly EPresentType[] terms = [EPresentType.PARTS_7DAY, EPresentType.PARTS_30DAY, EPresentType.PARTS];
    private static readonly string[] termNames = ["clothes_week", "clothes_month", "clothes_for_good"];

    private ListView<ItemShoppingBasket> scroll = null!;
    private Button btnTypeConvert = null!, btnCurrencyConvert = null!;
    private Dropdown drpPeriod = null!;
    private Label buyBlueprint = null!, txtBuyItemsInfo = null!;
    private PriceButton btnBuy = null!;
    private UiBox nothing = null!, side = null!;
    private Image well = null!;

    private static SAvatarShop Shop => ContentInfo.Instance.avatarShop;

    private static bool IsForBlueprints => Shop.currShoppingBasketBuyType == EPresentType.BLUE_PRINT;

    public void Set()
    {
        // Only parts owned for good are dropped; rented ones stay and can be bought again.
        Shop.DropOwned();
        // Called when a single part is removed, so the cross in a row redraws the dialog. Removing
        // a list of parts doesn't call it.
        Shop.refillShoppingBasket = Refresh;
        drpPeriod.Index = 0;
        (Shop.currShoppingBasketBuyType, Shop.currShoppingBasketCurrencyType) = (EPresentType.PARTS_7DAY, EPresentType.RUBY);
        Refresh();
        if (scroll.Count > 0) scroll.ScrollTo(0, 0);
        Open();
    }

    protected override void Build()
    {
        var content = AddFrame("clothes_basket", 960, 560).At(0, -36).OnClose(Close).Content;
        well = content.AddWell().Fill(new Margins(0, 16, 340, 0));
        scroll = well.AddList(
            104, static parent => parent.AddPart(new ItemShoppingBasket()), static (cell, at) => cell.ScrollCellIndex(at),
            spacing: 8, padding: new Margins(8, 8, 16, 8)).Fill(4);
        scroll.View.AddScrollBar();
        nothing = well.AddNothingHere("cart", "clothes_basket_empty", ("clothes_look_on", Close)).Fill();
        side = content.AddBox("Terms").Along(Edge.Right, 318, new Margins(0, 16, 0, 0));
        btnTypeConvert = side.AddSecondary("clothes_blueprints_instead").At(Anchor.Top, 0, 0).Size(310, 62).OnTap(ConvertType, rest: 10);
        drpPeriod = side.AddChoices([.. termNames.Select(LanguageDataTable.GetUILanguage)]).At(Anchor.Top, 0, -78).Size(310, 54);
        drpPeriod.OnChange(at => ChangeType(terms[at]));
        // Lies in the same place as the dropdown for the period. Refresh shows one or the other,
        // as blueprints have no period.
        buyBlueprint = side.AddLabel("", Styles.Body with { Size = 24 }).At(Anchor.Top, 0, -78).Size(310, 54).Say("clothes_blueprint");
        btnCurrencyConvert = side.AddSecondary("clothes_with_vouchers").At(Anchor.Top, 0, -148).Size(310, 62).OnTap(ConvertCurrency, rest: 10);
        txtBuyItemsInfo = side.AddLabel("", Styles.Body with { Size = 22 }).At(Anchor.Bottom, 0, 108).Size(312, 90);
        txtBuyItemsInfo.MinSize = 13;
        btnBuy = side.AddPriceButton().At(Anchor.Bottom, 0, 8).Size(270, 84).OnTap(BuyShoppingBasketConfirm);
    }

    protected override void OnHide()
    {
        base.OnHide();
        Shop.refillShoppingBasket = null;
    }

    private void Refresh()
    {
        var (currency, isForBlueprints) = (Shop.currShoppingBasketCurrencyType, IsForBlueprints);
        // The rows must be counted with the same filter that GetShoppingBasket applies to their
        // index. If five parts are in the basket and three blueprints are for sale, counting five
        // would make rows 3 and 4 run past the end.
        var offered = Shop.BasketFor(Shop.currShoppingBasketBuyType);
        scroll.Count = offered.Count;
        nothing.Shown(scroll.Count == 0);
        // The terms are hidden only if the whole basket is empty: parts without a blueprint aren't listed here, but can still be bought as clothes.
        var isEmpty = Shop.shoppingBasket.Count == 0;
        side.Shown(!isEmpty);
        well.Fill(new Margins(0, 16, isEmpty ? 0 : 340, 0));
        // In blueprint mode the button stays, as the way back to clothes. Otherwise it needs at
        // least one blueprint for sale and no part whose blueprint is never sold: a single part of
        // grade 1 among five hides it until that part is removed.
        btnTypeConvert.Shown(isForBlueprints || !Shop.IsExistTicketBuyImpossible() && Shop.BasketFor(EPresentType.BLUE_PRINT).Count > 0)
            .Label!.Say(isForBlueprints ? "clothes_parts_instead" : "clothes_blueprints_instead");
        drpPeriod.Shown(!isForBlueprints);
        buyBlueprint.Shown(isForBlueprints);
        // The label names the currency that a tap changes to, not the current one.
        btnCurrencyConvert.Label!.Say(currency == EPresentType.RUBY ? "clothes_with_vouchers" : "clothes_with_rubies");
        btnBuy.Shown(scroll.Count > 0).Set(currency, Shop.GetShoppingBasketPrice(currency, Shop.currShoppingBasketBuyType));
        // Several parts are named by the first and the number of the others: three parts give the
        // first name and 2.
        txtBuyItemsInfo.Text = offered.Count switch
        {
            0 => "",
            1 => LanguageDataTable.GetSystemLanguage("SYS_TEXT_SHOPPING_BASKET_CLOTH_UNIT_BUY").With(ClothPurchase.NameOf(offered[0])),
            var count => LanguageDataTable.GetSystemLanguage("SYS_TEXT_SHOPPING_BASKET_CLOTH_MULTI_BUY").With(ClothPurchase.NameOf(offered[0]), count - 1),
        };
    }

    private void ChangeType(EPresentType type)
    {
        if (type == Shop.currShoppingBasketBuyType) return;
        Shop.currShoppingBasketBuyType = type;
        Refresh();
    }

    private void ConvertType()
    {
        // Coming back from blueprints, the term is the week again, so the dropdown has to stand at
        // its first choice.
        drpPeriod.Index = 0;
        ChangeType(IsForBlueprints ? EPresentType.PARTS_7DAY : EPresentType.BLUE_PRINT);
    }

    private void ConvertCurrency()
    {
        Shop.currShoppingBasketCurrencyType = Shop.currShoppingBasketCurrencyType == EPresentType.RUBY ? EPresentType.PARTS_EXCHANGE_VOUCHER : EPresentType.RUBY;
        Refresh();
    }

    private void BuyShoppingBasketConfirm()
    {
        // The player may have got some of the parts in another way meanwhile.
        Shop.DropOwned();
        // DropOwned doesn't call the refill callback, so the rows and the price are renewed here
        // before the player is asked.
        Refresh();
        // A copy, because BasketFor returns the basket's own list for clothes, and the parts asked
        // about and paid for must not change along with it.
        List<int> bought = [.. Shop.BasketFor(Shop.currShoppingBasketBuyType)];
        // In blueprint mode the list can be empty although the basket isn't. ClothPurchase.Ask
        // reads the first part, so it needs at least one.
        if (bought.Count == 0) return;
        ClothPurchase.Ask(bought, Shop.currShoppingBasketCurrencyType, Shop.currShoppingBasketBuyType, isBought =>
        {
            // After a failed payment the basket is kept, but the dialog closes all the same. In
            // blueprint mode, parts whose blueprint wasn't bought stay in the basket.
            if (isBought) Shop.RemoveShoppingBasket(bought);
            Close();
        });
    }
}
