/*
 * Bundles are written as real files into the installed and downloaded folders, then read back
 * through ResourcesLoader, which answers at once, and ResourcesLoaderAsync, which answers by
 * callback. The constructor lays out three text bundles and a manifest, and tests then damage,
 * replace or delete single files before they load. What is held afterwards is read from the
 * loader's resContainer_, and what the player is told from the system popup. Bundles are let go as
 * simulated time passes, so a test has to move the world forward before it looks at the cache
 * again.
 */
using System.Drawing;
using System.Text.Json;

namespace GameLib.Tests;

[HasNoPictures]
public sealed class ResourcesLoaderTests : GameFixture
{
    public ResourcesLoaderTests()
    {
        Install(("a", "A"), ("b", "B"), ("c", "C"));
        // A manifest whose bundles need one another in a circle.
        var manifest = new AssetBundleManifest { Dependencies = { ["a"] = ["b"], ["b"] = ["a"] } };
        // The manifest is itself a bundle: its JSON is stored as a text asset in a file named
        // android. Because a and b name each other, a loader that followed needs without noting
        // what it had already opened would never come to an end.
        var platform = new BundleWriter();
        platform.AddText(AssetBundleManifest.AssetName, JsonSerializer.Serialize(manifest));
        File.WriteAllBytes(Path.Combine(Installed, "android"), platform.ToArray());
    }

    private string Installed => World.Single<BundleFolders>().Installed;

    /// <summary>
    /// Names are sorted and joined with spaces, so a test can compare with "a b" whatever the order
    /// of loading. The manifest's own bundle is left out, and an empty cache gives "".
    /// </summary>
    private string Cached => string.Join(' ', ResourcesLoader.instance.resContainer_.Keys.Except(["android"]).Order());

    [Theory]
    [InlineData(BundlePriority.Kept, "c", "c")]
    [InlineData(BundlePriority.Timed, "", "c")]
    [InlineData(BundlePriority.Scene, "c", "")]
    public void BundleStaysAsLongAsItsPriorityAsks(int priority, string afterTime, string afterScene)
    {
        // Only the Scene row loses its bundle to the forced unload. Only the Timed row loses it to
        // the passing of time further down.
        Load("c", priority);
        ResourcesLoader.ForceUnloadHighPriorityAssetBundle();
        Assert.Equal(afterScene, Cached);

        // Loading again restores the bundle in the Scene row and starts the time afresh. The load
        // after 400 seconds must renew it, since the bundle is still there 800 seconds after the
        // first one. Another 50 seconds make 450 since the last load, and a Timed bundle is gone,
        // so its time lies between 400 and 450 seconds.
        Load("c", priority);
        World.Run(400, 50);
        Load("c", priority);
        World.Run(400, 50);
        Assert.Equal("c", Cached);
        World.Run(50, 10);
        Assert.Equal(afterTime, Cached);
    }

    [Fact]
    public void WhatABundleNeedsComesWithItOnce()
    {
        // Asking for a alone brings b along through the manifest, and both leave together once
        // their time is over.
        Assert.Equal("A", Load("a", BundlePriority.Timed));
        Assert.Equal("a b", Cached);
        World.Run(450, 50);
        Assert.Equal("", Cached);
        // An asset missing from an existing bundle and a bundle that doesn't exist both give null
        // rather than an exception.
        Assert.Null(ResourcesLoader.Load<string>("c", "nothing", BundlePriority.Kept));
        Assert.Null(ResourcesLoader.Load<string>("nothing", "text", BundlePriority.Timed));
    }

    [Fact]
    public void BundleWhosePictureIsShownIsNotOpenedTwice()
    {
        // Replaces the text bundle c by one that holds a single picture of one pixel.
        var writer = new BundleWriter();
        writer.AddPicture("star", writer.AddPage(1, 1, new byte[4]), new Rectangle(0, 0, 1, 1), 1, default, default);
        File.WriteAllBytes(Path.Combine(Installed, "c"), writer.ToArray());
        var star = ResourcesLoader.Load<Picture>("c", "star", BundlePriority.Timed);
        World.Run(450, 50);
        Assert.Equal("", Cached);
        // The cache has dropped the bundle, but the variable star still holds the picture through
        // the collection. The second load must find that same object instead of building another
        // from the file.
        GC.Collect();
        Assert.Same(star, ResourcesLoader.Load<Picture>("c", "star", BundlePriority.Timed));
    }

    /// <summary>
    /// Looking through a large file takes longer than a frame, so the game keeps the file open. After the file is deleted, only a program
    /// that has it open can still read it.
    /// </summary>
    [Fact]
    public void WhatCameWithTheGameIsLookedThroughOnce()
    {
        // The test deletes a file that is still open. Unix systems keep its contents readable
        // through the open handle, while Windows normally refuses the deletion.
        if (OperatingSystem.IsWindows()) return;
        Assert.Equal("C", Load("c", BundlePriority.Timed));
        World.Run(450, 50);
        Assert.Equal("", Cached);
        // Clears away objects that nobody holds, so that the second answer can't come from a
        // leftover of the first load.
        GC.Collect();
        File.Delete(Path.Combine(Installed, "c"));
        Assert.Equal("C", Load("c", BundlePriority.Timed));
    }

    [Fact]
    public void WrongInstalledBundleIsRefusedUntilItIsMended()
    {
        var path = Path.Combine(Installed, "c");
        var whole = File.ReadAllBytes(path);
        // Records the checksum and size of the intact file before it is replaced. These are the
        // values that IsOldAssetBundle is asked about in each round.
        var info = new FAssetBundleInfo { filename = "c", crc = Bundle.Read(whole).Crc, size = (ulong)whole.Length };
        File.WriteAllText(Path.Combine(Installed, "version.json"), JsonHelper.ToJson([info]));
        AssetBundleHelper.FirstAssetBundleInfoSave();
        // The copy of b is a well-formed bundle, so c must be refused for not being what is
        // expected, not because it can't be read.
        File.Copy(Path.Combine(Installed, "b"), path, overwrite: true);
        // Saving the installed versions again must not make the wrong file pass as the right one,
        // so the refusal is checked over several rounds.
        for (var i = 0; i < 3; i++)
        {
            Assert.Null(Load("c", BundlePriority.Kept));
            ResourcesLoader.ForceUnloadAllAssetBundle();
            AssetBundleHelper.FirstAssetBundleInfoSave();
            Assert.True(AssetBundleHelper.IsOldAssetBundle("c", info.crc, info.size));
        }

        File.WriteAllBytes(path, whole);
        AssetBundleHelper.FirstAssetBundleInfoSave();
        // The tuple is evaluated from left to right, so the bundle is loaded before its version is
        // asked for.
        Assert.Equal(("C", false), (Load("c", BundlePriority.Kept), AssetBundleHelper.IsOldAssetBundle("c", info.crc, info.size)));
    }

    /// <summary>The downloaded file is complete and has the right checksum, but the game can't be played with its tables.</summary>
    [Theory]
    [InlineData("grade", "{\"tableGradeUpgrade\":null}")]
    [InlineData("grade", "{\"tableGradeUpgrade\":[")]
    [InlineData("puzzlestagedata", "{\"puzzleStageData\":[{\"stageName\":\"slevel1\",\"stageData\":\"{\"}]}")]
    public void SenselessDownloadIsToldAndGivesWayToWhatWasInstalled(string table, string text)
    {
        // The 7 marks the installed table. The downloads hold a null table, JSON that breaks off,
        // or sound JSON with a broken text inside it.
        Write(Installed, "grade", "{\"tableGradeUpgrade\":[{\"index\":1,\"needLv\":7}]}");
        Write(Downloaded, table, text);
        var popup = CommonUIInstance.instance.systemPopup;
        // A broken grade table shows when it is read, and the installed 7 must be answered at
        // once. The broken stage only shows when a puzzle starts.
        if (table == "grade") Assert.Equal(7, GradeDataTable.GetUserGradeUpInfo(1).needLv);
        else PuzzleManager.instance.StartPuzzle(1, 0);
        Assert.True(popup.Object.IsShown);

        World.Scenes.Define("01.Launcher", static () => { });
        popup.btnConfirm.Click();
        Assert.Equal(7, GradeDataTable.GetUserGradeUpInfo(1).needLv);

        // Writes the whole table bundle anew with a single text, so the download in the puzzle row
        // has no grade table at all.
        static void Write(string folder, string name, string text)
        {
            var bundle = new BundleWriter();
            bundle.AddText(name, text);
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(Path.Combine(folder, ResourcesLoader.TableBundle), bundle.ToArray());
        }
    }

    /// <summary>The player goes on with what came with the game, and is told.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void InstalledBundleTakesThePlaceOfADamagedDownloadAtOnce(bool isAtOnce, bool isBeside)
    {
        Install(("game_data", ""), ("img_ui", ""));
        Directory.CreateDirectory(Downloaded);
        // Uses b with its last 30 bytes cut off. If the damaged file were read after all, the
        // answer would be "B" and not "C".
        File.WriteAllBytes(Path.Combine(Downloaded, "c"), File.ReadAllBytes(Path.Combine(Installed, "b"))[..^30]);
        var popup = CommonUIInstance.instance.systemPopup;
        List<string?> got = [];
        // This request is still open when the immediate load below asks for the same bundle. Its
        // failure callback also adds an entry, so a failure shows up as a wrong text instead of an
        // endless wait.
        if (isBeside) ResourcesLoaderAsync.LoadAsset<string>("c", "text", false, BundlePriority.Timed, got.Add, () => got.Add("nothing"));
        if (isAtOnce) got.Add(Load("c", BundlePriority.Timed));
        Until(() => got.Count == (isAtOnce && isBeside ? 2 : 1), "an answer to each");
        Assert.All(got, static text => Assert.Equal("C", text));
        // The button leads to the launcher. It would close the game if the installed bundle were damaged, too.
        World.Scenes.Define("01.Launcher", static () => { });
        popup.btnConfirm.Click();
        Until(static () => World.Current.Scenes.Active.Name == "01.Launcher", "the way to the launcher");
    }

    [Fact]
    public void SeveralShareOneOpeningBesideTheGame()
    {
        var got = new List<string>();
        for (var i = 0; i < 3; i++) ResourcesLoaderAsync.LoadAsset<string>("a", "text", false, BundlePriority.Timed, got.Add);
        // No callback may run before the calls have returned.
        Assert.Empty(got);
        // Releases the bundle more often than it was requested. All requests must be answered nevertheless.
        for (var i = 0; i < 4; i++) ResourcesLoaderAsync.instance.RemoveLoadAsyncRefCount("a");
        Until(() => got.Count == 3, "all three");
        Assert.Equal("a b", Cached);
    }

    [Fact]
    public void FailedOpeningTellsAllWhoWaitAndTheNextTriesAfresh()
    {
        var file = Path.Combine(Installed, "c");
        var whole = File.ReadAllBytes(file);
        // Twenty bytes are too few for the bundle to open, so one failure must reach all three
        // callers.
        File.WriteAllBytes(file, whole[..20]);
        var popup = CommonUIInstance.instance.systemPopup;
        var (got, failed) = (0, 0);
        for (var i = 0; i < 3; i++) Ask();
        Until(() => failed == 3, "three failures");
        Assert.True(popup.Object.IsShown);

        // The failure must not be remembered: the next request has to read the mended file.
        File.WriteAllBytes(file, whole);
        Ask();
        Until(() => got == 1, "a fresh try");
        Assert.Equal(3, failed);

        void Ask() => ResourcesLoaderAsync.LoadAsset<string>("c", "text", false, BundlePriority.Timed, _ => got++, () => failed++);
    }

    [Theory]
    [InlineData("game_data", true)]
    [InlineData("img_ui", true)]
    [InlineData("none", false)]
    public void PlayerIsToldOfABundleThatTheInterfaceItselfMisses(string missing, bool isTold)
    {
        Install(("game_data", ""), ("img_ui", ""));
        // Deleting a file that doesn't exist does nothing, so in the "none" row nothing is missing
        // and the popup stays hidden.
        File.Delete(Path.Combine(Installed, missing));
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.INGAME);
        var popup = CommonUIInstance.instance.systemPopup;
        Frame();
        Assert.Equal(isTold, popup.Object.IsShown);
    }

    [Fact]
    public void WhoGoesAwayWhileOpeningKeepsNobodyWaiting()
    {
        var got = 0;
        var screen = new SceneObject("Screen").Add<Leaver>();
        // Adds 10 instead of 1, so an answer to the destroyed screen would show in the sum. The
        // other request must be answered although the screen that asked first is gone.
        screen.Start(ResourcesLoaderAsync.LoadAsyncAsset<string>("c", "text", false, BundlePriority.Timed, _ => got += 10));
        ResourcesLoaderAsync.LoadAsset<string>("c", "text", false, BundlePriority.Timed, _ => got++);
        screen.Object.Destroy();
        Until(() => got == 1, "the other's asset");
    }

    private static string? Load(string bundle, int priority) => ResourcesLoader.Load<string>(bundle, "text", priority);

    private sealed class Leaver : Component;
}
