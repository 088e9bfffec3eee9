namespace GameLib.Tests;

public sealed class ShippedLevelTests
{
    public static TheoryData<int> Stages
    {
        get
        {
            using var world = new World();
            return [.. FPuzzleStageData.Instance!.puzzleStageData.Select(static level => int.Parse(level.stageName["slevel".Length..]))];
        }
    }

    [Theory]
    [MemberData(nameof(Stages))]
    public void FillsAndComesToRestFromAnySeed(int stage)
    {
        for (var seed = 1; seed <= 5; seed++)
        {
            using var board = new TestBoard(stage, seed);
            Assert.True(board.IsComplete, $"seed {seed}");
            Assert.True(board.Settle() > 0, $"seed {seed} never rests:\n{board}");
        }
    }
}
