using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Avatar;

// The outfit has two layers: what the player has chosen of their own, and over it what is only tried on.
public sealed partial class WardrobeManager
{
    private static readonly EAVATAR_PARTS[] slots = [.. EEnumsAvatar.tagParts.Keys.Order()];

    private SAvatarInfo chosen, tried;

    /// <summary>Subscribes to the player's possessions: a part that was being tried on becomes a chosen one when the player receives it.</summary>
    public WardrobeManager() => Possessions.Instance.Changes.Subscribe(_ =>
    {
        foreach (var slot in slots)
        {
            if (tried.PartsToFiledValue(slot) is var id && CanWear(id))
                PutOn(slot, id);
        }
    });

    /// <summary>The outfit that is seen: the chosen parts, and over them those that are only tried on.</summary>
    public SAvatarInfo replaceInfo
    {
        get
        {
            var seen = chosen;
            foreach (var slot in slots)
            {
                if (tried.PartsToFiledValue(slot) is > 0 and var id)
                    PutOn(ref seen, slot, id);
            }
            return seen;
        }
    }

    /// <summary>The outfit that would be saved.</summary>
    public SAvatarInfo chosenInfo => chosen;

    /// <summary>The outfit at the start, or the one saved last.</summary>
    public SAvatarInfo earlyInfo { get; private set; }

    public bool isClothesChange => GetPutOns(earlyInfo, chosen).Count > 0;

    /// <summary>Whether anything is seen that wouldn't be saved.</summary>
    public bool IsTryingOn => Array.Exists(slots, slot => tried.PartsToFiledValue(slot) > 0);

    /// <summary>An outfit with other parts put on.</summary>
    public static SAvatarInfo With(SAvatarInfo outfit, params ReadOnlySpan<int> parts)
    {
        foreach (var id in parts) PutOn(ref outfit, AvatarDataTable.ConvertPartsIDToAreaEnum(id), id);
        return outfit;
    }

    /// <summary>Puts on a whole outfit, as far as it is the player's, and nothing else.</summary>
    public void Choose(in SAvatarInfo outfit) => (chosen, tried) = (FilterOutNotOwnParts(outfit), default);

    public void PutAll(SAvatarInfo _avatar_info)
    {
        Choose(_avatar_info);
        earlyInfo = chosen;
    }

    /// <summary>Discards all changes.</summary>
    public void PutEarlyIntoReplace() => Choose(earlyInfo);

    /// <summary>Called after saving: the chosen outfit is the saved one.</summary>
    public void PutReplaceIntoEarly() => earlyInfo = chosen;

    /// <summary>Chooses a part of the player's own, or tries on any other.</summary>
    public void PutOn(EAVATAR_PARTS slot, int id)
    {
        PutOn(ref tried, slot, id);
        if (!CanWear(id)) return;
        tried.Replace(slot, 0);
        PutOn(ref chosen, slot, id);
    }

    /// <summary>Takes a part out of both layers. If it was only being tried on, the chosen part below it is seen again.</summary>
    public void TakeOff(int id) => (chosen, tried) = (Without(chosen, id), Without(tried, id));

    /// <summary>Chooses a gesture or one of the three dances; 0 for none.</summary>
    public void PutOn(EAVATAR_MOTION kind, int id, int place) => chosen.Replace(kind, id, place);

    /// <summary>Whether a part or a motion is seen.</summary>
    public bool IsWear(int _id) => IsIn(replaceInfo, _id);

    /// <summary>Takes a part away. What it had replaced of the saved outfit is worn again, unless something else is in the way by now.</summary>
    private void Lose(int id)
    {
        earlyInfo = Without(earlyInfo, id);
        if (!IsIn(chosen, id)) return;
        chosen = Without(chosen, id);
        foreach (var slot in slots)
        {
            var former = earlyInfo.PartsToFiledValue(slot);
            if (IsInTheWay(former, id) && !Clashes(chosen, former)) chosen.Replace(slot, former);
        }
    }

    /// <summary>Adds a part to an outfit. Whatever covers a place that it needs comes off, a whole set included.</summary>
    private static void PutOn(ref SAvatarInfo outfit, EAVATAR_PARTS slot, int id)
    {
        foreach (var other in slots)
        {
            if (IsInTheWay(outfit.PartsToFiledValue(other), id))
                outfit.Replace(other, 0);
        }
        outfit.Replace(slot, id);
    }

    private static SAvatarInfo Without(SAvatarInfo outfit, int id)
    {
        var slot = AvatarDataTable.ConvertPartsIDToAreaEnum(id);
        if (outfit.PartsToFiledValue(slot) == id) outfit.Replace(slot, 0);
        return outfit;
    }

    private static bool IsIn(SAvatarInfo outfit, int id) =>
        id > 0 && (Array.Exists(slots, slot => outfit.PartsToFiledValue(slot) == id) || outfit.v == id || outfit.x == id || outfit.y == id || outfit.z == id);

    /// <summary>Whether two parts can't be worn together.</summary>
    private static bool IsInTheWay(int part, int other) => Places(part).Exists(Places(other).Contains);

    private static bool Clashes(SAvatarInfo outfit, int part) => Array.Exists(slots, slot => IsInTheWay(outfit.PartsToFiledValue(slot), part));

    private static List<EAVATAR_PARTS> Places(int part) => EEnumsAvatar.GetOccupySlot(AvatarDataTable.GetAvatarParts(part));

    private static bool CanWear(int part) => Inventory.IsOwnParts(part) && AvatarDataTable.IsForPlayer(part);
}
