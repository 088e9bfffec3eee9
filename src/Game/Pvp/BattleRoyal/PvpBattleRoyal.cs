namespace GameLib;

/// <summary>A battle among many players. There are none yet.</summary>
public sealed class PvpBattleRoyal
{
    public void InitPlayerInfo() { }
}
