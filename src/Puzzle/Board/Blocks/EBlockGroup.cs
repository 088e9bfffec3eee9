namespace GameLib.Puzzle;

/// <summary>The family of a block type, which decides how it behaves.</summary>
public enum EBlockGroup
{
    Dummy = 0x0,
    Norm = 0x100,
    Bomb = 0x200,
    Sbomb = 0x300,

    /// <summary>Stands still, as boxes do.</summary>
    Stobst = 0x400,

    /// <summary>Falls, but never matches.</summary>
    Obst = 0x1100,

    Bind = 0x1200,
    Floor = 0x1300,
    Figure = 0x1400,
    Collection = 0x1500,
    Shield = 0x2100,
    Seal = 0x2200,
    MASK = 0xFF00,
}
