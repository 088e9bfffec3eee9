using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using SkiaSharp;

namespace GameLib.Tests;

public sealed class WindowTests
{
    /// <summary>The very program that ./play starts: only it has all of its libraries beside it.</summary>
    private static readonly string playedGame =
        Path.GetFullPath(Path.Combine(AppContext.BaseDirectory.Replace("/tests/bin/", "/src/Game/bin/"), "Encore"));

    [Fact]
    public void ARealWindowIsResizedClickedAndTypedInto()
    {
        using var screen = VirtualScreen.Open();
        var photo = Path.Combine(screen.Folder, "photo.png");
        var gallery = screen.Start(Path.Combine(AppContext.BaseDirectory, "Gallery"), "Touch", photo);
        WaitForLine(gallery, "First frame");
        screen.Do("search", "--sync", "--name", "^Touch$", "windowmove", "0", "0", "windowsize", "--sync", "1000", "700", "windowfocus", "--sync");
        screen.Do("mousemove", "400", "300", "click", "1", "mousemove", "600", "300", "click", "1");
        screen.Do("type", "--delay", "50", "ab");
        screen.Do("key", "F12");
        Assert.True(gallery.WaitForExit(VirtualScreen.TimeoutMilliseconds), "The window did not close.");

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

    /// <summary>
    /// What lies behind a window is first drawn on a picture. Graphics cards count its pixels from the other end, which must not turn the
    /// mask upside down.
    /// </summary>
    [Fact]
    public void AMaskKeepsItsPlaceBehindAWindow()
    {
        using var screen = VirtualScreen.Open();
        var gallery = screen.Start(Path.Combine(AppContext.BaseDirectory, "Gallery"), "Masks", screen.Folder, "steps");
        Assert.True(gallery.WaitForExit(VirtualScreen.TimeoutMilliseconds), "The window did not close.");
        using var open = SKBitmap.Decode(Path.Combine(screen.Folder, "01.png"));
        using var veiled = SKBitmap.Decode(Path.Combine(screen.Folder, "02.png"));
        // The middle of the star, and the place as far below the middle of the screen.
        int[] heights = [230, 490];
        Assert.Equal([true, false], heights.Select(y => IsLit(open, y, 60)));
        Assert.Equal([true, false], heights.Select(y => IsLit(veiled, y, 30)));

        static bool IsLit(SKBitmap photo, int y, int least) =>
            Enumerable.Range(-40, 80).Any(x => photo.GetPixel(1040 + x, y) is var pixel && Math.Max(pixel.Red, pixel.Green) > least);
    }

    /// <summary>
    /// No panel may have notches, missing halves or stripes. Only large windows choose between smaller copies of the pictures, so only
    /// there all of this can go wrong.
    /// </summary>
    [Fact]
    public void PanelsAndGaugesLookAlikeInEverySize()
    {
        // Thin lines fall on other pixels in the other size, so small differences are allowed. Real faults differed by up to 240.
        const int tolerance = 80;
        using var screen = VirtualScreen.Open();
        var gallery = screen.Start(Path.Combine(AppContext.BaseDirectory, "Gallery"), "Panels", screen.Folder, "steps", "1920", "1080");
        Assert.True(gallery.WaitForExit(VirtualScreen.TimeoutMilliseconds), "The window did not close.");
        using var large = SKBitmap.Decode(Path.Combine(screen.Folder, "01.png"));
        using var small = SKBitmap.Decode(Path.Combine(screen.Folder, "02.png"));
        var (largePixels, smallPixels) = (large.Pixels, small.Pixels);
        var unlike = from y in Enumerable.Range(0, large.Height / 3)
                     from x in Enumerable.Range(0, large.Width / 3)
                     where Vector3.Abs(Mean(largePixels, x, y, 3) - Mean(smallPixels, x, y, 2)) is var gap && MathF.Max(gap.X, MathF.Max(gap.Y, gap.Z)) > tolerance
                     select (3 * x, 3 * y);
        Assert.Empty(unlike);

        Vector3 Mean(SKColor[] pixels, int x, int y, int side)
        {
            var sum = Vector3.Zero;
            for (var i = 0; i < side * side; i++)
            {
                var pixel = pixels[(y * side + i / side) * large.Width + x * side + i % side];
                sum += new Vector3(pixel.Red, pixel.Green, pixel.Blue);
            }
            return sum / (side * side);
        }
    }

    [Fact]
    public void TheGameShowsItselfAndEndsWhenToldTo()
    {
        using var screen = VirtualScreen.Open();
        var game = screen.Start(playedGame);
        WaitForLine(game, "The launcher opened");
        // Waits until the server in the game has started, since it handles signals, too.
        Thread.Sleep(1000);
        using var end = Process.Start("kill", $"{game.Id}");
        Assert.True(game.WaitForExit(VirtualScreen.TimeoutMilliseconds), "The game went on.");
        // Otherwise the next start would take this for a crash.
        Assert.Equal((0, false), (game.ExitCode, File.Exists(Path.Combine(screen.Folder, "running"))));
    }

    /// <summary>Otherwise the window would stay black. This graphics driver can save the shaders of one program, and load others in their place.</summary>
    [Fact]
    public void TheGameEndsWhereAGraphicsCardRefusesAShader()
    {
        using var screen = VirtualScreen.Open();
        var shaders = Directory.CreateDirectory(Path.Combine(screen.Folder, "shaders"));
        var gallery = screen.Start("env", $"MESA_SHADER_DUMP_PATH={shaders}", Path.Combine(AppContext.BaseDirectory, "Gallery"), "Portraits", screen.Folder, "steps");
        Assert.True(gallery.WaitForExit(VirtualScreen.TimeoutMilliseconds), "The window did not close.");
        foreach (var isOfBodies in (bool[])[false, true])
        {
            var refused = Directory.CreateDirectory(Path.Combine(screen.Folder, $"refused {isOfBodies}"));
            foreach (var shader in shaders.EnumerateFiles())
            {
                if (File.ReadAllText(shader.FullName).Contains("TEXTURE_PART") == isOfBodies)
                    File.WriteAllText(Path.Combine(refused.FullName, shader.Name), "x");
            }
            var game = screen.Start("env", $"MESA_SHADER_READ_PATH={refused}", playedGame, Path.Combine(screen.Folder, "photo.png"), "30");
            Assert.True(game.WaitForExit(VirtualScreen.TimeoutMilliseconds), "The game went on.");
            Assert.Equal(1, game.ExitCode);
            Assert.Contains("Nothing can be drawn", game.StandardError.ReadToEnd());
        }
    }

    /// <summary>If the game ignored the address, nobody would notice that they play alone.</summary>
    [Fact]
    public async Task TheGameGoesToTheServerThatItIsStartedWithOrSaysThatItCant()
    {
        using var screen = VirtualScreen.Open();
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var lost = screen.Start(playedGame, $"https://{server.LocalEndpoint}");
        screen.Start(playedGame, $"{server.LocalEndpoint}");
        using var visit = await server.AcceptSocketAsync().WaitAsync(TimeSpan.FromMilliseconds(VirtualScreen.TimeoutMilliseconds));
        Assert.True(lost.WaitForExit(VirtualScreen.TimeoutMilliseconds));
        Assert.Contains("no address", lost.StandardError.ReadToEnd());
    }

    /// <summary>A guide within the game tells where the next move is; the mouse does the rest.</summary>
    [Fact]
    public void TheFirstStageIsPlayedWithTheMouseAndLeadsToTheSecond()
    {
        using var screen = VirtualScreen.Open();
        var game = screen.Start(Path.Combine(AppContext.BaseDirectory, "Gallery"), "GuidedPlay");
        using var patience = new Timer(_ => game.Kill(), null, VirtualScreen.TimeoutMilliseconds, Timeout.Infinite);
        WaitForLine(game, "First frame");
        screen.Do("search", "--sync", "--name", "^GuidedPlay", "windowmove", "0", "0", "windowfocus", "--sync");
        while (true)
        {
            var words = WaitForLine(game, "now", "swipe", "click").Split(' ');
            if (words is ["stage", "2", ..]) return;
            // A slow machine takes minutes for all of it, but only a play that stands still takes that long for one step.
            if (words[0] == "now") patience.Change(VirtualScreen.TimeoutMilliseconds, Timeout.Infinite);
            if (words[0] is not ("stage" or "click")) continue;
            var from = words[^(words.Contains("swipe") ? 4 : 2)..];
            screen.Do("mousemove", from[0], from[1], "sleep", "0.05", "mousedown", "1", "sleep", "0.05", "mousemove", from[^2], from[^1], "sleep", "0.05", "mouseup", "1");
        }
    }

    private static string WaitForLine(Process program, params string[] parts)
    {
        using var patience = new Timer(_ => program.Kill(), null, VirtualScreen.TimeoutMilliseconds, Timeout.Infinite);
        var lines = new List<string>();
        while (program.StandardOutput.ReadLine() is { } line)
        {
            lines.Add(line);
            if (parts.Any(line.Contains)) return line;
        }
        throw new InvalidOperationException($"The program ended: {string.Join('\n', lines)}\n{program.StandardError.ReadToEnd()}");
    }
}
