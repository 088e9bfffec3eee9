/*
 * Shows one reward in one of three ways. Ordinary rewards get a picture, name and amount from the
 * RewardView, items get a UIItemPanel in place of the picture, and a voucher for a certain item is
 * shown as that item with the number of vouchers on a badge. Build creates these parts, so it has
 * to run before Set.
 */
using System.Globalization;
using System.Numerics;

namespace GameLib;

/// <summary>One row of the reward popup. Items show how fine they are; a voucher for one shows the item and how many.</summary>
public sealed class ItemReward : UiPart
{
    private const float PartsSize = 96;

    private RewardView view = null!;
    private UIItemPanel partsPanel = null!;
    private Image overlap = null!;
    private Label txtOverlapRewardCount = null!;

    public void Set(SObtain obtain)
    {
        var (kind, item) = (EnumHelper.ConvertNetPresentValueToGameEnum(obtain.giftType), obtain.giftValue);
        // An item's name stands where others have their number.
        var name = !ObtainRows.IsItem(kind) && EnumHelper.TryGetPresentLanguage(obtain, out var known) ? known : "";
        var amount = kind == EPresentType.VIP_FREE_PATH ? "" : EnumHelper.GetPresentNameOrCount(obtain);
        // A voucher whose src is 0 names no item and is shown like an ordinary reward.
        var isFor = kind == EPresentType.PARTS_EXCHANGE_VOUCHER && obtain.src != 0;
        if (isFor)
        {
            (kind, item, amount) = (EnumHelper.DifferentiateFromPartsID(obtain.src), obtain.src, "");
            // Blueprints get their name through the tailor's table, other items by their ID.
            name = kind == EPresentType.BLUE_PRINT
                ? TailorShopDataTable.ConvertBpIdToPartsName(item)
                : LanguageDataTable.GetObjectLanguage(item.ToString(CultureInfo.InvariantCulture));
            // For three vouchers the badge says 3, while the amount in the row stays empty.
            txtOverlapRewardCount.Text = obtain.giftValue.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
        }
        // Asked only now, since a voucher has taken on the kind of its item above.
        var isItem = ObtainRows.IsItem(kind);
        view.Set(name, isItem ? null : EnumHelper.GetPresentSprite(obtain), amount);
        if (isItem) partsPanel.Set(kind, item, -1);
        // Both are set on each call, so nothing stays visible from an earlier reward.
        partsPanel.Shown(isItem);
        overlap.Shown(isFor);
    }

    protected override void Build()
    {
        view = this.AddPart(new RewardView()).Fill();
        partsPanel = this.AddPart(new UIItemPanel { initSize_ = new Vector2(PartsSize) }).At(0, 2);
        // Sits at 48, 42, near a corner of the panel of 96.
        overlap = this.AddImage("badge_count").Untouchable().At(PartsSize / 2, PartsSize / 2 - 6).Size(44, 44);
        txtOverlapRewardCount = overlap.AddLabel("", Styles.Heading with { Size = 22, Outline = 2 }).Fill(6);
        txtOverlapRewardCount.MinSize = 12;
    }
}
