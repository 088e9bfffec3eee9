using System.Numerics;
using R3;

namespace GameLib.Puzzle;

/// <summary>
/// The board of a play: its cells, flows, rails and spawners, and every question that is asked about them. A question
/// about a cell that is not there is answered with null or false.
/// </summary>
public sealed partial class PzlBoardManager : SingleComponent<PzlBoardManager>
{
    public const float cellSize = 1;
    public const float halfCellSize = 0.5f;

    /// <summary>Where the screen wants the middle of the board. It applies from the next import of a level on.</summary>
    public Vector3 defaultBoardCenterPos { get; set; }

    public Vector3 boardCenterPos { get; private set; }

    public Vector3 boardCenterOffset { get; private set; }

    public int xPosMax { get; private set; }

    public int xPosMin { get; private set; }

    public int yPosMax { get; private set; }

    public int yPosMin { get; private set; }

    public int boardSizeX { get; private set; }

    public int boardSizeY { get; private set; }

    /// <summary>The playable cells, in the order in which the level lists them.</summary>
    public Dictionary<Cell, WorldTile> Tiles { get; } = [];

    public Dictionary<Cell, RailTile> Rails { get; } = [];

    /// <summary>Each flow from its downstream end to its upstream end.</summary>
    public List<List<WorldTile>> tileFlows { get; } = [];

    public List<BlockSpawner> spawners { get; } = [];

    public WorldTile? GetTile(Cell cell) => Tiles.GetValueOrDefault(cell);

    public WorldTile? GetTile(WorldTile tile, Cell offset) => GetTile(tile.LocalPlace + offset);

    public bool GetTile(WorldTile tile, Cell offset, out WorldTile? nbh_tile_or_null) =>
        Tiles.TryGetValue(tile.LocalPlace + offset, out nbh_tile_or_null);

    public WorldTile? GetLeftTile(WorldTile tile) => GetTile(tile, Cell.Left);

    public WorldTile? GetRightTile(WorldTile tile) => GetTile(tile, Cell.Right);

    public WorldTile? GetUpTile(WorldTile tile) => GetTile(tile, Cell.Up);

    public WorldTile? GetDownTile(WorldTile tile) => GetTile(tile, Cell.Down);

    public BaseBlock? GetBlockOnTile(WorldTile tile, Cell offset) => GetTile(tile, offset)?.block;

    public RailTile? GetRail(Cell pos) => Rails.GetValueOrDefault(pos);

    public RailTile? GetRail(RailTile rail, Cell offset) => GetRail(rail.LocalPlace + offset);

    public bool AnyTileExist(Cell cell) => Tiles.ContainsKey(cell) || Rails.ContainsKey(cell);

    /// <summary>Whether two cells touch, if only at a corner.</summary>
    public bool IsNeiborTile(WorldTile t1, WorldTile t2)
    {
        var step = t2.LocalPlace - t1.LocalPlace;
        return !step.IsZero && Math.Abs(step.X) <= 1 && Math.Abs(step.Y) <= 1;
    }

    public List<WorldTile>? GetTileFlowByTail(WorldTile tail) => tail.flow is { } flow && flow[^1] == tail ? flow : null;

    public IEnumerable<WorldTile> AllTilesQuery() => Tiles.Values;

    public IEnumerable<WorldTile> EnabledAllTilesQuery()
    {
        foreach (var tile in Tiles.Values)
        {
            if (tile.IsEnabledTile())
                yield return tile;
        }
    }

    public Vector3 CellToWorld(Cell cell) => cell.ToVector() + boardCenterPos + boardCenterOffset;

    public Cell WorldPointToCell(Vector3 point)
    {
        var at = point - boardCenterPos - boardCenterOffset;
        return new Cell((int)MathF.Floor(at.X + halfCellSize), (int)MathF.Floor(at.Y + halfCellSize));
    }

    public void HitOnTile(WorldTile t, Cell offset, HitSourceData hitSrcData) => GetTile(t, offset)?.Hit(hitSrcData);

    public void HitOnTile(int x, int y, HitSourceData hitSrcData) => GetTile(new Cell(x, y))?.Hit(hitSrcData);

    public Observable<TileHitInfo> OnTileHitAsObservable() => Object.On<TileHitInfo>();

    /// <summary>Clears all cells without notifying the blocks, which go back to their pools.</summary>
    public void ResetAllOccupiedBlocksInfo()
    {
        foreach (var tile in Tiles.Values) tile.ResetBlocks();
    }
}
