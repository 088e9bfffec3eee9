using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>One entry of the reward window. Items show their grade; a voucher for a part shows the part and the amount.</summary>
public sealed class ItemReward : UiPart
{
    private const float PartsSize = 104, PartsHeight = 16, AloneSize = 130;

    /// <summary>The size of a part that the player owned already, which leaves room for the words above it.</summary>
    private const float DoubleScale = 0.8f;

    /// <summary>How far above the middle a part stands that the player owned already.</summary>
    private const float DoubleHeight = 2;

    private float scale = 1;

    private RewardView view = null!;
    private UIItemPanel partsPanel = null!;
    private Image overlap = null!;
    private Label txtOverlapRewardCount = null!;

    /// <summary>Makes the reward larger, for a window that shows no other.</summary>
    public ItemReward Alone()
    {
        view.PictureSize = AloneSize;
        scale = AloneSize / PartsSize;
        return this;
    }

    /// <param name="reason">A text that says what the reward is for, shown in place of its kind.</param>
    public void Set(SObtain obtain, string reason = "")
    {
        var (kind, item) = (obtain.Kind, obtain.giftValue);
        var isFor = kind == EPresentType.PARTS_EXCHANGE_VOUCHER && obtain.src != 0;
        if (isFor)
        {
            (kind, item) = (EnumHelper.DifferentiateFromPartsID(obtain.src), obtain.src);
            if (reason.Length == 0) reason = LanguageDataTable.GetUILanguage("reward_double").With(obtain.giftValue);
        }
        var isItem = ObtainRows.IsItem(kind);
        partsPanel.Shown(isItem).At(0, isFor ? DoubleHeight : PartsHeight).Scale(isFor ? scale * DoubleScale : scale);
        overlap.Shown(isFor);
        txtOverlapRewardCount.Text = "{0}".With(obtain.giftValue);
        if (isItem)
        {
            // Items show their name in place of an amount.
            partsPanel.Set(kind, item, -1);
            view.Set(reason, null, EnumHelper.GetPresentNameOrCount(kind, item));
            return;
        }
        EnumHelper.TryGetPresentLanguage(obtain, out var name);
        view.Set(reason.Length > 0 ? reason : name, EnumHelper.GetPresentSprite(obtain), kind == EPresentType.VIP_FREE_PATH ? "" : EnumHelper.GetPresentNameOrCount(obtain));
    }

    protected override void Build()
    {
        view = this.AddPart(new RewardView()).Fill();
        partsPanel = this.AddPart(new UIItemPanel { initSize_ = new Vector2(PartsSize) }).At(0, PartsHeight);
        overlap = this.AddImage("badge_count").Untouchable().At(PartsSize / 2, -24).Size(44, 44);
        txtOverlapRewardCount = overlap.AddLabel("", Styles.Heading with { Size = 22, Outline = 2 }).Fill(6);
        txtOverlapRewardCount.MinSize = 12;
    }
}
