namespace GameLib;

/// <summary>The game's own people on the street.</summary>
public enum EStarSquareNpcType
{
    Vendor,
    WorldBoss,
}
