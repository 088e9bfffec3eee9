/*
 * Turns the level in memory into tiles, rails, links, rims and blocks. ImportStage runs the steps,
 * and their order matters: the old board is released, the size is measured, pieces are placed, and
 * only then can rims, links and blocks be made from them. The steps share the bounds, the Tiles
 * and Rails tables and the lists of figure spots. A failed step ends the import with false and
 * leaves the board as it is at that point.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Builds the board from the level in memory.</summary>
public partial class PzlBoardManager
{
    /// <summary>How much lower a board lies when an opponent is shown above it.</summary>
    private const float VersusDrop = 0.7f;

    /// <summary>A safety limit, far beyond any screen: a larger level is a mistake.</summary>
    private const int MaxBoardSize = 32;

    /// <summary>
    /// Floating tiles that lie on a rail. It stays empty when SetupRailLinks fails.
    /// </summary>
    private WorldTile[] floatingTiles = [];

    /// <summary>By how much the board lies below the middle of its world.</summary>
    public float lowered { get; private set; }

    /// <summary>
    /// Both lists of spots are filled by AddFigureSpot, read by SetupFigureBlocks and emptied with
    /// the board.
    /// </summary>
    public List<SFigureSpotData> smallFigureSpots { get; } = [];

    public List<SFigureSpotData> largeFigureSpots { get; } = [];

    /// <summary>The colour that easy plays leave out at first.</summary>
    public EMatchType excludedTypeForEasy { get; private set; }

    /// <summary>
    /// Replaces the board by that of the level in memory. False when a block of the level can't be placed; the board
    /// stays as far as it was built.
    /// </summary>
    public bool ImportStage(int _stage)
    {
        var level = MyPuzzleLevel.instance;
        var cells = level.GetAllPositions(LevelProperty.Tile);
        // BoardCenterPositionCorrection subtracts from this value, so without the reset the shifts
        // of successive imports would add up.
        boardCenterPos = defaultBoardCenterPos;
        StopRailRoad();
        ReleaseAllTiles();
        // The old board is already gone here, so a level that is too large leaves an empty one.
        if (!Measure(level, cells))
        {
            Log.Error($"Stage {_stage} is larger than {MaxBoardSize} x {MaxBoardSize} cells.");
            return false;
        }
        foreach (var cell in cells) PlacePieces(level, cell);
        ReplaceSpawners(level, cells);
        MaskWarps();
        Looks.Now.Reshape(this);
        // Has to be chosen before the rims are made, as SetupBoardOutlines hands this material to
        // the alert pieces.
        selectOutlineMat = PuzzleManager.instance.kind.LosesCells ? dangerOutlineMaterial : npcBtlOutlineMat;
        // The range is one cell wider on each side, because rim pieces lie on the empty cells
        // around the board.
        SetupBoardOutlines(xPosMin - 1, xPosMax + 1, yPosMin - 1, yPosMax + 1);
        HideAlertOutlines();
        SetupTileLinks();
        // SetupTileLinks gives out flows by walking back from a downstream end. A ring has no such
        // end, so its tiles keep null. This is only logged, and the import goes on.
        if (Tiles.Values.FirstOrDefault(static tile => tile.flow == null) is { } ring)
            Log.Error($"Stage {_stage}: blocks flow round in a ring at {ring.LocalPlace} and will stay there.");
        // Also true for a level without rails; then no tile lies on a rail and floatingTiles stays
        // empty.
        var hasRails = SetupRailLinks();
        // The two mission numbers are used as the counts of small and large figures.
        if (!SetupPrePositionedBlocks(level) || !SetupFigureBlocks(level.missionData1, level.missionData2))
        {
            Log.Error($"Stage {_stage} can't be set up: a block has no place.");
            return false;
        }
        SetupBalloonTie();
        // On rails that are no closed circuits two cells could collide, so nothing moves then.
        if (hasRails) floatingTiles = [.. Tiles.Values.Where(tile => tile.isFloating && GetRail(tile.LocalPlace) != null)];
        foreach (var tile in Tiles.Values)
        {
            if (tile.block is { blockType: EBlockType.UnlitStage })
                tile.SetPowerSwitch(true);
        }
        railUpdateTurnCnt = 0;
        // Comes last, since it needs the cells that the level's blocks left vacant. Its result is
        // ignored: a board without a cluster is still playable as imported.
        if (PuzzleManager.instance.isEasyModeOn) AdjustEasyPreset();
        return true;
    }

    public void ReleaseAllTiles()
    {
        StopRoutines();
        Rails.Clear();
        Tiles.Clear();
        // MakeBoardOutlines returns whatever its list still holds. An old piece left in here could
        // by then be lent out again for the other rim and would be taken from it.
        outlines.Clear();
        alertOutlines.Clear();
        // This also brings back the masks of the warps, which are rented without being kept in a
        // list of the board.
        PzTileManager.instance.ReturnAll(true);
        tileFlows.Clear();
        smallFigureSpots.Clear();
        largeFigureSpots.Clear();
        floatingTiles = [];
    }

    public void UpdateBoardMaxMinIndex(Cell cell)
    {
        xPosMax = Math.Max(xPosMax, cell.X);
        yPosMax = Math.Max(yPosMax, cell.Y);
        xPosMin = Math.Min(xPosMin, cell.X);
        yPosMin = Math.Min(yPosMin, cell.Y);
    }

    public void UpdateBoardSize()
    {
        // Both ends count: from -4 to 4 there are 9 columns.
        boardSizeX = xPosMax - xPosMin + 1;
        boardSizeY = yPosMax - yPosMin + 1;
        // An even number of cells has no middle one, so the board shifts by half a cell: 8 columns
        // do, 9 don't.
        boardCenterOffset = new Vector3(boardSizeX % 2 == 0 ? halfCellSize : 0, boardSizeY % 2 == 0 ? halfCellSize : 0, 0);
    }

    public void BoardCenterPositionCorrection()
    {
        lowered = 0;
        // Moves the centre by the middle row, rounded up: rows -3 to 6 give 1.5, so it goes down
        // by 2.
        boardCenterPos -= new Vector3(0, MathF.Ceiling((yPosMax + yPosMin) * 0.5f), 0);
        if (PuzzleManager.instance.kind.IsUnderAttack || MyPuzzleLevel.instance.missionType == EPuzzleMissionType.NpcBattle)
            lowered = VersusDrop;
        // Changes the offset that UpdateBoardSize has just set, so that must run first. A second
        // call alone would shift the board again.
        boardCenterOffset -= new Vector3(0, lowered, 0);
    }

    private bool Measure(MyPuzzleLevel level, Cell[] cells)
    {
        // Starting at 0 keeps cell 0, 0 inside the bounds: ground in columns 2 to 6 gives 0 to 6,
        // a width of 7.
        xPosMax = xPosMin = yPosMax = yPosMin = 0;
        foreach (var cell in cells)
        {
            // Cells that have only a rail don't widen the bounds.
            if (TileTokens.Find(level, cell, TileTokens.Ground) != null)
                UpdateBoardMaxMinIndex(cell);
        }
        // The bounds include both ends, so a difference of 31 is 32 cells and passes, while 32
        // fails. With long, coordinates far apart can't overflow.
        if (Math.Max((long)xPosMax - xPosMin, (long)yPosMax - yPosMin) >= MaxBoardSize) return false;
        UpdateBoardSize();
        BoardCenterPositionCorrection();
        return true;
    }

    private void PlacePieces(MyPuzzleLevel level, Cell cell)
    {
        var rail = TileTokens.Find(level, cell, TileTokens.Rail);
        var ground = TileTokens.Find(level, cell, TileTokens.Ground);
        var flow = PuzzleLevelUtil.GetFlowDir(level.GetPositionProperty(cell, LevelProperty.FlowDir, 0));
        if (rail != null)
        {
            var piece = (RailTile)PzTileManager.instance.Rent(EWorldTileType.Rail, cell);
            piece.railDir = TileTokens.Direction(rail);
            piece.flowDir = flow;
            piece.isRailIn = level.GetPositionProperty(cell, LevelProperty.RailIn, 0) > 0;
            // Read for the links only when isRailIn is set; other rails lead to their neighbour in
            // railDir.
            piece.railOutPos = TargetCell(level, cell, LevelProperty.RailNextPos);
            Rails.Add(cell, piece);
        }
        var isFloating = ground?.EndsWith(TileTokens.Floating, StringComparison.Ordinal) == true;
        // On a rail only floating ground becomes a tile; with any other ground the cell holds just
        // the rail.
        if (ground == null || rail != null && !isFloating) return;
        var tile = (WorldTile)PzTileManager.instance.Rent(EWorldTileType.Ground_C, cell);
        tile.flowDir = flow;
        tile.SetWarpIn(level.GetPositionProperty(cell, LevelProperty.WarpIn, 0) > 0);
        tile.warpOutPos = TargetCell(level, cell, LevelProperty.WarpNextPos);
        tile.SetCollectionExit(level.GetPositionProperty(cell, LevelProperty.CollectionExit, 0) > 0);
        tile.SetFloating(isFloating);
        Tiles.Add(cell, tile);
        AddFigureSpot(level, cell);
    }

    private void AddFigureSpot(MyPuzzleLevel level, Cell cell)
    {
        var figure = level.GetPositionProperty(cell, LevelProperty.FigureIdx, 0);
        // Zero, which is also the default, and anything below it mean that the cell has no figure.
        if (figure <= 0) return;
        var spot = new SFigureSpotData(figure, cell,
            level.GetPositionProperty(cell, LevelProperty.FigureX, 0),
            level.GetPositionProperty(cell, LevelProperty.FigureY, 0),
            level.GetPositionProperty(cell, LevelProperty.FigureFlip, 0) > 0);
        (spot.sizeType == SFigureSpotData.SizeType.LARGE ? largeFigureSpots : smallFigureSpots).Add(spot);
    }

    /// <summary>
    /// Puts a mask one step beyond each entrance and one step before its exit. With a flow of (0,
    /// -1), an entrance at (2, 4) masks (2, 3), and an exit at (5, 6) masks (5, 7). An entrance
    /// whose target has no tile gets only its own mask.
    /// </summary>
    private void MaskWarps()
    {
        foreach (var tile in Tiles.Values)
        {
            if (!tile.IsWarpIn()) continue;
            PzTileManager.instance.Rent(EWorldTileType.Ground_Mask, tile.LocalPlace + tile.flowDir);
            if (GetTile(tile.warpOutPos) is not { } exit) continue;
            PzTileManager.instance.Rent(EWorldTileType.Ground_Mask, exit.LocalPlace - exit.flowDir);
            exit.SetWarpOut(true);
        }
    }

    /// <summary>
    /// Fractions are cut off towards zero, and a cell without the property yields cell 0, 0.
    /// </summary>
    private static Cell TargetCell(MyPuzzleLevel level, Cell cell, string name)
    {
        var target = level.GetPositionProperty(cell, name, Vector3.Zero);
        return new Cell((int)target.X, (int)target.Y);
    }
}
