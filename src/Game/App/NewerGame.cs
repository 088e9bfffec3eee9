using GameLib.Foundation;
using GameLib.LocalServer;

namespace GameLib.App;

/// <summary>Finds data that a newer version of the game has saved. This version would damage it, so it checks before it writes anything.</summary>
public static class NewerGame
{
    /// <summary>The key of the message that the saved data belongs to a newer version.</summary>
    internal const string SaveText = "INTERNAL_SAVE_NEWER";

    /// <summary>Returns the message that says why this game can't go on; null when it can.</summary>
    /// <param name="folder">The player's own data.</param>
    /// <param name="isAtHome">Whether the game plays on its own server, which keeps its data in the same folder.</param>
    public static string? Find(string folder, bool isAtHome)
    {
        if (new InstalledBundles().AreNewer) return Text("INTERNAL_CONTENT_NEWER");
        var isNewer = isAtHome && GameServer.IsNewer(Path.Combine(folder, HomeServer.DataFile)) || SavedFiles.Stores(folder).Any(LocalStore.IsNewer);
        return isNewer ? Text(SaveText).With(folder) : null;
    }

    private static string Text(string key) => InternalSystemLanguage.GetInternalSystemLanguage(key);
}
