/*
 * Checks that a PicturePage can be prepared, released and prepared again while painting may still
 * be under way, and that simultaneous requests paint it once.
 */
namespace GameLib.Tests;

public class PicturePageTests
{
    [Theory, InlineData(1, 1), InlineData(1, 5), InlineData(301, 203)]
    public async Task PixelsCanBeForgottenWhileOthersWorkOnThem(int width, int height)
    {
        var page = new PicturePage(width, height, static pixels => pixels.Fill(7));
        for (var i = 0; i < 200; i++)
        {
            var preparing = page.Prepare();
            // Two rounds in three don't wait, so the release can meet a painter that is still at
            // work.
            if (i % 3 == 0) await preparing;
            page.ReleasePixels();
        }

        await page.Prepare();
        Assert.Equal(width * height * 4, page.Pixels.Length);
        Assert.Equal(-1, page.Pixels.IndexOfAnyExcept((byte)7));
    }

    [Fact]
    public async Task ManyThreadsCanAskForAPageThatIsPaintedOnce()
    {
        const int threads = 4;
        using var start = new Barrier(threads);
        for (var i = 0; i < 500; i++)
        {
            var painted = 0;
            var page = new PicturePage(2, 2, _ => Interlocked.Increment(ref painted));
            // Each caller gets a thread of its own, as the barrier lets nobody through until all
            // four have arrived.
            await Task.WhenAll(Enumerable.Range(0, threads).Select(_ => Task.Factory.StartNew(() =>
            {
                start.SignalAndWait();
                return page.Prepare();
            }, TaskCreationOptions.LongRunning).Unwrap()));
            Assert.Equal(1, painted);
        }
    }
}
