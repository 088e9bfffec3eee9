namespace GameLib;

/// <summary>What a mission counts.</summary>
public enum EBlockRemovalGroup
{
    Norms,
    AllBombs,
    Squares,
    FiveMatches,
    Crosses,
    Rainbows,
    Boxes,
    Buttons,
    Trophies,
    Coffee,
    PopStar,
    UnlitStage,
}
