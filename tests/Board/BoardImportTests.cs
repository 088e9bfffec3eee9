/*
 * Checks how the piece strings and drawings of a level become tiles, links between cells,
 * measurements and first blocks. Some tests write the properties of single cells through Put and
 * call ImportStage themselves, while the others let a TestBoard build a whole board from a
 * drawing. Both ways end in the same static instances, so a board has to be disposed before the
 * next one is built. In drawings with spawners, the row of spawners isn't counted, and row 0 is
 * the first row of cells below it.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class BoardImportTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so this runs before each test body
    /// and no case sees the properties that another one has put.
    /// </summary>
    private readonly World world = new();

    /// <summary>
    /// Read anew at each use and not kept in a field, because a TestBoard built within a test must
    /// be seen here as well.
    /// </summary>
    private static PzlBoardManager Board => PzlBoardManager.instance;

    private static MyPuzzleLevel Level => MyPuzzleLevel.instance;

    public void Dispose() => world.Dispose();

    /// <summary>
    /// In these rows an odd size gives an offset of 0 and an even one 0.5. Rows -4 to 3 are 8 rows,
    /// so the offset is 0.5. The first case has ground only in columns 2 to 8, yet its width is 9,
    /// the count of columns 0 to 8.
    /// </summary>
    [Theory]
    [InlineData(2, 8, -3, 3, 9, 7, 0, 0, 0)]
    [InlineData(-4, 4, -4, 3, 9, 8, 0, 0.5, 0)]
    [InlineData(-4, 3, -3, 4, 8, 8, 0.5, 0.5, -1)]
    public void MeasuresAndCentresTheGround(int left, int right, int low, int high, int width, int height, float offX, float offY, float centreY)
    {
        Put(new Cell(left, low), "Tile_L0_Ground");
        Put(new Cell(right, high), "Tile_L0_Ground");
        // A spawn spot far outside the ground must not stretch the board, because only ground is
        // measured.
        Put(new Cell(20, 20), "Tile_L0_SpawnSpot_D");
        Assert.True(Board.ImportStage(1));
        Assert.Equal((width, height), (Board.boardSizeX, Board.boardSizeY));
        Assert.Equal(new Vector3(offX, offY, 0), Board.boardCenterOffset);
        Assert.Equal(new Vector3(0, centreY, 0), Board.boardCenterPos);

        // The rules are read during the import, so the stage has to be imported again before the
        // offset moves down by 0.7.
        PuzzleManager.instance.setup = new PlaySetup { Level = 1, Rules = PlayRules.BattleRoyal };
        Board.ImportStage(1);
        Assert.Equal(offY - 0.7f, Board.boardCenterOffset.Y, 5);
    }

    [Fact]
    public void APointBelongsToTheCellAroundIt()
    {
        using var board = new TestBoard(". .\n. .");
        var tile = board[0, 0];
        // A cell reaches half a unit to each side of its centre, and depth plays no part. An
        // offset of 0.4 stays inside, while exactly 0.5 to the right already belongs to the next
        // cell.
        Assert.Equal(tile.LocalPlace, Board.WorldPointToCell(tile.Object.Position + new Vector3(0.4f, -0.4f, 7)));
        Assert.Equal(tile.LocalPlace + Cell.Right, Board.WorldPointToCell(tile.Object.Position + new Vector3(0.5f, 0, 0)));
        // Cells that only touch at a corner count as neighbours, but a tile isn't its own
        // neighbour.
        Assert.True(Board.IsNeiborTile(tile, board[1, 1]));
        Assert.False(Board.IsNeiborTile(tile, tile));
        Assert.Null(Board.GetBlockOnTile(tile, Cell.Up));
    }

    [Fact]
    public void ARailTakesThePlaceOfGroundThatDoesNotFloat()
    {
        Put(Cell.Zero, "Tile_B5_Rail_R;Tile_L0_Ground");
        Put(Cell.Right, "Tile_B5_Rail_R;Tile_L0_GroundFloating");
        Put(Cell.Left, "something else");
        // A false result doesn't mean that nothing was placed: the rail and the floating tile are
        // still found below.
        Assert.False(Board.ImportStage(1));
        // The cell counts as taken because of its rail, although its plain ground made no tile.
        // Code that needs a tile can't rely on AnyTileExist alone.
        Assert.True(Board.AnyTileExist(Cell.Zero) && Board.GetTile(Cell.Zero) == null);
        Assert.True(Board.GetTile(Cell.Right)!.isFloating && Board.GetRail(Cell.Right) != null);
        Assert.False(Board.AnyTileExist(Cell.Left));
    }

    [Fact]
    public void OfTwoCellsThatFlowIntoOneTheLaterLinks()
    {
        using var board = new TestBoard("""
            board
              . . .
              - . -
            flow
              > v <
              . v .
            """);
        var (left, middle, right, end) = (board[0, 0], board[1, 0], board[2, 0], board[1, 1]);
        // Both upper corners point at the middle, which can hold just one prevLink. The right one
        // takes it, and the left one stays alone as head and tail of its own flow.
        Assert.Equal((middle, middle), (right.nextLink, end.prevLink));
        Assert.Equal(right, middle.prevLink);
        Assert.True(left.isHead && left.isTail);
        // The tail is the upstream end, where blocks enter, and the list runs from the downstream
        // end back to it. The middle is no tail, so asking for its flow gives null. Depth counts
        // from the tail, which has 1, so the end has 3.
        Assert.Equal([end, middle, right], Board.GetTileFlowByTail(right)!);
        Assert.Null(Board.GetTileFlowByTail(middle));
        Assert.Equal((1, 3), (right.GetFlowDepth(), end.GetFlowDepth()));
    }

    [Fact]
    public void AWarpLinksItsEnds()
    {
        // The warp drawing has as many rows as the board drawing, so its first row lies over the
        // spawner. That puts the entrance A in cell [0, 1] and the exit a in cell [2, 0].
        using var board = new TestBoard("""
            board
              v - -
              . - .
              . - .
            warps
              . . .
              . . a
              A . .
            """);
        Assert.Equal(board[2, 0], board[0, 1].nextLink);
        Assert.True(board[0, 1].IsWarpIn() && board[2, 0].IsWarpOut());
        Assert.True(board.Settle() > 0);
        // The right column has no spawner of its own, so it can only be filled through the warp.
        Assert.DoesNotContain(".", board.ToString());
    }

    [Fact]
    public void AClosedRingNeitherHangsNorFlows()
    {
        using var board = new TestBoard("""
            board
              v -
              . .
              . .
            flow
              > v
              ^ <
            """);
        // A ring has neither head nor tail, so it makes no flow. The depth count has to stop by
        // itself after going round once, which gives 4 for four cells.
        Assert.Empty(Board.tileFlows);
        Assert.Equal(4, board[0, 0].GetFlowDepth());
        Assert.NotEqual(-1, board.Settle());
    }

    [Fact]
    public void NothingSlidesIntoAClosedRing()
    {
        // The two lower cells on the right point at each other and stay empty, although blocks lie
        // right beside them.
        using var board = new TestBoard("""
            board
              v -
              1 -
              2 .
              3 .
            flow
              v -
              v v
              v ^
            """);
        Assert.NotEqual(-1, board.Settle());
        Assert.Equal("1 -\n2 .\n3 .", board.ToString());
    }

    /// <summary>
    /// The cases are an unknown name, a random colour with no colours to draw from, an unknown
    /// number, a missing product, and a block in a cell without ground.
    /// </summary>
    [Theory]
    [InlineData("Tile_L0_Ground;Block_L20_Nonsense")]
    [InlineData("Tile_L0_Ground;Block_L20_Norm")]
    [InlineData("Tile_L0_Ground;Block_L20_999")]
    [InlineData("Tile_L0_Ground;Block_L20")]
    [InlineData("Block_L20_Box1")]
    public void ABlockWithoutAPlaceEndsTheImport(string pieces)
    {
        // The level has no colours, so a block of a random colour can't be made.
        Put(Cell.Zero, pieces);
        Assert.False(Board.ImportStage(1));
    }

    [Fact]
    public void AbsurdLevelsAreRefusedAtOnce()
    {
        // The two cells lie 2^32 columns apart, counting both ends, which doesn't fit an int. The
        // import must notice this before it makes room for such a board.
        Put(new Cell(int.MaxValue, 0), "Tile_L0_Ground");
        Put(new Cell(int.MinValue, 0), "Tile_L0_Ground");
        Assert.False(Board.ImportStage(1));
        Level.Reset();
        // The pieces of a cell are read as a string, so a number under the same name throws
        // instead of returning false.
        Level.SetPositionProperty(Cell.Zero, LevelProperty.Tile, 3);
        Assert.Throws<InvalidCastException>(() => Board.ImportStage(1));
    }

    [Fact]
    public void RandomColoursNeverMatchAtOnce()
    {
        for (var seed = 0; seed < 20; seed++)
        {
            using var board = new TestBoard("""
                * * * * *
                * * * * *
                * * * * *
                * * * * *
                """, seed);
            // Each tile must hold a block before the loop looks at its colour, as an empty cell
            // would end the test with a null reference.
            Assert.True(board.IsComplete);
            foreach (var tile in Board.Tiles.Values)
                Assert.False(PuzzleMatch.CanMatchOccur(((IMatch)tile.block!).MatchType(), tile), board.ToString());
        }
    }

    [Fact]
    public void FiguresAreBuriedOnAsManySpotsAsThereAre()
    {
        using var board = new TestBoard("""
            bury 3 1
            board
              . . . . .
              . . . . .
            glass
              1 1 1 1 1
              1 1 1 1 1
            figures
              a b b b .
              a b b b .
            """);
        Assert.True(board.IsComplete);
        // The drawing has two spots, a of 1 by 2 cells and b of 3 by 2. Two tiles answer, not
        // eight, so a figure is held by a single tile of its spot.
        Assert.Equal(2, Board.Tiles.Values.Count(static tile => tile.GetFigureBlock() != null));
        // A spot that is wider than high turns its figure by -90 degrees, and one that is higher
        // than wide leaves it upright.
        Assert.Equal([-90, 0], new[] { new SFigureSpotData(2, Cell.Zero, 3, 2, true), new SFigureSpotData(2, Cell.Zero, 1, 3, true) }.Select(static spot => spot.rotDeg));
    }

    [Fact]
    public void AnEasyStartWaitsForOneMoreBlock()
    {
        var narrow = new TestBoard("v\n.\n.\n.\n.\n.\n.");
        // One column leaves no room for the preset, so the call gives false and must not have
        // rented a single block on the way.
        Assert.False(narrow.Board.AdjustEasyPreset());
        Assert.Empty(BlockManager.instance.rentedBlocks);
        // Disposed by hand and not at the end of the method, because the next board rents its
        // blocks from the same BlockManager.instance.
        narrow.Dispose();

        using var board = new TestBoard("v v v v v\n" + string.Join('\n', Enumerable.Repeat(". . . . .", 5)));
        Assert.True(board.Board.AdjustEasyPreset());
        var colour = ((IMatch)BlockManager.instance.rentedBlocks[0]).MatchType();
        Assert.Equal(5, BlockManager.instance.rentedBlocks.Count);
        // The match must still lack one block: some empty cell would complete it with the colour
        // of the blocks laid out.
        Assert.Contains(board.Board.Tiles.Values, tile => tile.isVacant && PuzzleMatch.CanMatchOccur(colour, tile));
    }

    /// <summary>Easy plays leave out one colour. If the goal asked for it, the player would wait for blocks that hardly ever come.</summary>
    [Theory]
    [InlineData("1 2 3 4", "goal 9 colours 1 3", "2 4")]
    [InlineData("1 3", "goal 9 colours 1 3", "1 3")]
    [InlineData("1 2 3", "goal 9 boxes", "1 2 3")]
    public void AnEasyPlayLeavesOutAColourThatNobodyAsksFor(string colours, string goal, string left)
    {
        // Collects what 30 seeds leave out, in rising order. With colours 1 to 4 and a goal for 1
        // and 3, only 2 and 4 may turn up. If the goal asks for each colour there is, as in the
        // second case, any of them may be left out.
        var drawn = new SortedSet<int>();
        for (var seed = 1; seed <= 30; seed++)
        {
            using var board = new TestBoard($"colours {colours}\n{goal}\nboard\n v v v\n . . .", seed);
            drawn.Add((int)board.Board.excludedTypeForEasy);
        }
        Assert.Equal(left, string.Join(' ', drawn));
    }

    /// <summary>
    /// The pieces of one cell share a single string, parted by semicolons, so they have to be put
    /// together and not one by one.
    /// </summary>
    private static void Put(Cell cell, string pieces) => Level.SetPositionProperty(cell, LevelProperty.Tile, pieces);
}
