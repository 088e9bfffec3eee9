/*
 * Checks what RunMark says of other games on the same folder: one that is still open is told of by
 * TellsOfOther, one that ended without disposing its mark by the log.
 */
namespace GameLib.Tests;

public sealed class RunMarkTests
{
    [Fact]
    public void AGameThatEndedWithoutAWordIsToldOfAndSoIsOneThatIsOpen()
    {
        var folder = Directory.CreateTempSubdirectory("encore-run").FullName;
        var told = 0;
        // Other tests write to the log meanwhile, from threads of their own.
        void Listen(LogEntry entry) => Interlocked.Add(ref told, entry.Text.Contains("without a word", StringComparison.Ordinal) ? 1 : 0);
        Log.Written += Listen;
        try
        {
            new RunMark(folder).Dispose();
            var first = new RunMark(folder);
            using (var second = new RunMark(folder))
            {
                first.Dispose();
                using var third = new RunMark(folder);
                // The values are read from left to right, so the third mark tells of the other
                // game once and then no more.
                Assert.Equal((0, false, true, true, false), (told, first.TellsOfOther(), second.TellsOfOther(), third.TellsOfOther(), third.TellsOfOther()));
            }
            // A leftover file that nobody holds stands for such an end.
            File.WriteAllText(Path.Combine(folder, "running"), "");
            new RunMark(folder).Dispose();
            Assert.Equal(1, told);
            new RunMark(folder).Dispose();
            Assert.Equal(1, told);
        }
        finally
        {
            Log.Written -= Listen;
            Directory.Delete(folder, recursive: true);
        }
    }
}
