namespace GameLib.Puzzle;

public enum EPuzzleState
{
    None,
    Load,
    Ready,
    Intro,
    /// <summary>The board moves: swaps, falls, matches and blasts run.</summary>
    Play,
    /// <summary>The board rests and waits for the player's move.</summary>
    Idle,
    Shuffle,
    Item,
    Freeze,
    Unfreeze,
    Dead,
    BoardUpdating,
    Clear,
    Bonus,
    Result,
    GameOver,
    Continue,
    TcpRcvWait,
}
