using R3;

namespace GameLib.Puzzle;

/// <summary>
/// The events of a play. Each is a message to the manager's object; listeners run at once, before the
/// sender goes on.
/// </summary>
public partial class PuzzleManager
{
    public Observable<EPuzzleState> ObservePuzzleStateEnter() => Object.On<PuzzleStateEntered>().Select(static entered => entered.state);

    public Observable<EPuzzleState> ObservePuzzleStateExit() => Object.On<PuzzleStateExited>().Select(static exited => exited.state);

    public Observable<BlockSwapInfo> ObserveBlockSwapped() => Object.On<BlockSwapInfo>();

    public Observable<STimeExInfo> ObserveTimeExtended() => Object.On<STimeExInfo>();
}
