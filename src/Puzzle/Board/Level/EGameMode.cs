namespace GameLib;

/// <summary>What limits a play.</summary>
public enum EGameMode
{
    MoveLimit = 0,
    TimeLimit = 1,
    NoLimit = 99,
}
