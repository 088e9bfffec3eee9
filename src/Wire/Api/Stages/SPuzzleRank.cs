namespace GameLib.Wire;

/// <summary>A place in a stage's ranking.</summary>
public struct SPuzzleRank
{
    /// <summary>How many places a stage's ranking shows. If fewer players have won, the game's own characters fill the rest.</summary>
    public const int Shown = 5;

    /// <summary>The player's number.</summary>
    public long sn;

    public int score;
}
