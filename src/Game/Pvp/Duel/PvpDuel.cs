namespace GameLib;

/// <summary>A duel with another player. There are none yet.</summary>
public sealed class PvpDuel
{
    public void InitPlayerInfo() { }
}
