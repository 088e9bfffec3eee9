using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Moves the floating cells a rail step after each move of the player.</summary>
public partial class PzlBoardManager : IUpdated
{
    private const float RailRestTime = 0.75f;
    private const float RailStepTime = 0.2f;

    private Routine? railRoadUpdateCrt;

    public int railUpdateTurnCnt { get; private set; }

    public bool IsRailRoadUpdating() => railRoadUpdateCrt != null;

    void IUpdated.Update() => CheckBoardUpdate();

    /// <summary>Starts the rail step that follows each move, as soon as the board rests.</summary>
    public void CheckBoardUpdate()
    {
        if (World.Find<PuzzleManager>() is not { } play || play.accumUsedMoves.Value < 1) return;
        if (railRoadUpdateCrt != null || !BoardUpdatePossible()) return;
        // Cells on their way take part in no match, so the matches of a swap come first.
        if (play.state.CurrentValue == EPuzzleState.Play && play.matchCheckScheduled.Count > 0) return;
        railUpdateTurnCnt++;
        var routine = Start(RearrageBoard(EndRailStep));
        // Without floating cells the routine has finished at once.
        railRoadUpdateCrt = routine.IsRunning ? routine : null;
    }

    /// <summary>Whether a block or a cell is still changing its place after the last move.</summary>
    public bool IsRearranging => railRoadUpdateCrt != null || floatingTiles.Length > 0 && BoardUpdatePossible()
        || BlockManager.instance.rentedBlocks.Any(static block => block.isLocked);

    public bool BoardUpdatePossible()
    {
        if (railUpdateTurnCnt >= PuzzleManager.instance.accumUsedMoves.Value) return false;
        foreach (var tile in Tiles.Values)
        {
            if (!tile.IsEnabledTile()) continue;
            if (tile.block is { isLocked: true }) return false;
            if (tile.GetMainBlock() is (RainbowBomb or BombBlock) and { isReplacable: false }) return false;
        }
        return true;
    }

    public IEnumerator<Wait> RearrageBoard(Action _callback)
    {
        if (floatingTiles.Length > 0)
        {
            foreach (var tile in floatingTiles) tile.Lock();
            yield return Wait.Seconds(RailRestTime);
            foreach (var tile in floatingTiles) SetOff(tile);
            yield return Wait.Seconds(RailStepTime);
            Arrive();
            AimSpawners();
            SetupTileLinks();
        }
        railRoadUpdateCrt = null;
        _callback();
    }

    private void StopRailRoad()
    {
        railRoadUpdateCrt?.Stop();
        railRoadUpdateCrt = null;
    }

    private void SetOff(WorldTile tile)
    {
        if (tile.prevLink != null) tile.prevLink.nextLink = null;
        if (tile.nextLink != null) tile.nextLink.prevLink = null;
        var rail = GetRail(tile.LocalPlace)!;
        var next = rail.nextRail!;
        // A cell that enters a warp slides in at the far end.
        tile.Object.Position = next.LocalPlace == rail.LocalPlace + rail.railDir
            ? rail.Object.Position
            : next.Object.Position - next.railDir.ToVector() * cellSize;
        var (from, to) = (tile.Object.Position, next.Object.Position);
        tile.Object.Vary(0, 1, RailStepTime, share =>
        {
            tile.Object.Position = Vector3.Lerp(from, to, share);
            tile.UpdateBlockPositions();
        });
    }

    private void Arrive()
    {
        foreach (var tile in floatingTiles)
        {
            Tiles.Remove(tile.LocalPlace);
            var next = GetRail(tile.LocalPlace)!.nextRail!;
            tile.LocalPlace = next.LocalPlace;
            tile.flowDir = next.flowDir;
            tile.prevLink = tile.nextLink = null;
            tile.spawnDir = Cell.Zero;
            tile.Unlock();
        }
        foreach (var tile in floatingTiles) Tiles.Add(tile.LocalPlace, tile);
    }

    private void EndRailStep()
    {
        var play = PuzzleManager.instance;
        foreach (var tile in Tiles.Values)
        {
            if (tile is { isFloating: true, block: IMatch })
                play.PushMatchCheckList(tile.block);
        }
        if (play.state.CurrentValue == EPuzzleState.Idle) play.SetState(EPuzzleState.Play);
    }
}
