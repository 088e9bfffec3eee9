namespace GameLib.Plaza;

/// <summary>The game's characters on the street.</summary>
public enum EStarSquareNpcType
{
    Vendor,
    WorldBoss,
}
