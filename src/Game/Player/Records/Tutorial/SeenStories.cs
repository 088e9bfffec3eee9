using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Player;

/// <summary>
/// The stories that the player has begun on this device. Older versions of the game stored them for all players together, which still
/// counts for those who played then.
/// </summary>
public static class SeenStories
{
    /// <summary>Whether the first story has begun, but the play that follows it, a show on the stage, isn't over yet.</summary>
    public static bool IsShowDue
    {
        get => Store.GetInt(ShowKey, Store.GetInt("show_due")) != 0;
        set => Store.Set(ShowKey, value ? 1 : 0);
    }

    private static LocalStore Store => World.Current.Single<LocalStore>();

    private static string ShowKey => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ShowDue);

    public static string KeyOf(int story) => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.SeenStory, story);

    public static bool Has(int story) => Store.GetInt(KeyOf(story), Store.GetInt($"story_{story}")) != 0;

    /// <summary>Notes that a new player has seen no story yet.</summary>
    public static void ForgetAll()
    {
        foreach (var story in DialogDataTable.GetDialogIDs()) Store.Set(KeyOf(story), 0);
    }
}
