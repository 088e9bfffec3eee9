using GameLib.Net;

namespace GameLib.Player;

/// <summary>The stories that the player has begun on this device.</summary>
public static class SeenStories
{
    /// <summary>Whether the first story has begun, and the show that it leads to isn't over yet.</summary>
    public static bool IsShowDue
    {
        get => Store.GetInt(ShowKey) != 0;
        set => Store.Set(ShowKey, value ? 1 : 0);
    }

    private static LocalStore Store => World.Current.Single<LocalStore>();

    private static string ShowKey => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ShowDue);

    public static string KeyOf(int story) => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.SeenStory, story);

    public static bool Has(int story) => Store.GetInt(KeyOf(story)) != 0;
}
