/*
 * Builds small boards from text, strikes chosen cells with Match, Blast, Item or Power hits, and
 * compares what is left with text read back from the tiles. A hit is handed straight to a tile or
 * block, and what follows from it over time is read after Rest has let the board calm down. Tests
 * that need another hit to count in a new turn raise accumUsedMoves in between. Tests that care
 * about what was published call Explosions before the moment they watch, because the list holds
 * nothing from earlier.
 */
using R3;
using static GameLib.Tests.BoardChecks;

namespace GameLib.Tests;

/// <summary>The reaction of each obstacle to a match beside it, a blast, an item and a power shot.</summary>
public sealed class ObstacleTests
{
    /// <summary>
    /// Each row gives the sign of a block, then what its cell reads after a match on the cell
    /// beside it, after a blast on it and after an item on it. A fifth text, if present, is the
    /// result of a power shot. For C4, the match beside it leaves WholeCapsule4 2, the blast leaves
    /// WholeCapsule4 1, and the item leaves the bare Norm4 1. A lone "-" means that the cell is
    /// empty.
    /// </summary>
    [Theory]
    [InlineData("b3", "Box3 2", "Box3 2", "-")]
    [InlineData("b1", "-", "-", "-")]
    [InlineData("p2", "ButtonPot2 1", "ButtonPot2 1", "-")]
    [InlineData("m3", "Macaron3 2", "Macaron3 2", "-")]
    [InlineData("t3", "PopStar3 2", "PopStar3 2", "-")]
    [InlineData("w2", "Power2 1", "Power2 1", "-")]
    [InlineData("o3", "Balloon1x3 2", "Balloon1x3 2", "-")]
    [InlineData("O2", "Balloon2x2 1", "Balloon2x2 1", "-")]
    [InlineData("i1", "-", "-", "-")]
    [InlineData("G", "-", "-", "-")]
    [InlineData("c4", "HalfCapsule4 1", "Norm4 1", "Norm4 1")]
    [InlineData("C4", "WholeCapsule4 2", "WholeCapsule4 1", "Norm4 1")]
    [InlineData("1", "Norm1 1", "-", "-")]
    [InlineData("J", "Juicy1 1", "Juicy1 1", "Juicy1 1", "-")]
    public void TakesHits(string block, string besideMatch, string blast, string item, string power = "")
    {
        // The match strikes the neighbour's cell, so any change to the block in column 0 comes
        // from what the neighbour passes on.
        Assert.Equal(besideMatch, After(static (_, neighbour) => neighbour.Hit(Match)));
        Assert.Equal(blast, After(static (tile, _) => tile.Hit(Blast)));
        Assert.Equal(item, After(static (tile, _) => tile.HitDeeply(Item)));
        // Only rows that name a fifth result are checked against Power. The empty default skips
        // the step.
        if (power.Length > 0) Assert.Equal(power, After(static (tile, _) => tile.Hit(Power)));
        // A block that a blast removes doesn't hurt its neighbours.
        Assert.Equal(After(static (_, _) => { }), After(static (_, neighbour) => neighbour.Hit(Blast)));

        // Plays one hit on a fresh board, so that no hit sees the damage or the turn limit of the
        // one before. The callback gets the tile under test first and its neighbour, which holds a
        // 2, second. The tile is read after Rest, when delayed removals are over.
        string After(Action<WorldTile, WorldTile> hit)
        {
            using var board = new TestBoard($"{block} 2");
            hit(board[0, 0], board[1, 0]);
            board.Rest();
            return board[0, 0].Read();
        }
    }

    /// <summary>
    /// Follows two boxes of strength 4 through one turn and into the next, to show which hits
    /// count.
    /// </summary>
    [Fact]
    public void AThirdHitInATurnIsLost()
    {
        using var board = new TestBoard("b4 b4 2");
        // The index i % 2 alternates between the cells, so each box gets three blasts in the same
        // turn. Both go from 4 to 2, which means that the third blast took nothing.
        for (var i = 0; i < 6; i++) board[i % 2, 0].Hit(Blast);
        Assert.Equal(("Box4 2", "Box4 2"), (board[0, 0].Read(), board[1, 0].Read()));
        // The item comes in the same turn, after the limit is used up, and still removes this box:
        // its cell gets no later hit and reads "-" at the end.
        board[1, 0].HitDeeply(Item);
        // One more used move starts a new turn, so the box in column 0 takes hits again: 2 to 1,
        // then gone.
        board.Play.accumUsedMoves.Value++;
        board[0, 0].Hit(Blast);
        Assert.Equal("Box4 1", board[0, 0].Read());
        board[0, 0].Hit(Blast);
        board.Rest();
        Assert.Equal(("-", "-"), (board[0, 0].Read(), board[1, 0].Read()));
    }

    [Fact]
    public void AChainTakesTheHitsAndLetsItsBlockMatchWhenItIsGone()
    {
        using var board = new TestBoard("""
            board
             1 2 1 1 1
            chains
             . . 2 . .
            """);
        // The block that this tile hands out answers with colour 1 and takes the hit itself, while
        // the loss shows on the BIND layer, where Chain2 falls to strength 1.
        var chain = board[2, 0].block!;
        Assert.Equal(EMatchType.Type_1, ((IMatch)chain).MatchType());
        var published = Explosions();
        chain.OnHit(new TileHitInfo(board[2, 0], Match), false);
        board.Rest();
        Assert.Equal("Chain2 1", board[2, 0].Read(WorldTile.Layer.BIND));
        // The second hit ends the chain. Columns 2 to 4 now hold three free blocks of colour 1,
        // which match without another move and leave "1 2 . . .".
        board[2, 0].Hit(Blast);
        board.Rest();
        Assert.Equal("1 2 . . .", board.ToString());
        // Just the three matched blocks are published. The chain's own end adds no entry.
        Assert.Equal(["Norm1", "Norm1", "Norm1"], published.Select(static block => $"{block.productID}"));
    }

    /// <summary>
    /// Both cells carry a block, glass and part of one figure, with two layers of glass on top and
    /// one below. The figure must stay until the glass is gone from both cells.
    /// </summary>
    [Fact]
    public void BreakingWhatLiesOnGlassHitsItAndTheLastGlassFreesTheTrophy()
    {
        using var board = new TestBoard("""
            bury 1 0
            board
             1
             2
            glass
             2
             1
            figures
             a
             a
            """);
        var published = Explosions();
        // Breaking the upper block takes one of its two layers of glass, and breaking the lower
        // block takes the only layer there. The figure still reads 1 on the lower cell, because
        // the upper glass covers the rest of it.
        board[0, 0].Hit(Blast);
        board[0, 1].Hit(Match);
        board.Rest();
        Assert.Equal("1\n-\n1", $"{board[0, 0].Read(WorldTile.Layer.FLOOR)[^1]}\n{board[0, 1].Read(WorldTile.Layer.FLOOR)}\n{board[0, 1].Read(WorldTile.Layer.FIGURE)[^1]}");
        // The block on this cell is gone by now, so the hit reaches the last layer of glass. That
        // frees the figure, and Trophy1 is the last thing published.
        board[0, 0].Hit(Item);
        board.Rest();
        Assert.Equal("-", board[0, 1].Read(WorldTile.Layer.FIGURE));
        Assert.Equal(EBlockProductID.Trophy1, published[^1].productID);
    }

    [Fact]
    public void OnlyAPowerBlockLightsADarkStage()
    {
        using var board = new TestBoard("""
            board
             w1 2 2 2
            unlit
             . 1 . .
            """);
        // Neither a blast nor an item lights the cell. The three blocks of colour 2 also stay side
        // by side without matching, since one of them lies in the dark.
        board[1, 0].Hit(Blast);
        board[1, 0].HitDeeply(Item);
        board.Rest();
        Assert.False(board[1, 0].IsEnabledTile());
        Assert.Equal("w1 2 2 2", board.ToString());
        board[0, 0].Hit(Blast);
        board.Rest();
        Assert.True(board[1, 0].IsEnabledTile());
        // Once the stage is lit, the block on it matches at once.
        Assert.Equal(". . . .", board.ToString());
    }

    /// <summary>
    /// Blocks are pooled, so a look that is set for a dark cell must be undone before the same
    /// object serves again.
    /// </summary>
    [Fact]
    public void ABlockFromADarkStageIsBrightInItsNextLife()
    {
        using var board = new TestBoard("board\n o1 2\nunlit\n 1 .");
        var balloon = (BalloonBlock)board[0, 0].GetMainBlock()!;
        var ribbon = balloon.rightRibbon.Get<Sprite>()!;
        Assert.Equal(BlockManager.instance.disabledBlockMaterial, ribbon.Material);
        BlockManager.instance.Return(balloon);
        // Proves that the pool hands back the very same object. Without this, the check of the
        // material could pass on a balloon that was never in the dark.
        Assert.Same(balloon, BlockManager.instance.Rent(EBlockProductID.Balloon1x1, null, default));
        Assert.Null(ribbon.Material);
    }

    /// <summary>
    /// One blast on the first balloon clears the first three whatever their numbers, along with the
    /// chain of strength 3 on the second. The O2 is not part of the bunch and also cuts off the
    /// last o1, so both remain.
    /// </summary>
    [Fact]
    public void ABunchOfBalloonsPopsTogetherWithTheChainsOnItButNotTheOtherFamily()
    {
        using var board = new TestBoard("""
            board
             o1 o3 o2 O2 o1
            chains
             . 3 . . .
            """);
        board[0, 0].Hit(Blast);
        board.Rest();
        Assert.Equal(". . . O2 o1", board.ToString());
    }

    /// <summary>
    /// The machine is written in the lower cell but also covers the one above it, so the same four
    /// hits must work through row 0 and row 1.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void ACoffeeMachineTakesHitsOnBothCellsAndPoursOneCoffee(int row)
    {
        using var board = new TestBoard("""
            . 1
            D 2
            """);
        for (var hits = 4; hits > 0; hits--)
        {
            Assert.Equal($"Dripper {hits}", board[0, 1].Read());
            // Each hit gets a turn of its own, so that the limit on hits in one turn doesn't
            // swallow any of the four.
            board.Play.accumUsedMoves.Value++;
            board[0, row].Hit(Blast);
        }
        // Subscribing after the last hit is early enough, because the machine's single explosion
        // is published while the board comes to rest and not inside Hit.
        var published = Explosions();
        board.Rest();
        Assert.Equal(1, board.ToString().Count(static sign => sign == 'J'));
        Assert.Equal(1, published.Count(static block => block.productID == EBlockProductID.Dripper));
        // The coffee may land anywhere, even here. The machine's own cell must be either empty or
        // hold a collection block.
        Assert.True(board[0, 1].isVacant || board[0, 1].GetMainBlock() is CollectionBlock);
    }

    /// <summary>
    /// Counts the m2 signs and not their places, so it doesn't matter to the test which blocks the
    /// pot changes.
    /// </summary>
    [Fact]
    public void APotTurnsBlocksIntoButtons()
    {
        using var board = new TestBoard("""
            pot 2 3
            board
             v
             b4 p1 1 2 3 4 . .
            """);
        board[1, 0].Hit(Blast);
        board.Rest();
        Assert.Equal(3, board.ToString().Split(' ').Count(static sign => sign == "m2"));
    }

    /// <summary>
    /// Blocks 1 and 3 turn into H1 and H3 and so keep their colours. The box's own cell ends up
    /// empty, while b4 and the cell that was empty stay as they were.
    /// </summary>
    [Fact]
    public void AGiftBoxTurnsNormalBlocksIntoBombsOfTheirColourAndLeavesNothingOnEmptyCells()
    {
        using var board = new TestBoard("""
            gift hb 3 5
            board
             v
             b4 G 1 . 3
            """);
        board[1, 0].Hit(Blast);
        board.Rest();
        Assert.Equal("b4 . H1 . H3", board.ToString());
    }

    [Fact]
    public void AGiftBoxIsLostWhenItsMovesRunOut()
    {
        using var board = new TestBoard("""
            gift hb 1 2
            board
             G 1 2 3
            """);
        var box = (GiftboxBlock)board[0, 0].block!;
        var published = Explosions();
        // Each round plays one move between the states Play and Idle. The box has 1 move left
        // after the first and 0 after the second, and TryBreakByItself succeeds only at 0.
        foreach (var left in new[] { 1, 0 })
        {
            board.Play.SetState(EPuzzleState.Play);
            board.Play.accumUsedMoves.Value++;
            Assert.Equal(left, box.curLifeTurnCount);
            Assert.Equal(left == 0, box.TryBreakByItself());
            board.Play.SetState(EPuzzleState.Idle);
        }
        board.Rest();
        // A box that runs out leaves a BrokenGiftbox in its cell and publishes no explosion,
        // unlike one that is struck down.
        Assert.Equal("BrokenGiftbox 1", board[0, 0].Read());
        Assert.Empty(published);
    }

    /// <summary>
    /// Striking the first star is enough to let both pop. The stars are kept as objects, because
    /// they leave their cells and must be found again through baseTile.
    /// </summary>
    [Fact]
    public void AHitStarArmsAllAndEachJumpsToAnotherCell()
    {
        using var board = new TestBoard("""
            v
            b4 t2 t1 1 2 3 4 1 2
            """);
        var stars = new[] { board[1, 0].block!, board[2, 0].block! };
        Assert.All(stars, static star => Assert.False(((PopStarBlock)star).TryPop()));
        board.Play.accumUsedMoves.Value++;
        board[1, 0].Hit(Blast);
        Assert.All(stars, static star => Assert.True(((PopStarBlock)star).TryPop()));
        board.Rest();
        // Both stars end up to the right of their old cells, among the normal blocks. The first
        // six characters, "b4 . .", show that the old cells are empty.
        Assert.All(stars, star => Assert.True(star.baseTile!.LocalPlace.X > board[2, 0].LocalPlace.X));
        Assert.Equal("b4 . .", board.ToString()[..6]);
    }

    /// <summary>
    /// A hit on an empty cell puts a DummyBlock there, which keeps the cell from counting as
    /// vacant. The second hit comes after 3 steps: the cell is still held after 6 steps and free
    /// after 9.
    /// </summary>
    [Fact]
    public void AHitHoldsAnEmptyCellForAMomentAndAnotherHitForLonger()
    {
        using var board = new TestBoard(". 1");
        board.Step();
        board[0, 0].Hit(Blast);
        Assert.IsType<DummyBlock>(board[0, 0].block);
        board.Step(3);
        board[0, 0].HitDeeply(Item);
        board.Step(3);
        Assert.False(board[0, 0].isVacant);
        board.Step(3);
        Assert.True(board[0, 0].isVacant);
    }

    [Fact]
    public void EveryHundredthNormalBlockBringsTimeWhenAskedFor()
    {
        using var world = new World();
        NormBlock.sTimeExtensionEnabled = true;
        // The query is lazy: blocks are rented one by one while the assertion walks it, when the
        // flag is already set. Indexes count from 0, so the first block brings no time, but the
        // 101st and the 201st do.
        var blocks = Enumerable.Range(0, 201).Select(static _ => (NormBlock)BlockManager.instance.Rent(EBlockProductID.Norm1, null, default)!);
        Assert.Equal([100, 200], blocks.Index().Where(static each => each.Item.HasTimeExtension).Select(static each => each.Index));
    }

    /// <summary>
    /// Returns a live list that grows with each explosion published after this call. Call it before
    /// the step whose explosions matter.
    /// </summary>
    private static List<BlockExploInfo> Explosions()
    {
        var found = new List<BlockExploInfo>();
        BlockManager.instance.OnBlockExploAsObservable().Subscribe(found.Add);
        return found;
    }
}
