using System.Text.Json;

namespace GameLib.Tests;

public sealed class ResourcesLoaderTests : GameFixture
{
    public ResourcesLoaderTests()
    {
        Install(("a", "A"), ("b", "B"), ("c", "C"));
        // A manifest whose bundles need one another in a circle.
        var manifest = new AssetBundleManifest { Dependencies = { ["a"] = ["b"], ["b"] = ["a"] } };
        var platform = new BundleWriter();
        platform.AddText(AssetBundleManifest.AssetName, JsonSerializer.Serialize(manifest));
        File.WriteAllBytes(Path.Combine(Installed, "android"), platform.ToArray());
    }

    private string Installed => World.Single<BundleFolders>().Installed;

    private string Cached => string.Join(' ', ResourcesLoader.instance.resContainer_.Keys.Except(["android"]).Order());

    [Theory]
    [InlineData(BundlePriority.Kept, "c", "c")]
    [InlineData(BundlePriority.Timed, "", "c")]
    [InlineData(BundlePriority.Scene, "c", "")]
    public void BundleStaysAsLongAsItsPriorityAsks(int priority, string afterTime, string afterScene)
    {
        Load("c", priority);
        ResourcesLoader.ForceUnloadHighPriorityAssetBundle();
        Assert.Equal(afterScene, Cached);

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
        Assert.Equal("A", Load("a", BundlePriority.Timed));
        Assert.Equal("a b", Cached);
        World.Run(450, 50);
        Assert.Equal("", Cached);
        Assert.Null(ResourcesLoader.Load<string>("c", "nothing", BundlePriority.Kept));
        Assert.Null(ResourcesLoader.Load<string>("nothing", "text", BundlePriority.Timed));
    }

    [Fact]
    public void SeveralShareOneOpeningBesideTheGame()
    {
        var got = new List<string>();
        for (var i = 0; i < 3; i++) ResourcesLoaderAsync.LoadAsset<string>("a", "text", false, BundlePriority.Timed, got.Add);
        Assert.Empty(got);
        // One of them changes its mind once too often; the others still get theirs.
        for (var i = 0; i < 4; i++) ResourcesLoaderAsync.instance.RemoveLoadAsyncRefCount("a");
        Until(() => got.Count == 3, "all three");
        Assert.Equal("a b", Cached);
    }

    [Fact]
    public void FailedOpeningTellsAllWhoWaitAndTheNextTriesAfresh()
    {
        var file = Path.Combine(Installed, "c");
        var whole = File.ReadAllBytes(file);
        File.WriteAllBytes(file, whole[..20]);
        var (got, failed) = (0, 0);
        for (var i = 0; i < 3; i++) Ask();
        Until(() => failed == 3, "three failures");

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
        File.Delete(Path.Combine(Installed, missing));
        CommonModulesInstance.instance.sceneType = ESCENE_TYPE.INGAME;
        var popup = CommonUIInstance.instance.systemPopup;
        Frame();
        Assert.Equal(isTold, popup.Object.IsShown);
    }

    [Fact]
    public void WhoGoesAwayWhileOpeningKeepsNobodyWaiting()
    {
        var got = 0;
        var screen = new SceneObject("Screen").Add<Leaver>();
        screen.Start(ResourcesLoaderAsync.LoadAsyncAsset<string>("c", "text", false, BundlePriority.Timed, _ => got += 10));
        ResourcesLoaderAsync.LoadAsset<string>("c", "text", false, BundlePriority.Timed, _ => got++);
        screen.Object.Destroy();
        Until(() => got == 1, "the other's asset");
    }

    private static string? Load(string bundle, int priority) => ResourcesLoader.Load<string>(bundle, "text", priority);

    private sealed class Leaver : Component;
}
