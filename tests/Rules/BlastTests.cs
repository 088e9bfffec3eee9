/*
 * Sets off special blocks on boards written as text and compares which cells are hit, how often
 * and by what. GoOff puts two of them side by side and combines them, and Map draws the hits that
 * a Turn has recorded. The Turn has to exist before the blast starts, and the board has to come to
 * rest before the hits are read. The other tests check rockets, rainbows and the tables that must
 * know each bomb.
 */
using static GameLib.Puzzle.EBlockProductID;

namespace GameLib.Tests;

/// <summary>
/// How often each cell is hit when special blocks go off in the middle of a board full of strong obstacles. Rows and columns outside of the
/// blast are left out.
/// </summary>
public sealed class BlastTests
{
    private const int Size = 11, Middle = 5;

    /// <summary>
    /// In the drawings, rows are parted by a bar, a digit is the number of hits on a cell, and a
    /// dot is a cell within the outline that isn't hit.
    /// </summary>
    [Theory]
    [InlineData(HCross2, "11111111111")]
    [InlineData(VCross2, "1|1|1|1|1|1|1|1|1|1|1")]
    [InlineData(FiveMatch2, ".111.|11111|11211|11111|.111.")]
    public void ABombAlone(EBlockProductID bomb, string hits)
    {
        using var board = ToughBoard();
        var turn = new Turn(board);
        Place(board, 0, bomb).baseTile!.Hit(BoardChecks.Blast);
        // The hit that sets off the bomb is recorded, too. It is dropped before the board runs on,
        // so that only the hits of the blast itself are left to count.
        turn.Hits.Clear();
        board.Rest();
        Assert.Equal(hits, Map(board, turn));
        Assert.All(turn.Hits, hit => Assert.Equal(new HitSourceData(bomb.Type(), HitType.FromBombing, 1), hit.hitSrcData));
    }

    /// <summary>
    /// Pairs are tried in both orders where the drawing should be the same, since the hits still
    /// name the swiped block first and its partner last.
    /// </summary>
    [Theory]
    [InlineData(HCross1, VCross2, Cross)]
    [InlineData(VCross1, HCross2, Cross)]
    [InlineData(HCross1, HCross2, Cross)]
    [InlineData(VCross1, VCross2, Cross)]
    [InlineData(HCross1, FiveMatch2, Bands)]
    [InlineData(FiveMatch2, HCross1, Bands)]
    [InlineData(VCross1, FiveMatch2, Bands)]
    [InlineData(FiveMatch2, VCross1, Bands)]
    [InlineData(FiveMatch1, FiveMatch2, "...111...|..11111..|.1111111.|111111111|111111111|111111111|.1111111.|..11111..|...111...")]
    public void APairWithoutARocket(EBlockProductID swiped, EBlockProductID other, string hits)
    {
        using var board = ToughBoard();
        var turn = GoOff(board, swiped, other);
        board.Rest();
        Assert.Equal(hits, Map(board, turn));
        Assert.All(turn.Hits, hit => Assert.Equal(new HitSourceData(swiped.Type(), HitType.FromBombing, 1, other.Type()), hit.hitSrcData));
    }

    /// <summary>The rocket flies to the only block of the mission's colour, and the other bomb goes off there.</summary>
    [Theory]
    [InlineData(Square1, HCross2, "11111111111")]
    [InlineData(HCross2, Square1, "11111111111")]
    [InlineData(Square1, VCross2, "1|1|1|1|1|1|1|1|1|1|1")]
    [InlineData(VCross2, Square1, "1|1|1|1|1|1|1|1|1|1|1")]
    [InlineData(Square1, FiveMatch2, "111|111|111|111|111")]
    [InlineData(FiveMatch2, Square1, "111|111|111|111|111")]
    public void ARocketCarriesABomb(EBlockProductID swiped, EBlockProductID other, string hits)
    {
        using var board = ToughBoard(withTarget: true);
        var turn = GoOff(board, swiped, other);
        board.Rest();
        // The first hit is where the pair was combined, the second where the rocket lands. Only
        // the first is removed, as the second belongs to the blast. The target lies in column 0,
        // so nothing to the left of it can be hit, and the blast of FiveMatch2 shows only three
        // columns.
        Assert.Equal((Middle, Middle), Place(board, turn.Hits[0]));
        Assert.Equal((0, Middle), Place(board, turn.Hits[1]));
        turn.Hits.RemoveAt(0);
        Assert.Equal(hits, Map(board, turn));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(2)]
    [InlineData(0)]
    public void TwoSquaresSendThreeRocketsToDifferentBlocks(int targets)
    {
        // One hit is for the pair itself and one for each target. With two targets, "S1 S2 b1 b1"
        // gives three hits and ends as four empty cells, so a rocket without a target of its own
        // adds no hit.
        using var board = new TestBoard(string.Join(' ', ["S1", "S2", .. Enumerable.Repeat("b1", targets)]));
        var turn = new Turn(board);
        Assert.True(turn.Swipe("0 0 >"));
        board.Rest();
        Assert.Equal(1 + targets, turn.Hits.Count);
        Assert.Equal(string.Join(' ', Enumerable.Repeat(".", 2 + targets)), board.ToString());
    }

    [Theory]
    [InlineData(HCross2, HCross2, VCross2)]
    [InlineData(VCross2, HCross2, VCross2)]
    [InlineData(Square2, Square2, Square2)]
    [InlineData(FiveMatch2, FiveMatch2, FiveMatch2)]
    public void ARainbowMakesABombOfEachPlainBlockOfTheColour(EBlockProductID partner, EBlockProductID made, EBlockProductID orMade)
    {
        // The rainbow has to work alike as the swiped block and as the partner. The pair takes the
        // place of both 1s in the middle row, which leaves 2 as the only colour.
        foreach (var isSwiped in new[] { true, false })
        {
            using var board = new TestBoard("""
                board
                 2  b4 b4 b4 2
                 b4 b4 1  1  b4
                 2  b4 c2 b4 2
                chains
                 .  .  .  .  .
                 .  .  .  .  .
                 .  .  .  .  1
                """);
            var turn = isSwiped ? GoOff(board, Rainbow, partner, 2, 1) : GoOff(board, partner, Rainbow, 2, 1);
            board.Rest();
            // Rainbows are of another group and aren't counted here. Four bombs are left: the
            // partner, and those made of the three 2s in the corners that have no chain.
            var bombs = turn.Removed.Where(block => block.productID.Group() == EBlockGroup.Bomb).ToList();
            // The partner goes off first. The chained block isn't turned into a bomb, and the capsule releases a plain block.
            Assert.Equal(4, bombs.Count);
            Assert.False(bombs[0].isSeen, "The partner comes back after it has faded.");
            Assert.All(bombs, bomb => Assert.Contains(bomb.productID, new[] { made, orMade }));
            Assert.Equal(2, turn.Hits.Count(static hit => hit.hitSrcData.hitType == HitType.Absolute));
            // Last throws if no block of this group was removed, so this also proves that the
            // rainbow itself has gone.
            Assert.Equal(Rainbow, turn.Removed.Last(static block => block.productID.Group() is EBlockGroup.Sbomb).productID);
        }
    }

    [Fact]
    public void TwoRainbowsHitEveryCell()
    {
        using var board = ToughBoard();
        var turn = GoOff(board, Rainbow, Rainbow);
        board.Rest();
        Assert.Equal(HitType.Absolute, turn.Hits[0].hitSrcData.hitType);
        // The first hit comes on top of the one that each cell gets. If it stayed, one cell would
        // show a 2.
        turn.Hits.RemoveAt(0);
        Assert.Equal(string.Join('|', Enumerable.Repeat(new string('1', Size), Size)), Map(board, turn));
    }

    [Fact]
    public void EachPairOfBombsHasAnAction()
    {
        EBlockType[] bombs = [.. BombTemplates.All.Select(static bomb => bomb.Type)];
        CombinedBombAction.CheckPairs(bombs);
        // ObstPower is no bomb and has no action with the others. That the check throws for it
        // shows that it can fail at all.
        Assert.Throws<InvalidOperationException>(() => CombinedBombAction.CheckPairs([.. bombs, EBlockType.ObstPower]));
    }

    /// <summary>If a bomb were missing among these missions, the server would refuse the whole report of each play in which it was used.</summary>
    [Fact]
    public void EachBombCountsForTheMissionsOfTheDay() => Assert.Subset(MissionSets.Bombs.ToHashSet(), BombTemplates.All.Select(static bomb => bomb.Mission).ToHashSet());

    /// <summary>
    /// The hits along a row and a column. The centre is hit once by itself, and once by each of the four sweeps that run from it to the
    /// ends.
    /// </summary>
    private const string Cross = ".....1.....|.....1.....|.....1.....|.....1.....|.....1.....|11111511111|.....1.....|.....1.....|.....1.....|.....1.....|.....1.....";

    /// <summary>The hits along three rows and then three columns. Where they begin, each of them hits twice.</summary>
    private const string Bands = "....111....|....111....|....111....|....111....|11112321111|11113531111|11112321111|....111....|....111....|....111....|....111....";

    /// <summary>
    /// Every cell holds an obstacle, so a blast finds something to hit wherever it goes, and a dot
    /// in the drawing means that it didn't go there.
    /// </summary>
    private static TestBoard ToughBoard(bool withTarget = false)
    {
        var row = string.Join(' ', Enumerable.Repeat("b4", Size));
        var rows = Enumerable.Repeat(row, Size).ToArray();
        // Cuts the two characters of the first "b4" and puts a plain block there, so the row keeps
        // its eleven cells and the target is in column 0.
        if (withTarget) rows[Middle] = "1" + row[2..];
        return new TestBoard(string.Join('\n', rows));
    }

    /// <summary>
    /// The pair is combined directly and not by a swipe, so the order of the arguments decides
    /// which block counts as swiped. The second one goes into the next column, which therefore has
    /// to be on the board.
    /// </summary>
    private static Turn GoOff(TestBoard board, EBlockProductID swiped, EBlockProductID other, int column = Middle, int row = Middle)
    {
        var turn = new Turn(board);
        var (first, second) = (Place(board, 0, swiped, column, row), Place(board, 1, other, column, row));
        Assert.True(CombinedBombAction.SetCombinedBombAction(first, second));
        return turn;
    }

    private static BaseBlock Place(TestBoard board, int right, EBlockProductID product, int column = Middle, int row = Middle)
    {
        var tile = board[column + right, row];
        // The old block has to leave without a recorded hit: GoOff makes its Turn before it places
        // the blocks, and tests rely on what the first hits are. The tile must hold a block.
        tile.GetMainBlock()!.KillSelfSilently(false);
        var block = BlockManager.instance.Rent(product, tile, tile.Object.Position)!;
        block.SetState(BaseBlock.State.Land, true);
        return block;
    }

    /// <summary>
    /// Turns a tile's place into the column from the left and the row from the top, as in the text
    /// of a board. Y grows upwards, so it is taken from the highest one: with yPosMax 5, a tile at
    /// Y 3 is in row 2.
    /// </summary>
    private static (int Column, int Row) Place(TestBoard board, TileHitInfo hit) =>
        (hit.tile!.LocalPlace.X - board.Board.xPosMin, board.Board.yPosMax - hit.tile.LocalPlace.Y);

    /// <summary>
    /// Counts the hits of each cell and draws the smallest rectangle that holds them all. One hit
    /// on a cell and two on its right neighbour give "12". Without any hits, Min throws, so a blast
    /// that does nothing fails the test here.
    /// </summary>
    private static string Map(TestBoard board, Turn turn)
    {
        var hits = turn.Hits.CountBy(hit => Place(board, hit)).ToDictionary();
        var (left, right) = (hits.Keys.Min(static place => place.Column), hits.Keys.Max(static place => place.Column));
        var (top, bottom) = (hits.Keys.Min(static place => place.Row), hits.Keys.Max(static place => place.Row));
        return string.Join('|', Enumerable.Range(top, bottom - top + 1).Select(row => string.Concat(
            Enumerable.Range(left, right - left + 1).Select(column => hits.TryGetValue((column, row), out var count) ? $"{count}" : "."))));
    }
}
