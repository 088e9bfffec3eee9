namespace GameLib.Wire;

/// <summary>A level of power in a battle.</summary>
public struct SBattleRoyalPowerLv
{
    public int level;

    /// <summary>From where on the level applies.</summary>
    public int gauge;

    /// <summary>Blocks for an attack.</summary>
    public int needBlock;

    /// <summary>Impediments of a special attack.</summary>
    public int addSkillBlock;
}
