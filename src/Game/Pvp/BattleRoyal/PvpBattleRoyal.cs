namespace GameLib;

/// <summary>A battle among many players. There are none yet.</summary>
public sealed class PvpBattleRoyal
{
    /// <summary>The stage of the battle as its server announces it.</summary>
    public int currBattleRoyalStage { get; set; }

    public void InitPlayerInfo() { }
}
