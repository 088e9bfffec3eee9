namespace GameLib.Tests;

/// <summary>A play can be left at any moment, in the middle of whatever goes on, and the next one never notices.</summary>
public sealed class InterruptedPlayTests
{
    private static readonly int[] stages = [4, 7, 10, 14, 16, 18, 19, 20, 200001, 200002, 200003];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARestartLeavesNothingBehind(bool hasEffects)
    {
        foreach (var stage in stages)
        {
            PlayReport undisturbed;
            using (Begin(hasEffects)) undisturbed = new HeadlessPlay(stage, 1).Run();
            using var world = Begin(hasEffects);
            for (var seed = 2; seed < 8; seed++)
            {
                Disturb(new HeadlessPlay(stages[seed % stages.Length], seed), seed);
                Assert.Equal((stage, seed, undisturbed), (stage, seed, new HeadlessPlay(stage, 1).Run()));
            }
        }
    }

    /// <summary>Much of what is late is an effect's flight, and what happens where it ends.</summary>
    private static World Begin(bool hasEffects)
    {
        var world = new World();
        if (hasEffects) FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        return world;
    }

    /// <summary>Plays for a while, with items and sudden ends on top.</summary>
    private static void Disturb(HeadlessPlay headless, int seed)
    {
        var play = PuzzleManager.instance;
        var random = new Random(seed);
        headless.Begin();
        for (var frames = random.Next(2000); frames > 0 && !headless.Step(); frames--)
            if (random.Next(100) == 0)
                UseItem(play, random);
        if (random.Next(3) == 0) play.SetState(EPuzzleState.Clear);
        for (var frames = random.Next(100); frames > 0; frames--) headless.Step();
    }

    private static void UseItem(PuzzleManager play, Random random)
    {
        play.UseItem((EPuzzleItemType)random.Next(3));
        var tiles = PzlBoardManager.instance.Tiles.Values.ToArray();
        PuzzleTapInput.instance.OnFingerTapped?.Invoke(tiles[random.Next(tiles.Length)].Object.Position);
    }
}
