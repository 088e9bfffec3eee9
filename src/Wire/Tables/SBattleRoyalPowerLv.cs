namespace GameLib.Wire;

/// <summary>A level of power in a battle.</summary>
public struct SBattleRoyalPowerLv
{
    public int level;

    /// <summary>The power gauge from which the level applies.</summary>
    public int gauge;

    /// <summary>Blocks for an attack.</summary>
    public int needBlock;

    /// <summary>The weight of a special attack when harassment is counted. It drops one large impediment at every level.</summary>
    public int addSkillBlock;
}
