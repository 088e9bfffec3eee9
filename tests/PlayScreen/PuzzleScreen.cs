namespace GameLib.Tests;

/// <summary>The whole scene of the puzzle without a window, with a stage on the board.</summary>
public abstract class PuzzleScreen : GameFixture
{
    protected PuzzleManager Play => PuzzleManager.instance;

    protected void Open(int stage, Action<MyPuzzleLevel>? change = null)
    {
        var level = MyPuzzleLevel.instance;
        level.LoadStage(stage);
        change?.Invoke(level);
        OfflineGameOperator.instance.initialStageId = stage;
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.INGAME);
        _ = CommonUIInstance.instance;
        GameScenes.Define(World.Scenes);
        World.Scenes.Open("05.Puzzle");
        Until(() => Play.state.CurrentValue == EPuzzleState.Idle);
    }

    protected void Until(Func<bool> condition) => Until(condition, "the play went on");

    protected T Part<T>() where T : Component =>
        World.Scenes.Active.GetBelow<T>()!;

    /// <summary>The visible texts of a part of the screen.</summary>
    protected static string[] Texts(Component part) =>
        [.. part.Object.AllBelow<Label>().Where(static label => label.Object.IsVisible && label.Text.Length > 0).Select(static label => label.Text)];

    /// <summary>The names of all that is visible on a part of the screen.</summary>
    protected static string[] Seen(Component part) =>
        [.. part.Object.AllBelow<Image>().Where(static image => image.Object.IsVisible).Select(static image => image.Object.Name)];
}
