namespace GameLib;

/// <summary>How much sooner the player's garments are done.</summary>
public static class SewingTime
{
    /// <summary>In seconds, with everything that makes the tailor faster.</summary>
    public static int Of(SAvatarParts part)
    {
        var player = PlayerInfo.Instance;
        var seconds = TailorShopDataTable.GetBlueprintAssemblyTime(part);
        var faster = player.collection.GetBenefit(ECollectionBenefitType.AssemblyMinTime)
            + LevelDataTable.GetFpInfo(player.playerOldFashionLv).minTime + player.BenefitBpAssemblyMinTime();
        return seconds - (int)MathF.Round(faster * seconds * 0.01f);
    }
}
