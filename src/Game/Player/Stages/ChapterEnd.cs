using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Player;

/// <summary>
/// The celebration that follows the first win of a chapter's last stage. It is stored, so that it isn't lost if the player closes the game
/// before the map has shown it.
/// </summary>
public static class ChapterEnd
{
    /// <summary>
    /// The stage whose win the map has yet to celebrate, or 0. It is checked again, since the server may have refused the win, and an
    /// update may have moved the chapter's end.
    /// </summary>
    public static int Due => Store.GetInt(Key) is var stage && stage <= PlayerInfo.Instance.puzzle.lastClearStage && PuzzleDataTable.TryLastStage(stage) ? stage : 0;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    private static string Key => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ChapterEnd);

    /// <summary>Called when a stage is won. If it is the last stage of its chapter, and was never won before, the map will celebrate that.</summary>
    public static void Expect(int stage)
    {
        if (stage > PlayerInfo.Instance.puzzle.lastClearStage && PuzzleDataTable.TryLastStage(stage)) Store.Set(Key, stage);
    }

    /// <summary>Called when the map begins the celebration, so that it isn't shown again.</summary>
    public static void MarkCelebrated() => Store.Delete(Key);

    /// <summary>Tells the end of a chapter's story, once, after its last stage is won.</summary>
    public static void Tell(int stage, Action then)
    {
        var story = PuzzleDataTable.TryLastStage(stage, out var chapter) ? PuzzleDataTable.GetChapterInfoFromChapter(chapter).epilogue : 0;
        if (story == 0 || SeenStories.Has(story)) then();
        else CommonModulesInstance.instance.LoadStory(story, then);
    }
}
