namespace GameLib.Puzzle;

/// <summary>The limits that a play can have.</summary>
public enum EGameMode
{
    MoveLimit = 0,
    TimeLimit = 1,
    NoLimit = 99,
}
