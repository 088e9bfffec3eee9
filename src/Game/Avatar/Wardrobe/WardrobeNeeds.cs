using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>The pieces without which no contest takes an entry; those that are still missing are lit.</summary>
public sealed class WardrobeNeeds : UiPart
{
    private readonly Dictionary<EAVATAR_PARTS, Image> notices = [];
    private Image registPossibleFx = null!;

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
        registPossibleFx.Shown(!notices.Values.Any(static notice => notice.Object.IsShown));
    }

    protected override void Build()
    {
        var row = this.Size(330, 62).AddRow(8, Anchor.Left).Fill();
        foreach (var slot in (ReadOnlySpan<EAVATAR_PARTS>)[EAVATAR_PARTS.FACE, EAVATAR_PARTS.HAIR, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS, EAVATAR_PARTS.SHOES])
        {
            var notice = row.AddImage("button_round_primary").Untouchable().Size(54, 54);
            notice.AddImage(UIIconHelper.instance.GetPartsIcon(slot)).Untouchable().At(0, 2).Size(32, 32);
            notices.Add(slot, notice);
        }
        registPossibleFx = row.AddImage("icon_check").Untouchable().Size(44, 44).Hidden();
    }
}
