using System.Collections.Frozen;
using static GameLib.Wire.EMissionType;

namespace GameLib.Wire;

/// <summary>Missions that the game and its server treat alike.</summary>
public static class MissionSets
{
    /// <summary>Missions about using bombs, which the season's battle path counts in each match.</summary>
    public static FrozenSet<EMissionType> Bombs { get; } = [UseRocketBomb, UseHoriBomb, UseVertBomb, UseBigBomb, UseRainbow, MixBomb];

    /// <summary>What a game reports after each play, for the missions of the day.</summary>
    public static FrozenSet<EMissionType> InPlays { get; } = [RemoveRedBlock, RemoveBlueBlock, RemoveGreenBlock, .. Bombs];

    /// <summary>Missions of the day that aren't about stages. Nobody can exchange them.</summary>
    public static FrozenSet<EMissionType> BesidePlays { get; } = [StarSquareObtainHeart, ClearEventTower, SendFriendPresent, PlayPvP, Payment, DailyMissionClear];
}
