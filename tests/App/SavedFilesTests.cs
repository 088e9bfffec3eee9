namespace GameLib.Tests;

public sealed class SavedFilesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("encore-saved").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void NothingStandsInTheWayOfTheGamesFiles()
    {
        var settings = Path.Combine(folder, "settings.json");
        var locked = Path.Combine(folder, "server.db-wal");
        var foreign = Path.Combine(folder, "photos");
        File.WriteAllText(locked, "");
        File.SetAttributes(locked, FileAttributes.ReadOnly);
        Directory.CreateDirectory(foreign);
        File.WriteAllText(Path.Combine(folder, SavedFiles.Downloads), "");
        // The second time, the folder that was moved out of the way the first time is still there.
        for (var time = 0; time < 2; time++)
        {
            File.Delete(settings);
            Directory.CreateDirectory(Path.Combine(settings, "deeper"));
            SavedFiles.MakeUsable(folder);
            using (var store = new LocalStore(settings)) store.Set("music", time);
            Assert.Equal(time, new LocalStore(settings).GetInt("music", -1));
        }
        Assert.Equal(2, Directory.GetDirectories(folder, "settings.json.*").Length);
        Assert.True(Directory.Exists(foreign));
        Assert.False(File.Exists(Path.Combine(folder, SavedFiles.Downloads)));
        Assert.False(new FileInfo(locked).IsReadOnly);
    }

    /// <summary>
    /// Anybody who knows an account's id can sign in with it, so a server must not see those of other servers. An account file of an older
    /// version belongs to the game's own server if there is one, and otherwise to an unknown server.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnAccountIsShownToNoOtherServer(bool hasServerOfItsOwn)
    {
        const string friends = "http://192.168.0.7:4740", unknown = "http://192.168.0.8:4740";
        Note(Path.Combine(folder, "account.json"), "of before");
        if (hasServerOfItsOwn) File.WriteAllText(Path.Combine(folder, HomeServer.DataFile), "");
        var files = new AccountFiles();
        Note(files.Open(friends, folder), "friends");
        Assert.Equal(files.Open(friends, folder), files.Open(friends.ToUpperInvariant(), folder));
        Assert.False(File.Exists(files.Open(unknown, folder)));
        string[] offered = hasServerOfItsOwn ? ["friends"] : ["friends", "of before"];
        Assert.Equal(offered, files.Others().SelectMany(static server => server.Accounts.Ids).Order());
        Assert.Equal(hasServerOfItsOwn, File.Exists(files.Open(null, folder)));
        Assert.Empty(files.Others());

        static void Note(string file, string id)
        {
            using var store = new LocalStore(file);
            store.Set(GuestAuthentication.PREFKEY_AUTH_GUEST_ID, id);
        }
    }

    /// <summary>
    /// A player with dancers on several servers opens one that has none, and is told where a dancer is: at home, or else on the server that
    /// was visited last. Servers that have moved away from their address are left out.
    /// </summary>
    [Theory]
    [InlineData(null, "친구네:1 둘째")]
    [InlineData("http://new:1", " 집순이")]
    public void WhoeverIsMissedIsFoundElsewhere(string? here, string found)
    {
        File.WriteAllText(Path.Combine(folder, HomeServer.DataFile), "");
        var files = new AccountFiles();
        foreach (var (address, nick, day) in ((string?, string, int)[])[(null, "집순이", 1), ("http://first:1", "첫째", 2), ("http://친구네:1", "둘째", 3),
            ("http://nobody:1", "", 4), ("http://first:1", "moved", 5)])
        {
            var file = files.Open(address, folder) + (nick == "moved" ? "#1" : "");
            using var accounts = new AccountStore { Values = new LocalStore(file) };
            accounts.Begin(AuthTarget.Guest, $"{day}");
            if (nick.Length > 0) accounts.NoteVisit(AuthTarget.Guest, day, nick);
            accounts.Values.Set(AccountStore.LastVisit, $"2027-01-0{day}T12:00:00");
        }
        if (here == null) File.Delete(files.Open(null, folder));
        // A damaged file is replaced by its copy.
        else File.WriteAllText(files.Open(null, folder), "damaged");
        files.Open(here, folder);
        var server = files.TellElsewhere()!;
        Assert.Equal(found, $"{server.Address} {server.Accounts.Nicks.Single()}");
        Assert.Null(files.TellElsewhere());
    }

    [Fact]
    public void NobodyIsMissedWhoWasNeverThere()
    {
        foreach (var here in (string?[])[null, "http://friend:1"])
        {
            var files = new AccountFiles();
            files.Open(here, folder);
            Assert.Null(files.TellElsewhere());
        }
    }

    /// <summary>
    /// Older versions of the game stored one name for all accounts. With several accounts, nobody knows to which of them it belongs, but it
    /// is still shown when the player looks for a dancer.
    /// </summary>
    [Theory]
    [InlineData("무지개", AuthTarget.Guest)]
    [InlineData("무지개", AuthTarget.Google)]
    [InlineData("", AuthTarget.Guest, AuthTarget.Google)]
    public void ANameOfBeforeBelongsToTheOnlyAccount(string nick, params AuthTarget[] kinds)
    {
        var files = new AccountFiles();
        using (var store = new LocalStore(files.Open("http://friend:1", folder)))
        {
            store.Set("NICK", "무지개");
            foreach (var kind in kinds) store.Set(kind == AuthTarget.Guest ? "AUTH_GUEST_ID" : "GOOGLE_ID", $"{kind}");
        }
        using (var accounts = new AccountStore { Values = new LocalStore(files.Open("http://friend:1", folder)) })
            Assert.All(kinds, kind => Assert.Equal((nick, nick.Length > 0), (accounts.NickOf(kind), accounts.HasDancer(kind))));
        files.Open("http://moved:1", folder);
        var server = Assert.Single(files.Others()).Accounts;
        Assert.Equal((string.Join(' ', kinds), "무지개"), (string.Join(' ', server.Ids), Assert.Single(server.Nicks)));
    }

    [Fact]
    public void WithoutAFolderThereAreNoOtherServers()
    {
        var files = new AccountFiles();
        files.Open("http://friend:1", Path.Combine(folder, "never made"));
        Assert.Empty(files.Others());
    }

    /// <summary>Copies from a stick or out of an archive may come without any rights.</summary>
    [Fact]
    public void OwnFilesMayBeReadAndWritten()
    {
        if (OperatingSystem.IsWindows()) return;
        const UnixFileMode file = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var (saved, foreign) = (Path.Combine(folder, "server.db"), Path.Combine(folder, "diary.txt"));
        foreach (var path in (string[])[saved, foreign])
        {
            File.WriteAllText(path, "");
            File.SetUnixFileMode(path, UnixFileMode.None);
        }
        var download = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, SavedFiles.Downloads)).FullName, "img_ui");
        File.WriteAllText(download, "");
        File.SetUnixFileMode(download, UnixFileMode.None);
        File.SetUnixFileMode(Path.GetDirectoryName(download)!, UnixFileMode.UserRead);
        File.SetUnixFileMode(folder, UnixFileMode.UserRead);
        SavedFiles.MakeUsable(folder);
        Assert.Equal((file | UnixFileMode.UserExecute, file, file, UnixFileMode.None),
            (File.GetUnixFileMode(folder), File.GetUnixFileMode(saved), File.GetUnixFileMode(download), File.GetUnixFileMode(foreign)));
    }
}
