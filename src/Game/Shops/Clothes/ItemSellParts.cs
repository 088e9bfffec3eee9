/*
 * Draws one cell of the clothes list: the part with its name, its price or a mark that it is
 * owned, and its tags. Build makes the controls once, and ScrollCellIndex fills them for an index
 * in the shop's current list, so it must set everything that differs between parts. It keeps the
 * part in partsInfo_, which the taps read later: one on the card goes to the wardrobe through
 * Shop.clothSelect, one on the price opens the purchase window.
 */
using System.Globalization;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>A part on sale. A tap tries it on, another takes it off.</summary>
public sealed class ItemSellParts : UiPart
{
    /// <summary>
    /// Compared with the tag in ShowTags; a tag with another value shows neither badge.
    /// </summary>
    private const int New = 1, Hot = 2;

    private UIPartsPanel partsPanel = null!;
    private UIFlowText partsName = null!;
    private PriceButton btnBuy = null!;
    private Image wear = null!, newTack = null!, hotTack = null!, saleTack = null!;
    private WornMark worn = null!;
    private Label txtSale = null!;
    private UiBox owned = null!;
    private SAvatarParts partsInfo_;

    private static SAvatarShop Shop => ContentInfo.Instance.avatarShop;

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    public void ScrollCellIndex(int idx)
    {
        var id = Shop.GetClothItem(idx);
        partsInfo_ = AvatarDataTable.GetAvatarParts(id);
        partsPanel.Set(EPresentType.PARTS, id, partsInfo_.dGrade);
        partsName.Set(LanguageDataTable.GetObjectLanguage(id.ToString(CultureInfo.InvariantCulture)), false);
        // Without a callback, as when the shop screen is gone, the result is null and the part
        // counts as not worn.
        var isWorn = Shop.IsWear?.Invoke(id) == true;
        wear.Shown(isWorn);
        worn.Shown(isWorn);
        var isForGood = Inventory.IsOwnForGood(id);
        // The price and the owned mark appear only on the tab for the player's own sex. There a
        // rented part still shows its price, because it isn't owned for good.
        var isSold = Shop.IsCurrSelectTabType(EAvatarShopListTabType.MyGender);
        owned.Shown(isSold && isForGood);
        btnBuy.Shown(isSold && !isForGood);
        // The seven days must agree with the term that Build writes on the button.
        btnBuy.Set(EPresentType.RUBY, SAvatarShop.GetClothItemPrice(EPresentType.RUBY, EPresentType.PARTS_7DAY, id));
        ShowTags(GamePriceInfo.GetSaleTagInfo(id));
    }

    protected override void Build()
    {
        var button = this.AddButton().Fill().OnTap(() => Shop.clothSelect?.Invoke(EEnumsAvatar.GetEnum(partsInfo_.parts), partsInfo_.partsID), null, rest: 10);
        button.AddImage("panel_card").Untouchable().Fill();
        wear = button.AddImage("panel_card_selected").Untouchable().Fill(-3);
        partsPanel = button.AddPart(new UIPartsPanel()).At(Anchor.Top, 0, -9).Size(104, 104);
        partsName = button.AddPart(new UIFlowText(Styles.Body with { Size = 16 })).Along(Edge.Bottom, 24, new Margins(6, 0, 6, 56));
        worn = button.AddPart(new WornMark());
        btnBuy = button.AddPart(new PriceButton { IsSmall = true }).At(Anchor.Bottom, 0, 8).Size(116, 46).OnTap(() => CommonUIInstance.instance.clothBuy.Set(partsInfo_.partsID));
        // The price is that of the shortest term; the window behind it has the others.
        btnBuy.Term = LanguageDataTable.GetSystemLanguage("SYS_TEXT_DAYS_TIME").With(7);
        owned = button.AddImage("panel_counter").Untouchable().At(Anchor.Bottom, 0, 12).Size(112, 38).Box;
        owned.AddLabel("", Styles.Small with { Size = 17, Colour = Colour.Parse("#7CF5B0") }).Fill(new Margins(6, 1, 6, 3)).Say("clothes_owned").MinSize = 11;
        // The badges for new and hot can share a place, as a tag equals at most one of the two
        // values. The sale badge sits lower because it can appear together with either.
        newTack = button.AddImage("badge_new").Untouchable().At(Anchor.TopLeft, -6, 6).Size(52, 28);
        hotTack = button.AddImage("badge_hot").Untouchable().At(Anchor.TopLeft, -6, 6).Size(52, 28);
        saleTack = button.AddImage("badge_sale").Untouchable().At(Anchor.TopLeft, -6, -30).Size(60, 28);
        txtSale = saleTack.AddLabel("", Styles.Heading with { Size = 15, Outline = 2 }).At(Anchor.Bottom, 0, -18).Size(60, 20);
    }

    /// <summary>Tags have a start and an end. The reduced price doesn't depend on them.</summary>
    private void ShowTags(in SSaleTagInfo info)
    {
        var now = ANetManager.Instance.unixTimeStamp;
        // The start is excluded and the end included: with frTs 100 and toTs 200, the tags show
        // from 101 to 200.
        var isNow = info.frTs < now && now <= info.toTs;
        newTack.Shown(isNow && info.tag == New);
        hotTack.Shown(isNow && info.tag == Hot);
        saleTack.Shown(isNow && info.sale != 0);
        // Also set when there is no sale; the "-0%" isn't seen, because the label lies in the
        // hidden badge.
        txtSale.Text = "-{0}%".With(info.sale);
    }
}
