using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The sewing time of a part for this player.</summary>
public static class SewingTime
{
    /// <summary>In seconds, shortened by all of the player's benefits.</summary>
    public static int Of(SAvatarParts part)
    {
        var player = PlayerInfo.Instance;
        var seconds = TailorShopDataTable.GetBlueprintAssemblyTime(part);
        var faster = player.collection.GetBenefit(ECollectionBenefitType.AssemblyMinTime)
            + LevelDataTable.GetFpInfo(player.playerOldFashionLv).minTime + player.BenefitBpAssemblyMinTime();
        return seconds - (int)MathF.Round(faster * seconds * 0.01f);
    }
}
