using System.Globalization;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Levels;
using GameLib.Foundation;
using GameLib.PlayScreen;
using GameLib.Puzzle;

namespace GameLib.DevTools;

/// <summary>The scene in which a single level is tried out. If the level comes from a text file, it is reloaded whenever that is saved.</summary>
public static class LevelTest
{
    public const string SceneName = "PuzzleStageEditor";

    /// <summary>The number of a level that the game doesn't have yet.</summary>
    public const int Unfinished = 999999;

    /// <param name="level">A stage's number, or the path of a level's text file.</param>
    public static void Open(string level)
    {
        var isStage = int.TryParse(level, CultureInfo.InvariantCulture, out var stage) && PuzzleDataTable.PuzzleLevelInfoExists(stage);
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.INGAME);
        World.Current.Register(new Fonts());
        World.Current.Scenes.Define(SceneName, () => Build(isStage ? null : level));
        (OfflineGameOperator.instance.initialStageId, OfflineGameOperator.instance.repeatStage) = (isStage ? stage : Unfinished, !isStage);
        _ = CommonUIInstance.instance;
        World.Current.Scenes.Open(SceneName);
        DevPresenter.Create();
    }

    /// <summary>
    /// Loads the level of a text file in place of the stage whose number the file gives. If the game has no such stage, or the file gives
    /// no number, it is loaded as <see cref="Unfinished"/>.
    /// </summary>
    /// <returns>The fault that keeps it from being played; null for none.</returns>
    public static string? Load(string file)
    {
        try
        {
            var text = File.ReadAllText(file);
            var stage = LevelFiles.StageOf(text);
            if (!PuzzleDataTable.PuzzleLevelInfoExists(stage)) stage = Unfinished;
            MyPuzzleLevel.instance.Load(MyPuzzleLevel.LevelName(stage), LevelFiles.Describe(text));
            OfflineGameOperator.instance.initialStageId = stage;
            return null;
        }
        catch (Exception e) when (e is SourceException or FormatException or IOException)
        {
            return e.Message;
        }
    }

    private static void Build(string? file)
    {
        BoardArt.bundle = ResourcesLoader.Open(BoardArt.BundleName, BundlePriority.Kept);
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        var view = new SceneObject("View").Add<PuzzleView>();
        view.puzzleCamera.Background = Styles.Ground;
        new SceneObject("Looks").Add<PuzzleLooks>();
        new SceneObject("Puzzle").Add<PuzzleManager>();
        ItemEffects.Compose();
        new SceneObject("Level test").Add(new Canvas { Camera = view.hudCamera }).AddPart(new LevelTestPresenter { View = view, LevelFile = file }).Fill();
    }
}
