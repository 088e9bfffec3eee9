namespace GameLib.Tests;

public sealed class FallTests
{
    [Fact]
    public void SpawnersFillTheBoardAroundWhatCannotFall()
    {
        using var board = new TestBoard("""
            v v v
            . . .
            . . .
            1 b1 2
            """);
        Assert.True(board.IsComplete);
        Assert.InRange(board.Settle(), 1, 30);
        Assert.Equal("1 b1 2", board.ToString().Split('\n')[^1]);
        Assert.DoesNotContain(".", board.ToString());
    }
}
