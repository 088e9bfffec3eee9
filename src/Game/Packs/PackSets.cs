using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>The garments that belong together in an event pack.</summary>
public static class PackSets
{
    /// <summary>The parts of a set in the order of their places; 0 for an empty place.</summary>
    public static int[] PartsOf(in SEventPackSet set) => [set.partsID1, set.partsID2, set.partsID3, set.partsID4];

    /// <summary>The parts that an avatar wears to show a set. Blueprints are replaced by their garments.</summary>
    public static int[] WearablesOf(in SEventPackSet set)
    {
        var reward = ((EPresentType)set.rewardType).IsGarment ? set.rewardValue : 0;
        return [.. PartsOf(set).Append(reward).Where(static part => part != 0).Select(static part =>
            EnumHelper.DifferentiateFromPartsID(part) == EPresentType.BLUE_PRINT ? TailorShopDataTable.ConvertBpIdToPartsId(part) : part)];
    }
}
