using GameLib.Engine;

namespace GameLib.Tests;

public class PicturePageTests
{
    [Fact]
    public void SmallerCopiesAreAveragesDownToOnePixel()
    {
        byte[] pixels = [0, 0, 0, 0, 40, 80, 120, 255, 0, 0, 0, 0, 40, 80, 120, 255, 9, 9, 9, 9, 9, 9, 9, 9];
        var levels = new PicturePage(2, 3, page => pixels.CopyTo(page)).Levels;

        Assert.Equal(2, levels.Count);
        Assert.Equal([0x803C2814], levels[1].ToArray());
    }

    [Fact]
    public async Task PixelsCanBeForgottenWhileOthersWorkOnThem()
    {
        var page = new PicturePage(301, 203, static pixels => pixels.Fill(7));
        for (var i = 0; i < 200; i++)
        {
            var preparing = page.Prepare();
            if (i % 3 == 0) await preparing;
            page.ReleasePixels();
        }

        Assert.Equal(-1, page.Pixels.IndexOfAnyExcept((byte)7));
        Assert.Equal(0x07070707u, page.Levels[^1][0]);
    }
}
