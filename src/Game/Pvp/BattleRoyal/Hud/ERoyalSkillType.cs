namespace GameLib.Pvp;

/// <summary>Whom a skill of the battle seeks out.</summary>
public enum ERoyalSkillType
{
    MoreObstacles = 1,
    FewerObstacles,
    CurrentNo1,
}
