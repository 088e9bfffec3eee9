namespace GameLib;

/// <summary>The stories that were begun on this device. A new account starts with none.</summary>
public static class SeenStories
{
    public static string KeyOf(int story) => "story_{0}".With(story);

    public static bool Has(int story) => World.Current.Single<LocalStore>().GetInt(KeyOf(story)) != 0;
}
