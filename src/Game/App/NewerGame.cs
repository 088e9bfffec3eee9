using GameLib.Foundation;
using GameLib.LocalServer;

namespace GameLib.App;

/// <summary>What a newer game has left behind. This one would spoil it, so it looks before it writes anything.</summary>
public static class NewerGame
{
    /// <summary>The text for a player whose data it is.</summary>
    internal const string SaveText = "INTERNAL_SAVE_NEWER";

    /// <summary>Tells the player why this game can't go on; null when it can.</summary>
    /// <param name="folder">The player's own data.</param>
    /// <param name="isAtHome">Whether the game plays on its own server, which keeps its players there as well.</param>
    public static string? Find(string folder, bool isAtHome)
    {
        if (new InstalledBundles().AreNewer) return Text("INTERNAL_CONTENT_NEWER");
        var isNewer = isAtHome && GameServer.IsNewer(Path.Combine(folder, HomeServer.DataFile)) || SavedFiles.Stores(folder).Any(LocalStore.IsNewer);
        return isNewer ? Text(SaveText).With(folder) : null;
    }

    private static string Text(string key) => InternalSystemLanguage.GetInternalSystemLanguage(key);
}
