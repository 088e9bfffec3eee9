namespace GameLib.AssetBuilder.Levels;

/// <summary>Everything that a level file says about one cell.</summary>
internal sealed class LevelCell(int x, int y, int line)
{
    public int X => x;

    public int Y => y;

    /// <summary>The line of the file that describes the cell, for error messages.</summary>
    public int Line => line;

    public bool HasGround;

    /// <summary>The product name of the block on the cell, or null.</summary>
    public string? Block;

    /// <summary>The direction in which a spawn spot feeds the board, or null.</summary>
    public char? Spawn;

    /// <summary>The letter of the rules that the spawn spot follows; null for the level's.</summary>
    public char? SpawnRule;

    /// <summary>The direction in which blocks flow on from the cell.</summary>
    public char Flow = 'v';

    /// <summary>The direction of the rail on the cell, or null.</summary>
    public char? Rail;

    public int Glass, Chain;
    public bool IsUnlit, IsExit;

    /// <summary>Whether its block holds a dance card.</summary>
    public bool HasCard;

    public LevelCell? WarpExit;
    public (int Picture, int Width, int Height, bool IsFlipped)? Figure;

    public override string ToString() => $"({x}, {y})";
}
