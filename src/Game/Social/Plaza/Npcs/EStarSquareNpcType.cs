namespace GameLib;

/// <summary>The game's characters on the street.</summary>
public enum EStarSquareNpcType
{
    Vendor,
    WorldBoss,
}
