namespace GameLib;

/// <summary>How much fabric the player gets for parts.</summary>
public static class FabricYield
{
    private const int LessonFabric = 20;

    /// <summary>Before any bonus. The part of the lesson yields the same for everybody.</summary>
    public static int Base(SAvatarParts part) =>
        SInventory.IsDisassemblyTutorialParts(part.partsID) ? LessonFabric : TailorShopDataTable.GetDisassemblyAddFabric(part);

    /// <summary>With what the fashion level and the collections add.</summary>
    public static int Whole(SAvatarParts part)
    {
        var player = PlayerInfo.Instance;
        var more = LevelDataTable.GetFpInfo(player.playerOldFashionLv).addFabric + (int)player.collection.GetBenefit(ECollectionBenefitType.DisassemblyAddFabric);
        return With(Base(part), more);
    }

    /// <summary>A half is rounded to the even number.</summary>
    public static int With(int fabric, int percent) => fabric + (int)MathF.Round(fabric * percent * 0.01f);
}
