using System.Diagnostics;
using SkiaSharp;

namespace GameLib.Tests;

public sealed class WindowTests
{
    [Fact]
    public void ARealWindowIsResizedClickedAndTypedInto()
    {
        using var screen = VirtualScreen.Open();
        var photo = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid():N}.png");
        using var gallery = screen.Start(Path.Combine(AppContext.BaseDirectory, "Gallery"), "Touch", photo);
        try
        {
            WaitForLine(gallery, "First frame");
            screen.Do("search", "--sync", "--name", "^Touch$", "windowmove", "0", "0", "windowsize", "--sync", "1000", "700", "windowfocus", "--sync");
            screen.Do("mousemove", "400", "300", "click", "1", "mousemove", "600", "300", "click", "1");
            screen.Do("type", "--delay", "50", "ab");
            screen.Do("key", "F12");
            Assert.True(gallery.WaitForExit(20_000), "The window did not close.");

            using var picture = SKBitmap.Decode(photo);
            Assert.Equal((1000, 700), (picture.Width, picture.Height));
            var unit = 700 / 7.2f;
            Assert.Equal(
                ["#ffff00ff", "#ffff00ff", "#ff1b1238", "#ffffff00", "#ffffff00", "#ff1b1238", "#ff00ff00"],
                [
                    At(400, 300), At(600, 300), At(500, 300),
                    At((int)(0.2f * unit), 700 - (int)(0.2f * unit)), At((int)(0.5f * unit), 700 - (int)(0.2f * unit)), At((int)(0.8f * unit), 700 - (int)(0.2f * unit)),
                    At(995, 5),
                ]);
            string At(int x, int y) => picture.GetPixel(x, y).ToString();
        }
        finally
        {
            if (!gallery.HasExited) gallery.Kill();
            File.Delete(photo);
        }
    }

    [Fact]
    public void TheGameShowsItsFirstFrame()
    {
        using var screen = VirtualScreen.Open();
        using var game = screen.Start(Path.Combine(AppContext.BaseDirectory, "Encore"));
        try
        {
            WaitForLine(game, "First frame");
        }
        finally
        {
            game.Kill();
        }
    }

    private static void WaitForLine(Process program, string start)
    {
        var lines = new List<string>();
        while (program.StandardOutput.ReadLine() is { } line)
        {
            lines.Add(line);
            if (line.Contains(start)) return;
        }
        Assert.Fail($"The program ended: {string.Join('\n', lines)}\n{program.StandardError.ReadToEnd()}");
    }
}
