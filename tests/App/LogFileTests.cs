/*
 * Checks that the log of a crash can still be read after the next start, by starting twice in one
 * temporary folder and reading what is left there.
 */
namespace GameLib.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("encore-log").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void WhatWasSaidOfACrashOutlastsTheNextStart()
    {
        foreach (var news in (string[])["The game has crashed", "All is well"])
        {
            using var log = new LogFile(folder);
            Log.Error(news);
            // A second game that is opened at the same time must not replace the log.
            using var other = new LogFile(folder);
        }
        // The second start has moved the crash to error.log.last. If the extra instance of that
        // round had moved the files too, "All is well" would have taken its place.
        Assert.Equal((true, false, true), (Read("error.log.last").Contains("crashed"), Read("error.log").Contains("crashed"), Read("error.log").Contains("All is well")));
    }

    private string Read(string name) => File.ReadAllText(Path.Combine(folder, name));
}
