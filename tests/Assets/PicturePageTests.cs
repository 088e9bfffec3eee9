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
            if (i % 3 == 0) await preparing;
            page.ReleasePixels();
        }

        await page.Prepare();
        Assert.Equal(width * height * 4, page.Pixels.Length);
        Assert.Equal(-1, page.Pixels.IndexOfAnyExcept((byte)7));
    }
}
