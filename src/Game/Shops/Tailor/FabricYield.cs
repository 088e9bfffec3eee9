using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>How much fabric the player gets for parts.</summary>
public static class FabricYield
{
    /// <summary>How many percent the fashion level and the collections add.</summary>
    public static int More =>
        LevelDataTable.GetFpInfo(Player.playerOldFashionLv).addFabric + (int)Player.collection.GetBenefit(ECollectionBenefitType.DisassemblyAddFabric);

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>The fabric without bonuses. The tutorial's part yields the same for everybody.</summary>
    public static int Base(SAvatarParts part) =>
        SInventory.IsDisassemblyTutorialParts(part.partsID) ? FNetProtocol.TutorialClothesDisassembly.Fabric : TailorShopDataTable.GetDisassemblyAddFabric(part);

    /// <summary>The fabric that a part gives, with all bonuses.</summary>
    public static int Whole(SAvatarParts part)
    {
        var fabric = Base(part);
        // Halves are rounded to the nearest even number, as on the server.
        return fabric + (int)MathF.Round(fabric * More * 0.01f);
    }
}
