namespace GameLib.Wire;

/// <summary>A level of power in a battle.</summary>
public struct SBattleRoyalPowerLv
{
    public int level;

    /// <summary>The power gauge from which the level applies.</summary>
    public int gauge;

    /// <summary>Blocks for an attack.</summary>
    public int needBlock;

    /// <summary>
    /// How much more a special attack of this level counts when the target's game adds up one opponent's hits, to tell whether they are
    /// harassment. The attack drops one large impediment at every level.
    /// </summary>
    public int addSkillBlock;
}
