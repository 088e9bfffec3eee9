namespace GameLib.Tests;

public sealed class HintTests
{
    /// <summary>The move that is found first, for hints and for the bot: the column and row of its first block, and the direction.</summary>
    [Theory]
    [InlineData("1 2 1 1|3 4 3 4", "0 0 >", "0 0 >")]
    [InlineData("3 4 1 3 4|1 1 2 1 1|5 3 5 5 2", "2 0 v", "2 0 v")]
    // Swapping two bombs comes before a match of three, but after all matches that make a special block.
    [InlineData("H2 V3 4 3 4|1 1 3 1 1|5 3 1 5 2", "2 2 ^", "1 0 <")]
    [InlineData("H2 V3 4 1|1 1 2 3|3 4 1 5", "1 0 <", "1 0 <")]
    [InlineData("R 2 3|b1 b1 4", "0 0 >", "0 0 >")]
    [InlineData("R b1 3|b1 b1 4", "", "")]
    // Moves with a rainbow bomb are found wherever it lies, and so is the swap of two rainbow bombs.
    [InlineData("b1 b1 R|R b1 3", "2 0 v", "2 0 v")]
    [InlineData("R R b1|b1 b1 b1", "0 0 >", "0 0 >")]
    [InlineData("1 1 b1 1|3 4 3 4", "", "")]
    [InlineData("1 1 . 1|3 4 3 4", "3 0 <", "3 0 <")]
    public void TheFirstMove(string grid, string hint, string bot)
    {
        using var board = new TestBoard(grid.Replace('|', '\n'));
        board.Rest();
        var blocks = new List<BaseBlock>();
        Assert.Equal(hint, Describe(PuzzleMatchHinter.FindFirstHintMatch(out var way, out var place, blocks), way, place));
        Assert.Equal(bot, Describe(PuzzleMatchHinter.FindBotMatch(out way, out place, blocks), way, place));

        string Describe(bool isFound, Cell way, Cell place)
        {
            if (!isFound) return blocks.Count == 0 && way.IsZero && place.IsZero ? "" : "left-overs";
            var from = blocks[0].baseTile!.LocalPlace;
            Assert.Equal(from + way, place);
            var arrow = way == Cell.Up ? '^' : way == Cell.Down ? 'v' : way == Cell.Left ? '<' : '>';
            return $"{from.X - board.Board.xPosMin} {board.Board.yPosMax - from.Y} {arrow}";
        }
    }

    [Fact]
    public void APlayerWhoHesitatesIsShownTheMoveUntilItIsMade()
    {
        using var board = new TestBoard("1 2 1 1\n3 4 3 4");
        board.Rest();
        board.World.Step(0.03f);
        Turn.Await(board);
        var moved = board[0, 0].block!;
        var wait = PuzzlePlayProps.inst.data.matchHintNotiTime;
        board.World.Run(wait - 0.1f);
        Assert.Equal(0, moved.spriteRoot.LocalPosition.X);
        board.World.Run(0.4f);
        Assert.True(moved.spriteRoot.LocalPosition.X > 0.05f);
        Assert.NotSame(moved.curProperty.originalMaterial, moved.curProperty.spriteRenderer.Material);

        // The swap ends the hint's movement, and has to end the block's glow, too.
        moved.spriteRoot.CancelTweens();
        board.Play.SetState(EPuzzleState.Play);
        board.World.Run(2);
        Assert.Same(moved.curProperty.originalMaterial, moved.curProperty.spriteRenderer.Material);

        Turn.Await(board);
        board.World.Run(wait + 0.3f);
        Assert.NotSame(moved.curProperty.originalMaterial, moved.curProperty.spriteRenderer.Material);
    }

    [Fact]
    public void ABoardWithoutAMoveIsReportedUnlessHintsAreOff()
    {
        using var board = new TestBoard("1 2 1 1");
        board.Rest();
        Turn.Await(board);
        board.World.Run(0.1f);
        board.Play.matchHinter_.TurnOff();
        board[3, 0].block!.KillSelfSilently(false);
        board.World.Run(1);
        Assert.Equal(EPuzzleState.Idle, board.Play.state.CurrentValue);
        board.Play.matchHinter_.TurnOn();
        board.World.Run(0.1f);
        Assert.Equal(EPuzzleState.Shuffle, board.Play.state.CurrentValue);
    }

    /// <summary>Once the next move is known, waiting for the player allocates nothing.</summary>
    [Fact]
    public void ARestingBoardMakesNoGarbage()
    {
        using var board = new TestBoard("v v v v\n1 2 1 1\n3 4 3 4");
        board.Rest();
        _ = board.Play.matchHinter_;
        _ = PuzzleLooks.instance;
        Turn.Await(board);
        board.Step(30);
        Assert.Equal(0, Garbage.OfEach(() => board.Step(30)));
    }
}
