namespace GameLib.Wire;

/// <summary>The experience that a player's level begins with.</summary>
public struct SLevelExp
{
    public int level;
    public int exp;
}
