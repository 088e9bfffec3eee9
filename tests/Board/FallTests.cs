namespace GameLib.Tests;

public sealed class FallTests
{
    [Theory]
    [InlineData("""
        v v v
        . . .
        . . .
        1 b1 2
        """)]
    [InlineData("""
        board
          - . . . -
          > . . . -
          > . . . -
        flow
          . > > >
          > > >
          > > >
        """, "4 unfed")]
    [InlineData("""
        # Only what lies aside can fill the cells below the box.
        board
          v v v
          . b1 .
          . . .
          . . .
        """)]
    public void SpawnersFillWhatTheyCanReach(string text, string? unfed = null)
    {
        using var board = new TestBoard(text);
        Assert.True(board.IsComplete);
        Assert.InRange(board.Settle(), 1, 100);
        Assert.Equal(unfed != null, board.ToString().Contains('.'));
    }

    [Fact]
    public void TheSameSeedGivesTheSameBoard()
    {
        Assert.Equal(Play(7), Play(7));
        Assert.NotEqual(Play(7), Play(8));

        static string Play(int seed)
        {
            using var board = new TestBoard(18, seed);
            var text = "";
            for (var round = 0; round < 5; round++)
            {
                board.Step(23);
                board[4, 3].HitDeeply(HitSourceData.empty);
                text += board + "\n\n";
            }
            return text;
        }
    }
}
