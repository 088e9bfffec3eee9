/*
 * Registers one step for each row of the stage table. A step empties the board, loads its stage
 * and runs the puzzle logic 200 times in a row, so that the filling is over before anybody looks.
 * After that a single Play component carries the logic on, once per update, for whichever level is
 * loaded.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>Every level that ships, one after the other, filled and at rest.</summary>
public sealed class LevelsScene : TestScene
{
    private const int FramesToFill = 200;

    public override void Build()
    {
        var pictures = Path.Combine(AppContext.BaseDirectory, "bundles", BoardArt.BundleName);
        // Without the file the bundle stays as it is, and the steps are registered all the same.
        if (File.Exists(pictures)) BoardArt.bundle = Bundle.Open(pictures);
        World.Current.Single<Cameras>().All[0].HalfHeight = 5.4f;
        foreach (var level in FPuzzleStageData.Instance!.puzzleStageData)
            Step(level.stageName, () => Show(level.stageName));
    }

    private static void Show(string name)
    {
        BlockManager.instance.ReturnAll(true);
        MyPuzzleLevel.instance.LoadFromFile(name);
        PzlBoardManager.instance.ImportStage(0);
        // Added only once, since a second Play would run the logic twice per update.
        if (World.Current.Find<Play>() == null) new SceneObject("Play").Add<Play>();
        for (var i = 0; i < FramesToFill; i++) PuzzleManager.instance.PlayPuzzleLogic();
    }

    private sealed class Play : SingleComponent<Play>, IUpdated
    {
        public void Update() => PuzzleManager.instance.PlayPuzzleLogic();
    }
}
