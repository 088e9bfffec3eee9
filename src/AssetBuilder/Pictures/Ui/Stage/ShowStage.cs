/*
 * Paints a concert stage back to front: arches and screens, then floor, speakers and beams, and
 * finally the girder, two rows of people and blurred lights. Draw sets that order; Arch and Screen
 * draw the parts special to this scene, and the rest comes from the shared canvas extensions.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The big concert: screens with moving bars, towers of speakers and a roof full of lamps.</summary>
internal static class ShowStage
{
    public static void Draw(SKCanvas canvas)
    {
        canvas.Sky(new(0xFF12082E), new(0xFF34146E), new(0xFF7A2AA8));
        Arch(canvas, 1180, Palette.NeonPink);
        Arch(canvas, 980, new(0xFF9A5BFF));
        Arch(canvas, 780, Palette.NeonCyan);
        Screen(canvas, 250, 41);
        Screen(canvas, 1950, 42);
        canvas.Floor(new(0xFF4A1E8C), new(0xFF28104E), new(0xFF140828));
        canvas.FloorLines(new(0x66D86BFF), 8, 22);
        canvas.Haze(30, soft =>
        {
            soft.Spot(420, 1060, 420, new(0x80FF4FB4));
            soft.Spot(2140, 1060, 420, new(0x8043E8FF));
        });
        canvas.Speakers(120, 1180, 210, 4, Palette.NeonPink);
        canvas.Speakers(2440, 1180, 210, 4, Palette.NeonCyan);
        // Seven colours here match the seven lamps of the girder below, and both rows use the same
        // spacing. The girder follows so that its dark lamps cover the start of the beams.
        canvas.Beams(120, Palette.NeonPink, new(0xFFB46BFF), Palette.NeonCyan, new(0xFF6B8CFF), Palette.NeonCyan, new(0xFFB46BFF), Palette.NeonPink);
        canvas.Truss(70, new(0xFF0E0626), 7);
        canvas.Crowd(43, 1276, 1.05f, new(0xFF220E4C), new(0xC0FF6BC8));
        canvas.Crowd(44, 1352, 1.3f, new(0xFF12082C), new(0x709A5BFF));
        canvas.Bokeh(45, 30, 250, 1250, Palette.NeonPink, Palette.NeonCyan, Palette.NeonAmber);
        canvas.Settle(new(0xFF170A3A));
    }

    private static void Arch(SKCanvas canvas, float radius, SKColor color)
    {
        // The legs stand on the horizon at 1000 and the curve rises 0.62 of the radius above 760:
        // to about 28 for 1180, and 276 for 780.
        using var arch = Outline.Svg($"M{1280 - radius} 1000 L{1280 - radius} 760 A{radius} {radius * 0.62f} 0 0 1 {1280 + radius} 760 L{1280 + radius} 1000");
        canvas.Stroke(arch, new(0xFF1C0C40), 64);
        canvas.Tube(arch, color, 13);
    }

    private static void Screen(SKCanvas canvas, float left, int seed)
    {
        using var frame = Shapes.Box(left, 380, left + 360, 900, 22);
        canvas.Drop(frame, new(0xFF0C0524), new(0xFF1E0E4A));
        canvas.Lining(frame, Palette.Lilac, 6, 1);
        var random = new Random(seed);
        for (var column = 0; column < 8; column++)
        {
            // Lights 3 to 13 cells, stacked from the bottom. The eight columns leave a margin of
            // 24 at either side of the 360 wide frame.
            var lit = 3 + random.Next(11);
            for (var row = 0; row < lit; row++)
            {
                using var cell = Shapes.Box(left + 24 + column * 40, 860 - row * 32, left + 56 + column * 40, 882 - row * 32, 5);
                canvas.Fill(cell, Palette.NeonCyan.Mix(Palette.NeonPink, row / 13f));
            }
        }
    }
}
