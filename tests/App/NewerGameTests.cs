/*
 * Puts one file with a higher version than this game's into a new temporary folder for each case,
 * and checks that NewerGame.Find answers with the matching message, or with null where the file
 * doesn't count.
 */
namespace GameLib.Tests;

public sealed class NewerGameTests : GameFixture
{
    private readonly string folder = Directory.CreateTempSubdirectory("encore-newer").FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The file of the game's own server matters only to players who play on that server.</summary>
    [Theory]
    [InlineData("nothing", true, null)]
    [InlineData("version.json", true, "INTERNAL_CONTENT_NEWER")]
    [InlineData("settings.json", true, NewerGame.SaveText)]
    [InlineData("account.json@friends", false, NewerGame.SaveText)]
    [InlineData("server.db", true, NewerGame.SaveText)]
    [InlineData("server.db", false, null)]
    public void WhateverANewerGameLeavesIsFound(string file, bool isAtHome, string? reason)
    {
        World.Single<BundleFolders>().Installed = folder;
        var (path, header) = (Path.Combine(folder, file), new byte[100]);
        "SQLite format 3\0"u8.CopyTo(header);
        // Bytes 60 to 63 of an SQLite header hold the user version, highest byte first, so this
        // makes it 65536 without a real database.
        header[61] = 1;
        // The case "nothing" also writes a newer state, so a file of an unknown name must be
        // ignored.
        if (file == "server.db") File.WriteAllBytes(path, header);
        else File.WriteAllText(path, file == "version.json" ? $"{{\"Format\":{Bundle.Format + 1},\"Items\":[]}}" : $"{{\"state\":\"{LocalStore.State + 1}\"}}");
        Assert.Equal(reason == null ? null : InternalSystemLanguage.GetInternalSystemLanguage(reason).With(folder), NewerGame.Find(folder, isAtHome));
    }
}
