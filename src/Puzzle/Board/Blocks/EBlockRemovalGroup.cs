namespace GameLib.Puzzle;

/// <summary>The groups of blocks that missions count.</summary>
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
