using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The sewing time of a part for this player.</summary>
public static class SewingTime
{
    /// <summary>By how many percent all of the player's benefits shorten it.</summary>
    public static float Saved => Player.collection.GetBenefit(ECollectionBenefitType.AssemblyMinTime)
        + LevelDataTable.GetFpInfo(Player.playerOldFashionLv).minTime + Player.BenefitBpAssemblyMinTime();

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>In seconds.</summary>
    public static int Of(SAvatarParts part)
    {
        var seconds = TailorShopDataTable.GetBlueprintAssemblyTime(part);
        return seconds - (int)MathF.Round(Saved * seconds * 0.01f);
    }
}
