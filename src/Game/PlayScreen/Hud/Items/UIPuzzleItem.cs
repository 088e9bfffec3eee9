using System.Globalization;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The button of an item that helps in a play. When the player has none left, more can be bought there.</summary>
public sealed class UIPuzzleItem(EPuzzleItemType type) : UiPart
{
    private static readonly System.Numerics.Vector4 lockedTint = new(0.25f, 0.25f, 0.25f, 1);

    private Label itemCntText = null!;
    private Image countBadge = null!, lockedImage = null!, itemIconImage = null!, itemSelectFx = null!;

    public EPuzzleItemType itemType => type;

    public Button useItemButton { get; private set; } = null!;

    public Button buyItemButton { get; private set; } = null!;

    public string Count => countBadge.Object.IsShown ? itemCntText.Text : "";

    public bool IsLocked => lockedImage.Object.IsShown;

    public bool IsSelected
    {
        get => itemSelectFx.Object.IsShown;
        set => itemSelectFx.Shown(value);
    }

    /// <summary>The first stage at which an item is available.</summary>
    public static int OpensAt(EPuzzleItemType item) => item switch
    {
        EPuzzleItemType.ToyHammer => 10,
        EPuzzleItemType.YoYo => 12,
        _ => 15,
    };

    public void Lock(int count)
    {
        Show(count, true);
        countBadge.Hidden();
        buyItemButton.Hidden();
    }

    /// <param name="count">How many the player has.</param>
    /// <param name="isUsable">Whether the play is at a point where an item can be used.</param>
    /// <param name="isLesson">Whether a lesson gives this one away.</param>
    public void Unlock(int count, bool isUsable, bool isLesson)
    {
        Show(count, false);
        // Between two moves it is disabled without turning grey, which would distract from the board.
        this.Group().IsInteractable = isUsable;
        countBadge.Shown(!isLesson && count > 0);
        buyItemButton.Shown(!isLesson && count <= 0);
    }

    protected override void Build()
    {
        this.Size(96, 100);
        useItemButton = this.AddButton("hud_item").Fill();
        itemIconImage = useItemButton.AddImage(EnumHelper.GetPresentSprite(EnumHelper.ConvertPuzzleItemToGameEnum(type)), "Icon").Untouchable().At(0, 4).Size(72, 72);
        itemIconImage.KeepsShape = true;
        lockedImage = useItemButton.AddImage("hud_item_lock").Untouchable().At(0, 4).Hidden();
        var sign = lockedImage.AddImage("hud_title").Untouchable().At(Anchor.Bottom, 0, -32).Size(96, 32).Tint(Colour.Parse("#A07CFF"));
        sign.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAGE_EN").With(OpensAt(type)), Styles.Small with { Size = 17, Colour = Colour.White })
            .Fill(new Margins(8, 0, 8, 2))
            .MinSize = 12;
        itemSelectFx = this.AddImage("hud_item_selected").Untouchable().Fill(-12).Hidden();
        itemSelectFx.Object.ScaleTo(1.08f, 0.4f).Ease(Ease.InOutSine).PingPong();
        countBadge = this.AddImage("badge_count").Untouchable().At(Anchor.BottomRight, 8, -2);
        itemCntText = countBadge.AddLabel("0", Styles.Heading with { Size = 22, Outline = 1.5f }).Fill(new Margins(2, 0, 2, 2));
        buyItemButton = this.AddIconButton("plus", isPrimary: true).At(Anchor.BottomRight, 10, -8).Size(48, 48).Hidden();
    }

    private void Show(int count, bool isLocked)
    {
        useItemButton.IsInteractable = !isLocked;
        lockedImage.Shown(isLocked);
        itemIconImage.Tint = isLocked ? lockedTint : Colour.White;
        itemCntText.Text = count.ToString(CultureInfo.InvariantCulture);
    }
}
