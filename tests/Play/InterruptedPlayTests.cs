namespace GameLib.Tests;

/// <summary>A play can be left at any moment, in the middle of whatever goes on, and the next one never notices.</summary>
public sealed class InterruptedPlayTests
{
    private static readonly int[] stages = [4, 12, 20, 26, 31, 34, 51, 60, 200001, 200002, 200003];

    public static readonly MatrixTheoryData<int, (bool HasEffects, bool LeavesTheScene)> Interruptions =
        new(stages, [(false, false), (true, false), (true, true)]);

    public static readonly TheoryData<int> Stages = [.. stages];

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void TheNextPlayNeverNotices(int stage, (bool HasEffects, bool LeavesTheScene) way)
    {
        PlayReport undisturbed;
        using (Begin(way.HasEffects)) undisturbed = new HeadlessPlay(stage, 1).Run();
        using var world = Begin(way.HasEffects);
        world.Scenes.Define("Next", static () => { });
        for (var seed = 2; seed < 6; seed++)
        {
            Disturb(new HeadlessPlay(stages[seed % stages.Length], seed), seed);
            if (way.LeavesTheScene) world.Scenes.Open("Next");
            Assert.True(world.Single<UiInput>().IsOn || !way.LeavesTheScene);
            Assert.Equal((seed, undisturbed), (seed, new HeadlessPlay(stage, 1).Run()));
        }
    }

    /// <summary>Time may run out in the middle of a blast, and the player may pay to go on.</summary>
    [Theory]
    [MemberData(nameof(Stages))]
    public void AContinueTakesUpWhateverWasGoingOn(int stage)
    {
        for (var seed = 1; seed < 5; seed++)
        {
            using var world = new World();
            var headless = new HeadlessPlay(stage, seed);
            var random = new Random(seed);
            var play = PuzzleManager.instance;
            (play.additionalMove, play.additionalTime) = (5, 15);
            headless.Begin();
            for (var ends = 0; ends < 5; ends++)
            {
                for (var frames = 60 + random.Next(300); frames > 0 && !headless.Step(); frames--) { }
                if (play.state.CurrentValue is EPuzzleState.Clear or EPuzzleState.Bonus or EPuzzleState.Result) break;
                play.SetState(EPuzzleState.GameOver);
                for (var frames = random.Next(60); frames > 0; frames--) headless.Step();
                play.SetState(EPuzzleState.Continue);
            }
            headless.Finish();
        }
    }

    /// <summary>Opens a world, with the effects if they are wanted. Much of what happens late is done by an effect at the end of its flight.</summary>
    private static World Begin(bool hasEffects)
    {
        var world = new World();
        if (!hasEffects) return world;
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        BoardArt.bundle = ResourcesLoader.Open(BoardArt.BundleName, BundlePriority.Kept);
        return world;
    }

    /// <summary>Plays for a while, uses items in between, and may end the play suddenly.</summary>
    private static void Disturb(HeadlessPlay headless, int seed)
    {
        var play = PuzzleManager.instance;
        var random = new Random(seed);
        headless.Begin();
        for (var frames = random.Next(2000); frames > 0 && !headless.Step(); frames--)
        {
            if (random.Next(100) == 0)
                UseItem(play, random);
        }
        if (random.Next(3) == 0) play.SetState(EPuzzleState.Clear);
        for (var frames = random.Next(100); frames > 0; frames--) headless.Step();
    }

    private static void UseItem(PuzzleManager play, Random random)
    {
        if (play.state.CurrentValue != EPuzzleState.Item) play.UseItem((EPuzzleItemType)random.Next(3));
        var tiles = PzlBoardManager.instance.Tiles.Values.ToArray();
        PuzzleTapInput.instance.OnFingerTapped?.Invoke(tiles[random.Next(tiles.Length)].Object.Position);
    }
}
