/*
 * Plays the download of asset bundles from start to end against a local server and checks what the
 * game reads afterwards. A test publishes bundles with a matching list, starts a check, answers
 * the popups as a player would, and waits for either the completion callback or the closing of the
 * game. The server notes which paths were asked for, so tests can also prove that something was
 * not fetched. Bundles that come with the game lie in a folder beside the downloads, and several
 * tests are about which of the two wins.
 */
using System.Text;

namespace GameLib.Tests;

[HasNoPictures]
public sealed class AssetBundleUpdateTests : GameFixture
{
    private readonly BundleServer server = new();
    private readonly AssetBundleUpdate update;
    /// <summary>
    /// Counts completed updates over the whole test, so a test waits for the next number and a
    /// failed try leaves it as it was.
    /// </summary>
    private int updates;
    private bool isClosed;

    public AssetBundleUpdateTests()
    {
        // The installed bundles get a folder next to the downloads, so that neither listing nor
        // cleaning one touches the other.
        World.Single<BundleFolders>().Installed = Path.Combine(Downloaded, "..", "installed");
        World.Single<Display>().Closing += () => isClosed = true;
        ANetManager.Instance.playerSession.assetUrl = server.Address;
        update = CommonUIInstance.instance.instanceCanvas.AddPart(new AssetBundleUpdate());
    }

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void OnlyWhatChangedIsFetchedAndTheNextStartAsksNothing()
    {
        Publish(("a", "1"), ("b", "1"));
        Check();
        Agree();
        Until(() => updates == 1, "the first update");
        Assert.Equal(("1", "1"), (Read("a"), Read("b")));

        Publish(("a", "1"), ("b", "2"));
        // Forgets the requests of the first update, so that the list below holds those of the
        // second one alone.
        server.Asked.Clear();
        Check();
        Agree();
        Until(() => updates == 2, "the second update");
        Assert.Equal(("1", "2"), (Read("a"), Read("b")));
        // The checksum and size of a are as before, so b is the one bundle that is asked for.
        Assert.Equal(["/android/version.json", "/android/b"], server.Asked);

        // Nobody agrees here: with nothing to fetch, the check must reach its callback without a
        // popup.
        Check();
        Until(() => updates == 3, "an update without a question");
        Assert.False(update.Object.IsShown);
    }

    /// <summary>
    /// Friends' servers are updated now and then, the game more often. Each server sells by its own tables, and the one in the game by
    /// those that came with the game.
    /// </summary>
    [Fact]
    public void EachServerHasItsOwnContentsAtEveryVisit()
    {
        const string home = "installed";
        ComeWith(5, ("a", home));
        (string? Server, long Version, string Text, string Expected)[] visits =
        [
            ("http://friend:1", 7, "newer", "newer"), ("http://other:1", 6, "other", "other"), (null, 5, home, home), ("http://friend:1", 7, "newer", "newer"),
            ("http://other:1", 6, "other", "other"), ("http://other:1", 4, "older", home), ("http://friend:1", 6, "put back", "put back"), (null, 5, home, home),
        ];
        // Texts whose download was agreed to already. On a later visit to the same server they
        // must still be there, so no question may come.
        var kept = new HashSet<string>();
        foreach (var (address, version, text, expected) in visits)
        {
            GameStart.UseDataFolder(World, Folder, address);
            Publish(version, ("a", text));
            var before = updates;
            Check();
            // A question is due if the server's text wins, did not come with the game and is new
            // here. That makes three: "newer", "other" and "put back". Version 4 is older than the
            // installed 5, so its text loses and nothing is asked. Version 6 is below the 7 seen
            // before at that server, but above 5, so it counts.
            if (text == expected && text != home && kept.Add(text)) Agree();
            Until(() => updates > before, $"version {version} of {address}");
            Assert.Equal(expected, Read("a"));
        }
    }

    /// <summary>
    /// The contents are the same at both addresses. What was downloaded under the first is
    /// recognised under the second, so the list is requested but the bundle is not.
    /// </summary>
    [Fact]
    public void WhatAFriendsOldAddressBroughtIsNotFetchedFromTheNewOne()
    {
        ComeWith(5, ("a", "installed"));
        GameStart.UseDataFolder(World, Folder, "http://friend:1");
        Publish(7, ("a", "newer"));
        Check();
        Agree();
        Until(() => updates == 1, "the download");
        server.Asked.Clear();
        GameStart.UseDataFolder(World, Folder, "http://friend:2");
        Check();
        Until(() => updates == 2, "an update without a question");
        Assert.Equal(["/android/version.json"], server.Asked);
        Assert.Equal("newer", Read("a"));
    }

    /// <summary>An older game may have downloaded other contents. Those that came with this game are used all the same.</summary>
    [Fact]
    public void WhatCameWithTheGameIsNotFetched()
    {
        ComeWith(5, ("a", "installed"));
        var other = Bundle("another version");
        AssetBundleHelper.Save("a", other, Engine.Bundle.Read(other).Crc, (ulong)other.Length);
        // Makes sure that the download really hides the installed bundle before the check.
        // Otherwise the last assertion would prove nothing.
        Assert.Equal("another version", Read("a"));
        Publish(5, ("a", "installed"));
        Check();
        Until(() => updates == 1, "an update without a question");
        // The single request is the one for the list. The installed bundle matches it and takes
        // over from the download.
        Assert.Equal(("installed", 1), (Read("a"), server.Asked.Count));
    }

    /// <summary>The server has been renewed, and the game can't use what it has now.</summary>
    [Fact]
    public void WhoIsTooOldForTheContentsIsToldBeforeAnythingIsFetched()
    {
        // One above the format that this game writes is enough to be refused.
        Publish(1, Engine.Bundle.Format + 1, ("a", "from the future"));
        Check();
        Until(() => Popup.IsOpen, "the message");
        Assert.Equal(InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_SYS_SERVER_TOO_NEW"), Popup.text);
        Popup.btnSingleOk.Click();
        Until(() => isClosed, "the end");
        Assert.Equal(["/android/version.json"], server.Asked);
        Assert.Equal(0, updates);
    }

    /// <summary>
    /// Each fault strikes the second download. The old bundle must stay readable, the popup must
    /// name bundle and reason, and agreeing to that same popup must try again.
    /// </summary>
    [Theory]
    [InlineData("cut", "잘못된 응답")]
    [InlineData("changed", "잘못된 응답")]
    [InlineData("breaks off", "서버 응답 없음")]
    [InlineData("missing", "HTTP 404")]
    [InlineData("unwanted", "폴더에 쓸 수 없어요")]
    public void BrokenDownloadChangesNothingUntilItIsWhole(string fault, string reason)
    {
        Publish(("a", "old"));
        Check();
        Agree();
        Until(() => updates == 1, "the first update");

        Publish(("a", "new"));
        // The whole file is kept before it is spoilt, to be put back for the second try.
        var whole = server.Files["/android/a"];
        if (fault == "cut") server.Files["/android/a"] = whole[..^1];
        // This is a proper bundle that opens, and its text is as long as the expected one. The
        // list's checksum gives it away.
        if (fault == "changed") server.Files["/android/a"] = Bundle("bad");
        if (fault == "breaks off") server.Broken.Add("/android/a");
        if (fault == "missing") server.Files.Remove("/android/a");
        // A download is first written under this name. A folder of the same name makes the writing
        // fail.
        var inTheWay = Path.Combine(Downloaded, "a.new");
        if (fault == "unwanted") Directory.CreateDirectory(inTheWay);
        Check();
        Agree();
        Until(() => Popup.IsOpen, "the question after a fault");
        Assert.EndsWith($"a ({reason})", Popup.text);
        Assert.Equal((1, "old"), (updates, Read("a")));
        // No half-written file may stay behind. The folder put in the way is not counted, as
        // GetFiles returns files and no folders.
        Assert.Equal(["a"], Directory.GetFiles(Downloaded).Select(Path.GetFileName));

        server.Broken.Clear();
        if (fault == "unwanted") Directory.Delete(inTheWay);
        server.Files["/android/a"] = whole;
        // There is no new check: the popup's own button starts the next try.
        Agree();
        Until(() => updates == 2, "the update after the repair");
        Assert.Equal("new", Read("a"));
    }

    /// <summary>
    /// Covers a list that is cut off, is empty, has the wrong shape or a checksum below zero, is no
    /// JSON, or is missing altogether (null publishes nothing). The game tells the player and
    /// closes, and the callback is not called.
    /// </summary>
    [Theory]
    [InlineData("{\"Items\":[{\"filename\":\"a\"")]
    [InlineData("{}")]
    [InlineData("[]")]
    [InlineData("null")]
    [InlineData("{\"Items\":[{\"filename\":\"a\",\"crc\":-1}]}")]
    [InlineData("<html>")]
    [InlineData(null)]
    public void ListWithoutSenseIsANetworkError(string? list)
    {
        if (list != null) server.Files["/android/version.json"] = Encoding.UTF8.GetBytes(list);
        Check();
        Until(() => Popup.IsOpen, "the message");
        Popup.btnSingleOk.Click();
        Until(() => isClosed, "the end");
        Assert.Equal(0, updates);
    }

    /// <summary>The game's own server only has the files that came with the game. If they are damaged, neither a question nor another try helps.</summary>
    [Theory]
    [InlineData("/android/version.json")]
    [InlineData("/android/a")]
    public void ADamagedGameIsNoLostConnection(string damaged)
    {
        Publish(("a", "1"));
        // The gateway is set to the address of the game's own server, which is what sets this case
        // apart from a lost connection.
        ANetManager.Instance.gateway = World.Single<OwnServer>().Address = "http://127.0.0.1";
        // Three bytes are neither a list nor a bundle. If a is damaged, the list still opens and
        // the fault shows only when the bundle is fetched, which happens without anyone agreeing.
        server.Files[damaged] = [1, 2, 3];
        Check();
        Until(() => Popup.IsOpen, "the message");
        Assert.Equal(InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_SYS_INSTALLED_BUNDLE_OPEN_FAIL"), Popup.text);
        Popup.btnSingleOk.Click();
        Until(() => isClosed, "the end");
    }

    /// <summary>
    /// A name from the list becomes a path on disk, so one that points elsewhere, holds a
    /// separator, is empty or is a device name on Windows must be skipped. The good entry beside it
    /// must still be installed.
    /// </summary>
    [Theory]
    [InlineData("../outside")]
    [InlineData("..\\outside")]
    [InlineData("/outside")]
    [InlineData("..")]
    [InlineData("nul")]
    [InlineData("a/b")]
    [InlineData("")]
    public void NameThatLeavesTheFolderIsLeftAlone(string name)
    {
        var outside = Path.Combine(Downloaded, "..", "outside");
        // This also creates the parent folder, into which the next line writes.
        Directory.CreateDirectory(Downloaded);
        File.WriteAllText(outside, "mine");
        Publish((name, "bad"), ("a", "good"));
        // The server would deliver the file under either path, so a wrong request would succeed
        // and overwrite the text "mine".
        server.Files["/outside"] = server.Files["/android/outside"] = Bundle("bad");
        // The list that came with the game is checked as strictly, since the files that it names are removed from the downloads.
        Directory.CreateDirectory(World.Single<BundleFolders>().Installed);
        File.WriteAllBytes(Path.Combine(World.Single<BundleFolders>().Installed, "version.json"), server.Files["/android/version.json"]);

        Check();
        Agree();
        Until(() => updates == 1, "the update");
        Assert.Equal("good", Read("a"));
        Assert.Equal("mine", File.ReadAllText(outside));
        Assert.Equal(["a"], Directory.GetFiles(Downloaded).Select(Path.GetFileName));
        // Loading is as strict as downloading: such a name yields null.
        Assert.Null(ResourcesLoader.Load<string>(name, "text", BundlePriority.Timed));
    }

    [Fact]
    public void WhoDeclinesIsToldAndLeaves()
    {
        Publish(("a", "1"));
        Check();
        // Both messages use the same popup. Which button is visible tells the question from the
        // notice that follows it.
        Until(() => Popup.IsOpen && Popup.btnDoubleCancel.Object.IsVisible, "the question");
        Popup.btnDoubleCancel.Click();
        Until(() => Popup.IsOpen && Popup.btnSingleOk.Object.IsVisible, "the notice");
        Popup.btnSingleOk.Click();
        Until(() => isClosed, "the end");
        Assert.Equal(0, updates);
    }

    /// <summary>
    /// The server stays as it was, so the second question comes from the damage on disk alone.
    /// </summary>
    [Theory]
    [InlineData("cut")]
    [InlineData("changed")]
    [InlineData("removed")]
    public void FileDamagedOnDiskIsRepairedByTheNextStart(string fault)
    {
        Publish(("a", "1"));
        Check();
        Agree();
        Until(() => updates == 1, "the first update");

        var path = Path.Combine(Downloaded, "a");
        var file = File.ReadAllBytes(path);
        if (fault == "cut") File.WriteAllBytes(path, file[..^5]);
        // This bundle opens without trouble. It is refused because it does not fit the checksum
        // stored with the download.
        if (fault == "changed") File.WriteAllBytes(path, Bundle("2"));
        if (fault == "removed") File.Delete(path);
        // A loaded bundle would hide the damage, so everything is unloaded before the file is read
        // again.
        ResourcesLoader.ForceUnloadAllAssetBundle();
        Assert.Null(ResourcesLoader.Load<string>("a", "text", BundlePriority.Kept));
        Assert.True(CommonUIInstance.instance.systemPopup.Object.IsShown);

        ResourcesLoader.ForceUnloadAllAssetBundle();
        Check();
        Agree();
        Until(() => updates == 2, "the repair");
        Assert.Equal("1", Read("a"));
    }

    /// <summary>
    /// Goes through the steps of a takeover by hand and looks at the state after each one. At every
    /// point the bundle must open, and it must count as old until the new checksum is stored.
    /// </summary>
    [Fact]
    public void KillWhileTakingOverLeavesSomethingThatOpensAndIsFetchedAgain()
    {
        var (old, next) = (Bundle("old"), Bundle("new"));
        var (crc, size) = (Engine.Bundle.Read(next).Crc, (ulong)next.Length);
        AssetBundleHelper.Save("a", old, Engine.Bundle.Read(old).Crc, (ulong)old.Length);

        // Writes the new file beside the old one as a.new. The game goes on reading the old one.
        AssetBundleHelper.Prepare(Downloaded, "a", next, crc, size);
        Assert.Equal(("old", true), (Read("a"), AssetBundleHelper.IsOldAssetBundle("a", crc, size)));
        // The game may be killed at any of these steps: first the old checksum is deleted, then the file is replaced, and last the new checksum is
        // stored.
        World.Single<BundleFolders>().Marks.DeleteAll();
        // Without a stored checksum the bundle still opens, but it counts as old. If the old
        // checksum were still there when the file is replaced, the new file would not fit it and
        // would not open.
        Assert.Equal(("old", true), (Read("a"), AssetBundleHelper.IsOldAssetBundle("a", crc, size)));
        File.Move(Path.Combine(Downloaded, "a.new"), Path.Combine(Downloaded, "a"), overwrite: true);
        Assert.Equal(("new", true), (Read("a"), AssetBundleHelper.IsOldAssetBundle("a", crc, size)));
    }

    /// <summary>
    /// A new list among the installed files makes the old download give way. The same list must do
    /// so only once, or every start would throw away later downloads.
    /// </summary>
    [Fact]
    public void NewBuildBringsItsOwnBundlesInPlaceOfOldDownloads()
    {
        var download = Bundle("download");
        Save();
        Install(("a", "installed"));
        var installed = File.ReadAllBytes(Path.Combine(World.Single<BundleFolders>().Installed, "a"));
        var list = new FAssetBundleInfo { filename = "a", crc = Engine.Bundle.Read(installed).Crc, size = (ulong)installed.Length };
        File.WriteAllText(Path.Combine(World.Single<BundleFolders>().Installed, "version.json"), JsonHelper.ToJson([list]));
        // Merely installing the files changes nothing yet.
        Assert.Equal("download", Read("a"));

        AssetBundleHelper.FirstAssetBundleInfoSave();
        Assert.Equal("installed", Read("a"));
        Assert.False(AssetBundleHelper.IsOldAssetBundle("a", list.crc, list.size));

        // The list has been taken over already, so this later download survives the second call.
        Save();
        AssetBundleHelper.FirstAssetBundleInfoSave();
        Assert.Equal("download", Read("a"));

        void Save() => AssetBundleHelper.Save("a", download, Engine.Bundle.Read(download).Crc, (ulong)download.Length);
    }

    /// <summary>Puts bundles of a version in place of those that come with the game.</summary>
    private void ComeWith(long version, params (string Name, string Text)[] bundles)
    {
        // Publishing comes first, because the installed list is copied from the one that it leaves
        // on the server. A test that wants the server to differ publishes again afterwards.
        Publish(version, bundles);
        Install(bundles);
        File.WriteAllBytes(Path.Combine(World.Single<BundleFolders>().Installed, AssetBundleHelper.VersionList), server.Files["/android/version.json"]);
        AssetBundleHelper.FirstAssetBundleInfoSave();
    }

    /// <summary>
    /// Builds a bundle with a single entry, "text". The tests count on equal texts giving equal
    /// checksums.
    /// </summary>
    private static byte[] Bundle(string text)
    {
        var bundle = new BundleWriter();
        bundle.AddText("text", text);
        return bundle.ToArray();
    }

    private void Publish(params (string Name, string Text)[] bundles) => Publish(0, bundles);

    private void Publish(long version, params (string Name, string Text)[] bundles) => Publish(version, Engine.Bundle.Format, bundles);

    /// <summary>
    /// Puts the bundles and a list with their real checksums and sizes on the server. Bundles from
    /// earlier calls stay there, but the new list no longer names them.
    /// </summary>
    private void Publish(long version, int format, params (string Name, string Text)[] bundles)
    {
        var items = new List<FAssetBundleInfo>();
        foreach (var (name, text) in bundles)
        {
            var file = Bundle(text);
            server.Files["/android/" + name] = file;
            items.Add(new FAssetBundleInfo { filename = name, crc = Engine.Bundle.Read(file).Crc, size = (ulong)file.Length });
        }
        // ToJson returns an object that holds the items. Its opening brace is cut off, so that
        // version and format can stand before them: {"Version":7,"Format":…,"Items":[…]}.
        server.Files["/android/version.json"] = Encoding.UTF8.GetBytes($"{{\"Version\":{version},\"Format\":{format},{JsonHelper.ToJson(items)[1..]}");
    }

    private void Check() => update.CheckAssetBundleUpdate(() => updates++);

    /// <summary>
    /// Waits until the question has gone as well. Otherwise the next wait for a popup could take
    /// this one for its answer.
    /// </summary>
    private void Agree()
    {
        Until(() => Popup.IsOpen && Popup.btnDoubleOk.Object.IsVisible, "a question");
        Popup.btnDoubleOk.Click();
        Until(() => !Popup.IsOpen, "the question goes");
    }

    /// <summary>
    /// Unloads first, so that the answer comes from the files on disk and not from a bundle that is
    /// still open.
    /// </summary>
    private static string? Read(string bundle)
    {
        ResourcesLoader.ForceUnloadAllAssetBundle();
        return ResourcesLoader.Load<string>(bundle, "text", BundlePriority.Kept);
    }
}
