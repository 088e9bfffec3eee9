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
    [InlineData("1 -|1 -|2 1|1 -|1 -", "1 2 <", ". -|. -|. .|2 -|R -", 1000)]
    [InlineData("3 1 3 4|1 2 1 1", "1 0 v", ". 2 . .|3 V1 3 4", 480)]
    [InlineData("1 4|3 1|1 4|1 3", "1 1 <", ". .|. 3|4 4|H1 3", 480)]
    [InlineData("1 1 4 3|1 2 1 4", "2 1 <", ". . 4 3|. S1 2 4", 480)]
    [InlineData("4 3 1 3|3 4 1 4|1 1 2 1|3 4 3 4", "3 2 <", ". . . .|4 3 3 4|3 4 F1 2|3 4 3 4", 1000)]
    [InlineData("3 4 1 4|1 1 2 5|3 4 1 4|5 3 1 3", "2 0 v", ". . . .|3 4 4 5|3 4 2 4|5 3 F1 3", 1000)]
    [InlineData("3 5 1 5|3 1 2 1|4 5 1 4|5 3 1 5", "2 0 v", "3 . . .|3 5 2 .|4 5 F1 5|5 3 4 5", 1000)]
    // Four bombs in a row make one more, on the first of them.
    [InlineData("S1 H1 2 H1|3 4 S1 3", "2 1 ^", ". . . .|. 4 V1 3", 820)]
    // A large bomb in a match goes off before the new one forms.
    [InlineData("1 F1 2 1|3 4 1 3", "2 1 ^", ". . . .|. . V1 .", 2280)]
    // Bombs and capsules match by their colour, but a match with a capsule makes no special block.
    [InlineData("1 S1 1 2|3 4 1 4", "2 1 ^", ". . . .|3 4 2 4", 390)]
    [InlineData("1 c1 2 1|3 4 3 4", "3 0 <", ". 1 . 2|3 4 3 4", 100)]
    [InlineData("1 c1 2 1 c1|3 4 1 4 3", "2 1 ^", ". 1 . . 1|3 4 2 4 3", 150)]
    // A rainbow bomb takes the colour that it is swapped with, from either side.
    [InlineData("R 2 1|3 2 4|2 4 2", "0 0 >", ". . .|. . 1|3 4 4", 3400)]
    [InlineData("2 R 1|3 2 4|2 4 2", "0 0 >", ". . .|. . 1|3 4 4", 3400)]
    // The swapped block also makes a match of its colour, which leaves a bomb. The rainbow bomb's lightning hits the blocks of that match.
    [InlineData("2 -|2 -|R 2|2 -", "0 2 >", ". -|. -|. .|H2 -", 3400)]
    public void AMove(string before, string swipe, string after, int points) => AssertMove(before, swipe, after, points);

    [Theory]
    [InlineData("- - H1 - - -|1 1 2 3 b1 b1|4 5 4 b1 b1 b1", "2 0 v", "- - . - - -|. . 2 . . .|4 5 4 b1 b1 b1", 730)]
    [InlineData("- - V1|1 1 2|- - 3|b1 b1 b1", "2 0 v", "- - .|. . .|- - .|b1 b1 .", 730)]
    [InlineData("- - F1 - - -|1 1 2 3 b1 b1|4 5 3 5 b1 b1|b1 b1 b1 b1 b1 b1|b1 b1 b1 b1 b1 b1", "2 0 v",
        "- - . - - -|. . . . . b1|. . . . . b1|b1 . . . b1 b1|b1 b1 b1 b1 b1 b1", 5250)]
    [InlineData("- - S2 - - 1|2 2 3 4 b1 b1", "2 0 v", "- - . - - .|. . 3 4 b1 b1", 390)]
    // The blast sets off the rainbow bomb, which takes the colour that is left most often.
    [InlineData("- - H2 - - -|2 2 5 1 4 R|- - - 3 - 3", "2 0 v", "- - . - - -|. . . . . .|- - - 5 - .", 2430)]
    public void AMatchedSpecialBlockGoesOff(string before, string swipe, string after, int points) =>
        AssertMove(before, swipe, after, points);

    /// <summary>Chained blocks match again and again, but their chains only break a few times in a turn.</summary>
    [Fact]
    public void ATurnEndsHoweverStrongTheChainsAre()
    {
        using var board = new TestBoard("""
            board
             1 1 V1 1
            chains
             3 3 . 3
            """);
        board.Rest();
        board.Play.PushMatchCheckList(board[2, 0].block);
        Assert.NotEqual(-1, board.Settle());
    }

    /// <summary>The two are swapped with each other, either way round; the blast begins in the lower right corner.</summary>
    [Theory]
    [InlineData("H2 H2", "b1 b1 b1|b1 b1 b1|b1 _ _", "b1 b1 .|b1 b1 .|. . .", 750)]
    [InlineData("V2 V2", "b1 b1 b1|b1 b1 b1|b1 _ _", "b1 b1 .|b1 b1 .|. . .", 750)]
    [InlineData("H2 V2", "b1 b1 b1|b1 b1 b1|b1 _ _", "b1 b1 .|b1 b1 .|. . .", 750)]
    [InlineData("H2 F2", "b1 b1 b1|b1 b1 b1|b1 _ _", "b1 . .|. . .|. . .", 5100)]
    [InlineData("V2 F2", "b1 b1 b1|b1 b1 b1|b1 _ _", "b1 . .|. . .|. . .", 5100)]
    [InlineData("F2 F2", "b1 b1 b1 b1|b1 b1 b1 b1|b1 b1 b1 b1|b1 b1 _ _", "b1 . . .|. . . .|. . . .|. . . .", 11050)]
    // Rockets go for the mission's colour.
    [InlineData("S2 S2", "1 b1 1|b1 1 b1|b1 _ _", ". b1 .|b1 . b1|b1 . .", 750)]
    [InlineData("S2 H2", "1 b1 b1|b1 b1 b1|b1 _ _", ". . .|b1 b1 b1|b1 . .", 750)]
    [InlineData("S2 V2", "1 b1 b1|b1 b1 b1|b1 _ _", ". b1 b1|. b1 b1|. . .", 750)]
    [InlineData("S2 F2", "1 b1 b1 b1|b1 b1 b1 b1|b1 b1 b1 b1|b1 b1 _ _", ". . . b1|. . . b1|. . . b1|b1 b1 . .", 7650)]
    // The rainbow bomb turns the one plain block of the colour into a bomb.
    [InlineData("R H2", "- - - 2|- b1 - -|1 - _ _", "- - - .|- b1 - -|1 - . .", 850)]
    [InlineData("R V2", "- - - 2|- b1 - -|1 - _ _", "- - - .|- b1 - -|1 - . .", 850)]
    [InlineData("R F2", "- - - 2|- b1 - -|1 - _ _", "- - - .|- . - -|1 - . .", 1300)]
    [InlineData("R S2", "- - - 2|- b1 - -|1 - _ _", "- - - .|- b1 - -|. - . .", 1020)]
    [InlineData("R R", "b1 b1 b1|b1 b1 b1|b1 _ _", ". . .|. . .|. . .", 12300)]
    public void ASwappedPairGoesOffTogether(string pair, string field, string after, int points)
    {
        var rows = field.Split('|');
        var swipe = $"{rows[0].Split(' ').Length - 2} {rows.Length - 1} >";
        AssertMove(field.Replace("_ _", pair), swipe, after, points);
        AssertMove(field.Replace("_ _", string.Join(' ', pair.Split(' ').Reverse())), swipe, after, points);
    }

    private static void AssertMove(string before, string swipe, string after, int points)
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
        // Two of the four blocks with the most common colour are gone before the bomb chooses.
        board[1, 0].Hit(BoardChecks.Item);
        board[1, 1].Hit(BoardChecks.Item);
        board.Rest();
        Assert.DoesNotContain('1', board.ToString());
        Assert.Equal(2, board.ToString().Count(static sign => sign == '2'));
    }
}
