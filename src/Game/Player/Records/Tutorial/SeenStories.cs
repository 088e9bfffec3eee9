using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>The stories that were begun on this device. A new account starts with none.</summary>
public static class SeenStories
{
    /// <summary>Whether the first story has begun, and the show that it leads to isn't over yet.</summary>
    public static bool IsShowDue
    {
        get => Store.GetInt("show_due") != 0;
        set => Store.Set("show_due", value ? 1 : 0);
    }

    private static LocalStore Store => World.Current.Single<LocalStore>();

    public static string KeyOf(int story) => "story_{0}".With(story);

    public static bool Has(int story) => Store.GetInt(KeyOf(story)) != 0;
}
