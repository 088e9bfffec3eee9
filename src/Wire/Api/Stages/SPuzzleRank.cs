namespace GameLib.Wire;

/// <summary>A place in a stage's ranking.</summary>
public struct SPuzzleRank
{
    /// <summary>The player's number.</summary>
    public long sn;

    public int score;
}
