/*
 * Draws one card of the rewards: the item's panel, a tag for new or already owned, a star, a
 * voucher and a number. Build creates all of these once, and Set then decides from the PackItem
 * made of the card which of them are shown. Because Set writes each of them on every call, a unit
 * can be given another card without a reset.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>An item that came out of packs, beside all others.</summary>
public sealed class SupportPackRewardUnit : UiPart
{
    public const float Width = 146;

    private UIItemPanel itemPanel = null!;
    private Label txtCount = null!, newTack = null!, overlabTack = null!;
    private Image partsVoucher = null!, collectionObtain = null!;

    public void Set(in SPackObtain card)
    {
        var item = PackItem.Of(card);
        Object.IsShown = true;
        itemPanel.Set(item.Kind, item.Id, item.IsDouble ? -1 : card.grade);
        itemPanel.ResetPanelSize(new Vector2(Width));
        newTack.Shown(item.IsNew);
        overlabTack.Shown(item.IsDouble);
        partsVoucher.Shown(item is { IsDouble: true, Count: > 0 });
        collectionObtain.Shown(item is { IsOfEventPack: true, IsDouble: false });
        // An item with an Id shows its number only as a double: with Id 7 and Count 1 it has none,
        // but as a double with Count 30 it reads x30 beside the voucher. With Id 0, any Count
        // above zero is shown.
        var hasNumber = item.Count > 0 && (item.Id == 0 || item.IsDouble);
        txtCount.Shown(hasNumber);
        itemPanel.HasNumber = hasNumber;
        txtCount.Text = "x{0}".With(item.Count);
    }

    protected override void Build()
    {
        this.Size(Width, Width);
        itemPanel = this.AddPart(new UIItemPanel { initSize_ = new Vector2(Width) });
        collectionObtain = this.AddImage("star_on").Untouchable().At(Anchor.TopRight, 10, 10).Size(44, 44);
        partsVoucher = this.AddImage(UIIconHelper.instance.GetIcon(EPresentType.PARTS_EXCHANGE_VOUCHER, true), "Voucher").Untouchable().At(Anchor.BottomLeft, 2, 2).Size(50, 50);
        txtCount = this.AddLabel("", Styles.Gold with { Size = 26 }, Anchor.Right).Along(Edge.Bottom, 34, new Margins(40, 0, 14, 6));
        newTack = AddTag("NEW", Styles.Title);
        overlabTack = AddTag("pack_owned", Styles.Heading with { Colour = Colour.Parse("#CDBBFF") });

        Label AddTag(string text, TextStyle style) =>
            this.AddLabel("", style with { Size = 20 }, Anchor.Left).At(Anchor.TopLeft, 12, -8).Size(120, 28).Say(text);
    }
}
