/*
 * Numbers the duel's states within an sbyte; 0 has no name, so a default value is no state.
 */
namespace GameLib.Wire;

/// <summary>Where a duel stands.</summary>
public enum EDuelConnectState : sbyte
{
    Nothing = -9,
    MatchingCancel = -5,
    LoadingTimeOut = -2,
    MatchWaitingTimeOut = -1,
    MatchRegist = 1,
    MatchSuccess = 2,
    PuzzlePlay = 3,
    PuzzleEnd = 4,
    PuzzleResult = 5,
}
