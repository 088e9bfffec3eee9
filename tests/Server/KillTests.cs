/*
 * Lets KillRun kill a server twelve times over one data file, and demands a confirmation, without
 * which the run would prove nothing.
 */
namespace GameLib.Tests;

public sealed class KillTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("encore-kills").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task KilledServerLosesNothingAndBooksNothingTwice()
    {
        var run = new KillRun(Path.Combine(folder, "server.db"), seed: 7);
        await run.Run(kills: 12);
        Assert.True(run.Confirmed > 0);
    }
}
