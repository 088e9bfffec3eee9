namespace GameLib.Tests;

/// <summary>A play depends only on its seed and the player's moves, and not on what is shown of it.</summary>
public sealed class LooksTests : PuzzleScreen
{
    [Theory]
    [InlineData(4)]
    [InlineData(30)]
    [InlineData(60)]
    public void APlayGoesTheSameWayWithAndWithoutPictures(int stage)
    {
        Open(stage);
        var screens = Part<PuzzleGamePresenter>();
        for (var seed = 1; seed < 4; seed++)
        {
            string unseen;
            using (new World()) unseen = Run(new HeadlessPlay(stage, seed));
            Assert.Equal(unseen, Run(new HeadlessPlay(stage, seed) { Screens = screens.GoNextStage }));
        }
    }

    /// <summary>The score, the board and the next random number.</summary>
    private static string Run(HeadlessPlay play)
    {
        var report = play.Run();
        var board = PzlBoardManager.instance.Tiles.OrderBy(static cell => (cell.Key.Y, cell.Key.X)).Select(static cell => cell.Value.block?.productID);
        return $"{report.IsCleared} {report.Score} {report.Used} {string.Join(' ', board)} {World.Current.Random.Next()}";
    }
}
