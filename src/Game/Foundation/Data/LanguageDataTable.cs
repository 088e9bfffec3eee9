namespace GameLib;

/// <summary>The texts that the player reads, by key.</summary>
public static class LanguageDataTable
{
    /// <summary>A text of the system; a missing one shows its key.</summary>
    public static string GetSystemLanguage(string key) => "$" + key;
}
