using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The garments that belong together in event packs.</summary>
internal static class PackSets
{
    private const int SetsOfAPack = 1000;
    private const string Had = "had of a set";

    public static bool IsEventPack(EPresentType present) => present is >= EPresentType.EVENT_PACK_01 and <= EPresentType.EVENT_PACK_03;

    /// <summary>The packs that have sets, in their order.</summary>
    public static List<EPresentType> Packs(GameRules rules) => [.. All(rules).Select(static row => (EPresentType)(row.setId / SetsOfAPack)).Where(IsEventPack).Distinct().Order()];

    /// <summary>The sets that suit the player.</summary>
    public static List<SEventPackSet> Of(Call call)
    {
        var sex = call.Sex();
        return All(call.Rules).FindAll(row => row.gender == sex);
    }

    public static List<SEventPackSet> Of(Call call, EPresentType pack) => Of(call).FindAll(row => row.setId / SetsOfAPack == (int)pack);

    /// <summary>Whether the player has had a garment of a set, even if it was taken apart since.</summary>
    public static bool HasHad(Call call, int part) => part != 0 && (call.Owns(part) || call.HasClaimed(Had, part));

    /// <summary>Notes that the player has had a garment. To be called before it is taken apart.</summary>
    public static void Remember(Call call, int part)
    {
        if (Of(call).Exists(row => PartsOf(row).Contains(part))) call.Claim(Had, part);
    }

    /// <summary>The garments of a set by their places in it; 0 for an empty place.</summary>
    public static int[] PartsOf(SEventPackSet row) => [row.partsID1, row.partsID2, row.partsID3, row.partsID4];

    private static List<SEventPackSet> All(GameRules rules) => rules.Rows<SEventPackSet>("event_pack.tableEventPackSet");
}
