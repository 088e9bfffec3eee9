using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>The pieces that a contest entry must have. Shows those that are still missing, or a tick if there are none.</summary>
public sealed class WardrobeNeeds : UiPart
{
    private readonly Dictionary<EAVATAR_PARTS, Image> notices = [];
    private Image missing = null!, registPossibleFx = null!;

    public bool AreMet => registPossibleFx.Object.IsShown;

    public void Show(EWARDROBE_TYPE type, WardrobeAvatar avatar)
    {
        this.Shown(type != EWARDROBE_TYPE.BASIC);
        if (type == EWARDROBE_TYPE.BASIC) return;
        foreach (var (slot, notice) in notices)
        {
            var isNeeded = slot switch
            {
                EAVATAR_PARTS.FACE => type == EWARDROBE_TYPE.IDEAL,
                EAVATAR_PARTS.SHOES => type == EWARDROBE_TYPE.STYLE,
                _ => true,
            };
            notice.Shown(isNeeded && !avatar.isWearParts(slot));
        }
        missing.Shown(notices.Values.Any(static notice => notice.Object.IsShown));
        registPossibleFx.Shown(!missing.Object.IsShown);
    }

    protected override void Build()
    {
        // All in one notice: each by itself would look like a button, or like one more slot.
        missing = this.Size(330, 62).AddImage("panel_notice").Named("TutorialPartsPivot").Untouchable().At(Anchor.Left).Size(330, 58)
            .AsRow(18, Anchor.Center, new Margins(26, 0, 26, 2)).Fit(width: true, height: false);
        foreach (var slot in (ReadOnlySpan<EAVATAR_PARTS>)[EAVATAR_PARTS.FACE, EAVATAR_PARTS.HAIR, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS, EAVATAR_PARTS.SHOES])
            notices.Add(slot, missing.AddImage(UIIconHelper.instance.GetPartsIcon(slot)).Untouchable().Size(36, 36));
        registPossibleFx = this.AddImage("icon_check").Named("TutorialPartsPivot").Untouchable().At(Anchor.Left).Size(44, 44).Hidden();
    }
}
