using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>The parts that an avatar wears. Putting one on removes all that share a slot with it, a whole set included.</summary>
public sealed class AvatarOutfit
{
    /// <summary>The order in which a record's parts are put on.</summary>
    private static readonly EAVATAR_PARTS[] order =
    [
        EAVATAR_PARTS.HAIR, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS, EAVATAR_PARTS.SHOES, EAVATAR_PARTS.ACC_HAIR, EAVATAR_PARTS.ACC_HAND,
        EAVATAR_PARTS.ACC_SOCKS, EAVATAR_PARTS.ACC_GLASS, EAVATAR_PARTS.ACC_GLOVE, EAVATAR_PARTS.ACC_WING, EAVATAR_PARTS.SET, EAVATAR_PARTS.FACE,
        EAVATAR_PARTS.ACC_HTAIL, EAVATAR_PARTS.ACC_AMBIENT,
    ];

    private readonly List<Worn> parts = [];

    /// <param name="Row">The part.</param>
    /// <param name="Place">The slot that is named in its row. Sets have a slot of their own.</param>
    /// <param name="Covers">All slots that it takes.</param>
    public readonly record struct Worn(SAvatarParts Row, EAVATAR_PARTS Place, List<EAVATAR_PARTS> Covers);

    public IReadOnlyList<Worn> Parts => parts;

    /// <summary>The outfit of a record; null when the record contains an unknown part.</summary>
    public static AvatarOutfit? Of(in SAvatarInfo record)
    {
        var outfit = new AvatarOutfit();
        foreach (var place in order)
        {
            if (record.PartsToFiledValue(place) is > 0 and var id && !outfit.Put(id))
                return null;
        }
        return outfit;
    }

    /// <summary>The part that covers a slot; its id is 0 when there is none.</summary>
    public SAvatarParts In(EAVATAR_PARTS place) => parts.Find(part => part.Place == place || part.Covers.Contains(place)).Row;

    public bool Has(int id) => parts.Exists(part => part.Row.partsID == id);

    /// <summary>Puts a part on; false for an unknown id.</summary>
    public bool Put(int id)
    {
        var row = AvatarDataTable.GetAvatarParts(id);
        if (row.partsID == 0) return false;
        var part = new Worn(row, EEnumsAvatar.GetEnum(row.parts), EEnumsAvatar.GetOccupySlot(row));
        parts.RemoveAll(other => other.Place == part.Place || other.Covers.Exists(part.Covers.Contains));
        parts.Add(part);
        return true;
    }

    public void TakeOff(EAVATAR_PARTS place) => parts.RemoveAll(part => part.Place == place || part.Covers.Contains(place));

    public void TakeOff(int id) => parts.RemoveAll(part => part.Row.partsID == id);

    /// <summary>Puts default parts into the slots that must not be empty.</summary>
    public void FillDefaults(EAVATAR_GENDER gender)
    {
        foreach (var place in EEnumsAvatar.tagParts.Keys)
        {
            if (AvatarDataTable.GetDefaultParts(gender, place) is > 0 and var id && In(place).partsID == 0)
                Put(id);
        }
    }

    public AvatarOutfit Copy()
    {
        var copy = new AvatarOutfit();
        copy.parts.AddRange(parts);
        return copy;
    }
}
