namespace GameLib;

/// <summary>How far the player is with the puzzle.</summary>
public sealed class SPuzzleGameInfo
{
    /// <summary>The kind of the present or next play.</summary>
    public EPuzzlePlayType gameType { get; set; } = EPuzzlePlayType.Normal;

    /// <summary>The highest normal stage that has been won.</summary>
    public int lastClearStage { get; set; }
}
