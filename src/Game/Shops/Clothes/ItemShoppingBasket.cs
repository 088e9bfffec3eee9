/*
 * Draws one row of the basket, priced for the term and currency chosen in the dialog.
 * ScrollCellIndex stores the row's part in partsId_, which both buttons read when tapped. The
 * cross removes the part from the shop's basket, whose callback then redraws the dialog.
 */
using System.Globalization;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Shops;

public sealed class ItemShoppingBasket : UiPart
{
    private UIPartsPanel partsPanel = null!;
    private UIFlowText partsName = null!;
    private PriceButton btnBuy = null!;
    private int partsId_;

    private static SAvatarShop Shop => ContentInfo.Instance.avatarShop;

    public void ScrollCellIndex(int idx)
    {
        // The index counts within the parts that can be bought in the chosen way. If the player
        // has the first part's blueprint, row 0 in blueprint mode is a later part.
        partsId_ = Shop.GetShoppingBasket(idx);
        partsPanel.Set(Shop.currShoppingBasketBuyType, partsId_, AvatarDataTable.GetAvatarPartsGrade(partsId_));
        partsName.Set(LanguageDataTable.GetObjectLanguage(partsId_.ToString(CultureInfo.InvariantCulture)), false);
        // The total sums this same price for each part, so the rows add up to it.
        btnBuy.Set(Shop.currShoppingBasketCurrencyType, SAvatarShop.GetClothItemPrice(Shop.currShoppingBasketCurrencyType, Shop.currShoppingBasketBuyType, partsId_));
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill();
        partsPanel = this.AddPart(new UIPartsPanel()).At(Anchor.Left, 12, 0).Size(82, 82);
        partsName = this.AddPart(new UIFlowText(Styles.Body with { Size = 21 })).Fill(new Margins(108, 8, 236, 10));
        btnBuy = this.AddPriceButton().At(Anchor.Right, -72, 0).Size(156, 56).OnTap(() => CommonUIInstance.instance.clothBuy.Set(partsId_));
        this.AddIconButton("cross").At(Anchor.Right, -12, 0).Size(50, 50).OnTap(() => Shop.RemoveShoppingBasket(partsId_));
    }
}
