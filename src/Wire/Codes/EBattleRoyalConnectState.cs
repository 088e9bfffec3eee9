namespace GameLib.Wire;

/// <summary>Where a battle royal stands. The negative ones are the client's own.</summary>
public enum EBattleRoyalConnectState : sbyte
{
    None = -99,
    Nothing = -9,
    LoadingTimeOut = -2,
    WaitForUserJoin = 0,
    StartCountDown = 1,
    StartCountZero = 2,
    PuzzlePlay = 3,
    PuzzleResult = 5,
}
