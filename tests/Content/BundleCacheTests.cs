/*
 * Checks a cache of bundles kept as files in a folder: that a bundle is made once, made again when
 * its entry is damaged, and dropped when room is needed. Get opens a new cache for each call and
 * counts in made how often the bundle had to be made, so the calls share nothing but the folder.
 */
using GameLib.AssetBuilder.Build;

namespace GameLib.Tests;

public sealed class BundleCacheTests : IDisposable
{
    private static readonly byte[] bundle = [1, 2, 3];

    private readonly string folder = Directory.CreateTempSubdirectory("encore-cache").FullName;
    private int made;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ABundleIsMadeOnceForSeveralBuilds()
    {
        var builds = Enumerable.Range(0, 4).Select(_ => new Thread(() => Assert.Equal(bundle, Get("key")))).ToArray();
        foreach (var build in builds) build.Start();
        foreach (var build in builds) build.Join();
        Assert.Equal(1, made);

        Get("other key");
        Assert.Equal(2, made);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(33)]
    [InlineData(35)]
    public void ADamagedEntryIsMadeAgain(int length)
    {
        Get("key");
        var entry = Assert.Single(Directory.GetFiles(folder));
        var file = File.ReadAllBytes(entry)[..length];
        // Flips a bit of the last byte that is left, so an entry is spoilt even where its length
        // would do. Length 0 leaves an empty file.
        if (length > 0) file[^1] ^= 1;
        File.WriteAllBytes(entry, file);

        Assert.Equal(bundle, Get("key"));
        Assert.Equal(bundle, Get("key"));
        // Made once at first and once after the damage; the last Get has to find the repaired
        // entry.
        Assert.Equal(2, made);
    }

    [Fact]
    public void WhatWasNotUsedForLongestMakesRoom()
    {
        foreach (var key in (string[])["a", "b", "c"]) Get(key);
        var day = DateTime.UtcNow.Date;
        // The last letter's code gives the age in days: 97 for a, 98 for b and 99 for c. Using c
        // again then makes it the newest, so b is the oldest and has to go.
        foreach (var entry in Directory.GetFiles(folder)) File.SetLastWriteTimeUtc(entry, day.AddDays(-entry[^1]));
        Get("c");
        new BundleCache(folder, limit: 80).Trim();

        Assert.Equal(["ui-a", "ui-c"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
    }

    private byte[] Get(string key) => new BundleCache(folder, limit: 1000).Get("ui", key, () =>
    {
        Interlocked.Increment(ref made);
        // Making takes long enough for the other threads to ask for the same key meanwhile.
        Thread.Sleep(20);
        return bundle;
    });
}
