namespace GameLib.Tests;

/// <summary>The board before a swipe, the swipe, the board after it has come to rest, and the points.</summary>
public sealed class MoveTests
{
    [Theory]
    [InlineData("1 2 1 1|3 4 3 4", "0 0 >", "2 . . .|3 4 3 4", 150)]
    [InlineData("2 1|1 3|1 4", "1 0 <", ". .|. 3|2 4", 150)]
    [InlineData("1 4 1 1|3 1 4 3", "0 0 v", "no swap", 0)]
    // The special block forms where the swiped block has come to lie.
    [InlineData("3 4 1 3 4|1 1 2 1 1", "2 0 v", ". . 2 . .|3 4 R 3 4", 1000)]
    [InlineData("3 1 3 4|1 2 1 1", "1 0 v", ". 2 . .|3 V1 3 4", 480)]
    [InlineData("1 4|3 1|1 4|1 3", "1 1 <", ". .|. 3|4 4|H1 3", 480)]
    [InlineData("1 1 4 3|1 2 1 4", "2 1 <", ". . 4 3|. S1 2 4", 480)]
    [InlineData("4 3 1 3|3 4 1 4|1 1 2 1|3 4 3 4", "3 2 <", ". . . .|4 3 3 4|3 4 F1 2|3 4 3 4", 1000)]
    // Bombs and capsules match by their colour; a capsule keeps a pattern from merging.
    [InlineData("1 S1 1 2|3 4 1 4", "2 1 ^", ". . . .|3 4 2 4", 390)]
    [InlineData("1 c1 2 1|3 4 3 4", "3 0 <", ". 1 . 2|3 4 3 4", 100)]
    [InlineData("1 c1 2 1 c1|3 4 1 4 3", "2 1 ^", ". 1 . . 1|3 4 2 4 3", 150)]
    // A rainbow bomb takes the colour that it is swapped with, from either side.
    [InlineData("R 2 1|3 2 4|2 4 2", "0 0 >", ". . .|. . 1|3 4 4", 3400)]
    [InlineData("2 R 1|3 2 4|2 4 2", "0 0 >", ". . .|. . 1|3 4 4", 3400)]
    public void AMove(string before, string swipe, string after, int points)
    {
        using var board = new TestBoard(before.Replace('|', '\n'));
        board.Rest();
        var turn = new Turn(board);
        if (!turn.Swipe(swipe))
        {
            Assert.Equal("no swap", after);
            return;
        }
        board.Rest();
        Assert.Equal((after, points), (board.ToString().Replace('\n', '|'), turn.Points));
    }

    [Theory]
    [InlineData(EChallengeRule.NoRainbow, "3 4 1 3 4|1 1 2 1 1", "2 0 v")]
    [InlineData(EChallengeRule.NoFiveMatch, "4 3 1 3|3 4 1 4|1 1 2 1", "3 2 <")]
    [InlineData(EChallengeRule.NoCross, "3 1 3 4|1 2 1 1", "1 0 v")]
    [InlineData(EChallengeRule.NoSquare, "1 1 4 3|1 2 1 4", "2 1 <")]
    public void AForbiddenSpecialBlockDoesNotForm(EChallengeRule rule, string before, string swipe)
    {
        using var board = new TestBoard(before.Replace('|', '\n'));
        board.Play.SetChallengeRule(rule);
        var turn = new Turn(board);
        Assert.True(turn.Swipe(swipe));
        board.Rest();
        Assert.DoesNotContain('1', board.ToString());
        Assert.Equal(turn.Removed.Count * 50, turn.Points);
    }

    [Fact]
    public void ARainbowHitByABlastTakesTheMostCommonColourAtTheMomentOfItsCharge()
    {
        using var board = new TestBoard("R 2 3 1\n3 2 4 1\n2 4 2 1");
        board[0, 0].Hit(BoardChecks.Blast);
        board.Step(5);
        // Two of the four are gone before it chooses.
        board[1, 0].Hit(BoardChecks.Item);
        board[1, 1].Hit(BoardChecks.Item);
        board.Rest();
        Assert.DoesNotContain('1', board.ToString());
        Assert.Equal(2, board.ToString().Count(static sign => sign == '2'));
    }

    /// <summary>Its blocks still merge: the lightning is what hits them.</summary>
    [Fact]
    public void ABlockSwappedWithARainbowStillMakesItsOwnBomb()
    {
        using var board = new TestBoard("3 1 2 3\nR 2 4 4\n3 1 2 3\n3 2 4 2");
        var turn = new Turn(board);
        Assert.True(turn.Swipe("0 1 >"));
        board.Rest();
        Assert.DoesNotContain('2', board.ToString());
        Assert.Equal(5, turn.Removed.Count(static block => block.matchType == EMatchType.Type_2));
    }
}
