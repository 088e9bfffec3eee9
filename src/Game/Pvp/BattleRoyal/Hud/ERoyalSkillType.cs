namespace GameLib.Pvp;

/// <summary>The skills of a battle, by the opponent whom they hit.</summary>
public enum ERoyalSkillType
{
    MoreObstacles = 1,
    FewerObstacles,
    CurrentNo1,
}
