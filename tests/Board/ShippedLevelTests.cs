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

    /// <summary>Levels for several players have no end of their own.</summary>
    public static TheoryData<int> StagesWithAnEnd => [.. Stages.Select(static row => row.Data).Where(static stage => stage < MyPuzzleLevel.DuelLevelId(0))];

    [Theory]
    [MemberData(nameof(Stages))]
    public void ComesToRestWhateverIsStruck(int stage)
    {
        for (var seed = 1; seed <= 3; seed++)
        {
            using var board = new TestBoard(stage, seed);
            Assert.True(board.IsComplete, $"seed {seed}");
            for (var move = 0; move < 6; move++)
            {
                Assert.True(board.Settle() > 0, $"seed {seed} never rests after {move} moves:\n{board}");
                board.Play.accumUsedMoves.Value++;
                foreach (var tile in PuzzleUtil.TryFindBlockReplCandiTiles(static tile => tile.HitByItemPossible(), out var tiles) ? tiles[..3] : [])
                    tile.Hit(new HitSourceData(EBlockType.Norm, HitType.Absolute, 1));
            }
        }
    }
}
