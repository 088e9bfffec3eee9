/*
 * Checks that the first window fits beside a system bar, stays reasonably wide and keeps 16:9,
 * even on upright screens.
 */
using Microsoft.Xna.Framework;

namespace GameLib.Tests;

public sealed class FirstSizeTests
{
    /// <param name="bar">How much of the screen's height a bar of the system covers.</param>
    [Theory]
    [InlineData(1366, 768, 27)]
    [InlineData(1024, 600, 40)]
    [InlineData(1280, 720, 0)]
    [InlineData(800, 1280, 30)]
    [InlineData(1920, 1080, 40)]
    [InlineData(3840, 2160, 60)]
    public void TheFirstWindowFitsAndIsNotTiny(int width, int height, int bar)
    {
        var (room, screen) = (new Point(width, height - bar), new Point(width, height));
        var size = FirstSize.On(room, screen, 1280, 720);
        Assert.InRange(size.X, Math.Min(1280, width * 0.6), width);
        // With a bar, 40 more pixels must stay free: 768 - 27 - 40 allows 701 at most.
        Assert.InRange(size.Y, 0, room.Y - (bar > 0 ? 40 : 0));
        Assert.Equal(16 / 9f, (float)size.X / size.Y, 0.01f);
    }
}
