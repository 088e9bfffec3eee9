/*
 * Tests the rails: how floating cells ride them, how the board links them and how each one is
 * drawn. A ride starts when accumUsedMoves gets ahead of railUpdateTurnCnt, and it runs over many
 * steps, so tests set the first and then call Step. Tiles, their blocks and the spawner's target
 * must agree again once the ride is over.
 */
namespace GameLib.Tests;

public sealed class RailTests
{
    /// <summary>
    /// Six rails form a closed loop that runs clockwise, and two floating cells start on its upper
    /// row. The spawner stands above the second column, so the first cell comes under it after one
    /// move.
    /// </summary>
    private const string Ride = """
        board
          - v -
          1 . -
          - - -
        rails
          > > v
          ^ < <
        """;

    [Fact]
    public void FloatingCellsMoveAStepForEachMove()
    {
        using var board = new TestBoard(Ride);
        var tile = board.Board.Tiles.Values.First();
        var (block, from) = (tile.block!, tile.LocalPlace);
        // Time alone moves nothing: after 60 steps without a move, the cell is still in its place.
        board.Step(60);
        Assert.Equal((from, 0), (tile.LocalPlace, board.Board.railUpdateTurnCnt));

        // Two moves are owed at once and are ridden one after the other. The tile is locked on the
        // way, ends two columns to the right, and takes its block along.
        board.Play.accumUsedMoves.Value = 2;
        board.Step(3);
        Assert.True(tile.isLocked && board.Board.IsRailRoadUpdating());
        board.Step(90);
        Assert.Equal(from + Cell.Right * 2, tile.LocalPlace);
        Assert.Equal((tile, 2), (block.baseTile, board.Board.railUpdateTurnCnt));
        Assert.Equal(tile.Object.Position, block.Object.Position);
        Assert.Equal(tile.Object.Position, board.Board.CellToWorld(tile.LocalPlace));
    }

    [Fact]
    public void ANewBoardIsSafeFromARideThatWasCutShort()
    {
        using var board = new TestBoard(Ride);
        board.Settle();
        board.Play.accumUsedMoves.Value = 1;
        board.Step(26);
        // Makes sure that the ride is really cut in the middle, with a tile between two cells.
        // Otherwise the rest would prove nothing.
        Assert.Contains(board.Board.Tiles.Values, tile => tile.Object.Position != board.Board.CellToWorld(tile.LocalPlace));
        // The count of moves goes back to 0 before the new board is built, so that it doesn't
        // start with a ride of its own. Anything left running from the old ride would pull a cell
        // off its place in the steps that follow.
        board.Play.accumUsedMoves.Value = 0;
        BlockManager.instance.ReturnAll(false);
        board.Board.ImportStage(0);
        board.Step(15);
        Assert.All(board.Board.Tiles.Values, tile => Assert.Equal(board.Board.CellToWorld(tile.LocalPlace), tile.Object.Position));
    }

    [Fact]
    public void AFloatingCellThatIsTakenLeavesTheOthersRiding()
    {
        using var board = new TestBoard(Ride);
        board.Settle();
        var (taken, other) = (board.Board.Tiles.Values.First(), board.Board.Tiles.Values.Last());
        var from = other.LocalPlace;
        // Takes one cell out before the move. The other must still ride and be unlocked at the
        // end, and not wait for the one that is gone.
        board.Board.RemoveRedZone([taken]);
        board.Play.accumUsedMoves.Value = 1;
        board.Step(60);
        Assert.Equal((1, false), (board.Board.Tiles.Count, other.isLocked));
        Assert.NotEqual(from, other.LocalPlace);
    }

    [Fact]
    public void ASpawnerFeedsWhateverStopsInFrontOfIt()
    {
        using var board = new TestBoard(Ride);
        var second = board.Board.Tiles.Values.Last();
        Assert.Equal(second, board.Board.spawners[0].targetTile_);
        board.Settle();
        board.Play.accumUsedMoves.Value = 1;
        board.Step(60);
        // After one move the first cell stands under the spawner and becomes its target. The cell
        // that rode on must lose its spawn direction, or it would still pass for a cell that is
        // fed.
        Assert.Equal(board.Board.Tiles.Values.First(tile => tile != second), board.Board.spawners[0].targetTile_);
        Assert.Equal(Cell.Zero, second.spawnDir);
    }

    /// <summary>
    /// With nothing to carry, a used move just turns Idle into Play, and no rail update begins.
    /// </summary>
    [Fact]
    public void WithoutFloatingCellsAMoveOnlyWakesThePlay()
    {
        using var board = new TestBoard("1 2");
        board.Play.SetState(EPuzzleState.Idle);
        board.Play.accumUsedMoves.Value = 1;
        board.Step();
        Assert.Equal(EPuzzleState.Play, board.Play.state.CurrentValue);
        Assert.False(board.Board.IsRailRoadUpdating());
    }

    /// <summary>
    /// The outer rails both point at the middle one, so there is no loop to ride. Three moves and
    /// plenty of time leave the blocks where they were.
    /// </summary>
    [Fact]
    public void RailsThatRunIntoEachOtherCarryNothing()
    {
        using var board = new TestBoard("""
            board
              1 2 3
            rails
              > v <
            """);
        board.Play.accumUsedMoves.Value = 3;
        board.Step(120);
        Assert.Equal("1 2 3", board.ToString());
    }

    [Fact]
    public void AnOpenLineIsClosedAndDrawnWithTwoEnds()
    {
        using var board = new TestBoard("""
            board
              1 - -
            rails
              > > >
            """);
        var (a, b, c) = (Rail(0), Rail(1), Rail(2));
        // The last rail leads back to the first, so a line with two ends is linked as a loop.
        Assert.Equal((a, c), (c.nextRail, a.prevRail));
        // Only the first and last rails show an end piece, turned by 90 and -90 degrees. The
        // middle one shows its straight piece.
        Assert.Equal([(true, 90), (false, 0), (true, -90)], new[] { a, b, c }.Select(static rail => (rail.endRailRenerer.IsShown, Turn(rail.endRailRenerer))));
        Assert.True(b.midRailRenderer.IsShown);

        RailTile Rail(int column) => board.Board.GetRail(new Cell(column, 0))!;
    }

    /// <summary>
    /// The two signs are the direction of the rail before and of the rail itself. For "&gt;^" the
    /// way comes from the left and leaves upwards: the arrow points halfway, at 45 degrees, and the
    /// corner piece isn't turned. A way that doubles back, "&gt;&lt;", shows neither.
    /// </summary>
    [Theory]
    [InlineData(">>", "mid", 0, 0)]
    [InlineData(">^", "corner", 45, 0)]
    [InlineData(">v", "corner", -45, 90)]
    [InlineData("<<", "mid", 180, 0)]
    [InlineData("<^", "corner", 135, -90)]
    [InlineData("<v", "corner", -135, 180)]
    [InlineData("^^", "mid", 90, 90)]
    [InlineData("^<", "corner", 135, 90)]
    [InlineData("^>", "corner", 45, 180)]
    [InlineData("vv", "mid", -90, 90)]
    [InlineData("v<", "corner", -135, 0)]
    [InlineData("v>", "corner", -45, -90)]
    [InlineData("><", "", 0, 0)]
    public void ARailShowsItsWay(string way, string piece, int arrow, int turn)
    {
        using var world = new World();
        // Sets three rails along the way and links them by hand, since no board does it here. The
        // middle one is under test and needs both neighbours to choose its piece.
        var rails = new[] { Cell.Zero, Way(way[0]), Way(way[0]) + Way(way[1]) }
            .Select(static cell => (RailTile)PzTileManager.instance.Rent(EWorldTileType.Rail, cell)).ToArray();
        (rails[0].railDir, rails[1].railDir) = (Way(way[0]), Way(way[1]));
        (rails[1].prevRail, rails[1].nextRail) = (rails[0], rails[2]);
        rails[1].UpdateLook();

        var shown = piece == "mid" ? rails[1].midRailRenderer : rails[1].cornerRailRenderer;
        Assert.Equal((piece != "", piece != ""), (rails[1].arrowRenderer.IsShown, shown.IsShown));
        if (piece != "") Assert.Equal((arrow, turn), (Turn(rails[1].arrowRenderer), Turn(shown)));
    }

    /// <summary>
    /// The place of the sign in the string is the number that GetFlowDir expects: 1 for up, 2 for
    /// right, 3 for down and 4 for left. The leading space fills place 0.
    /// </summary>
    private static Cell Way(char sign) => PuzzleLevelUtil.GetFlowDir(" ^>v<".IndexOf(sign));

    /// <summary>
    /// Brings a rounded angle into the range from -179 to 180, so that equal directions compare
    /// equal. For 270: 270 + 539 = 809, the remainder is 89, and 89 - 179 gives -90.
    /// </summary>
    private static int Turn(SceneObject part) => ((int)MathF.Round(part.Angle) + 539) % 360 - 179;
}
