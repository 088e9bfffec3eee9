using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The clothes that an entry must have on, each with a mark once it has.</summary>
public sealed class ContestNeeds : UiPart
{
    private static readonly EAVATAR_PARTS[] style = [EAVATAR_PARTS.HAIR, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS, EAVATAR_PARTS.SHOES];
    private static readonly EAVATAR_PARTS[] idealType = [EAVATAR_PARTS.HAIR, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS, EAVATAR_PARTS.FACE];

    private readonly List<(Image Sign, Image Worn)> needs = [];

    /// <summary>Shows which of the clothes an outfit has, and returns the names of those that it lacks.</summary>
    public List<string> Set(bool isStyle, SAvatarInfo outfit)
    {
        var slots = isStyle ? style : idealType;
        var missing = new List<string>();
        for (var i = 0; i < slots.Length; i++)
        {
            var isWorn = AvatarDataTable.IsSetConnectParts(slots[i], outfit.t) || outfit.PartsToFiledValue(slots[i]) != 0;
            needs[i].Sign.Picture = UIIconHelper.instance.GetPartsIcon(slots[i]);
            needs[i].Sign.Opacity(isWorn ? 1 : 0.45f);
            needs[i].Worn.Shown(isWorn);
            if (!isWorn) missing.Add(AvatarDataTable.GetPartsName(slots[i]));
        }
        return missing;
    }

    protected override void Build()
    {
        var row = this.AddRow(10).Fill();
        for (var i = 0; i < style.Length; i++)
        {
            var place = row.AddWell().Size(84, 84);
            var sign = place.AddImage(null, "Part").Untouchable().Size(60, 60);
            needs.Add((sign, place.AddImage("icon_check").Untouchable().At(Anchor.BottomRight, 4, -4).Size(34, 34).Tint(Colour.Parse("#7CFF9A"))));
        }
    }
}
