/*
 * Paints a golden hall back to front: sky and glows, a halo with rays, floor and steps, columns,
 * then light beams, confetti and blurred lights. Draw holds the composition and calls Column for
 * the six pillars. The random parts use fixed seeds, so their layout repeats from run to run.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Where masters dance: columns of gold under a sky of stars.</summary>
internal static class GoldenHall
{
    public static void Draw(SKCanvas canvas)
    {
        canvas.Sky(new(0xFF0A0626), new(0xFF241050), new(0xFF5A2470), new(0xFFC07A4A));
        canvas.Haze(70, soft =>
        {
            soft.Spot(700, 320, 620, new(0x706A3CE0));
            soft.Spot(1900, 420, 680, new(0x70C03C9A));
            soft.Spot(1280, 900, 800, new(0x70FFB04A));
        });
        canvas.Stars(101, 420, 980, new(0xFFFFF0C8));
        using var halo = Shapes.Circle(1280, 600, 350);
        canvas.Tube(halo, Palette.NeonAmber, 9);
        // Twenty-four rays at 15 degrees close the circle; large ones at radius 430 alternate with
        // small ones at 408, outside the halo's 350.
        for (var i = 0; i < 24; i++)
        {
            var at = Shapes.Polar(1280, 600, i % 2 == 0 ? 430 : 408, i * 15);
            using var ray = Shapes.Star(at.X, at.Y, i % 2 == 0 ? 24 : 12, i % 2 == 0 ? 9 : 5, 4, 2);
            canvas.Fill(ray, new(0xFFFFE08A));
        }
        canvas.Floor(new(0xFFB06A3A), new(0xFF5A2858), new(0xFF1A0A34));
        canvas.FloorLines(new(0x70FFD27A), 8, 18);
        for (var i = 0; i < 6; i++)
        {
            // Steps widen from 1000 to 1950 going down. They are 28 high but 26 apart, so a lower
            // step overlaps the one above by 2 and leaves no seam.
            var width = 1000 + i * 190f;
            using var step = Shapes.Box(1280 - width / 2, 950 + i * 26, 1280 + width / 2, 978 + i * 26, 6);
            canvas.Drop(step, new(0xFFFFE6A0), new(0xFFB86A2C), new(0xFF5A2450));
        }
        foreach (var (x, size) in ((float, float)[])[(640, 0.72f), (1920, 0.72f), (390, 0.92f), (2170, 0.92f), (90, 1.2f), (2470, 1.2f)])
            Column(canvas, x, size);
        canvas.Beams(-30, Palette.NeonAmber, new(0xFFFFE6B0), new(0xFFB46BFF), new(0xFFFFE6B0), Palette.NeonAmber);
        var random = new Random(102);
        SKColor[] colors = [new(0xFFFFE08A), Palette.NeonAmber, new(0xFFFF9AC8), SKColors.White];
        for (var i = 0; i < 90; i++)
        {
            // The random calls run in a fixed order: place, size, angle, colour, alpha. Adding one
            // shifts the flakes that follow.
            var (x, y) = (random.NextSingle() * 2560, random.NextSingle() * 1350);
            using var flake = Shapes.Box(-9, -5, 9, 5, 2).At(x, y, 0.7f + random.NextSingle(), random.Next(360));
            canvas.Fill(flake, colors[random.Next(colors.Length)].WithAlpha((byte)(90 + random.Next(150))));
        }
        canvas.Bokeh(103, 34, 250, 1400, Palette.NeonAmber, new(0xFFFFE6B0));
        canvas.Settle(new(0xFF1C0C3C));
    }

    private static void Column(SKCanvas canvas, float x, float scale)
    {
        // A larger scale puts the foot lower and so nearer: 0.72 gives 1093.6 and 1.2 gives 1276.
        var foot = 820 + 380 * scale;
        var half = 74 * scale;
        using var shaft = Shapes.Box(x - half, 130, x + half, foot);
        canvas.Run(shaft, new(x - half, 0), new(x + half, 0), new(0xFF7A3A24), new(0xFFFFE6A0), new(0xFFE0943A), new(0xFF5A2430));
        for (var i = -2; i <= 2; i++)
        {
            using var flute = Shapes.Box(x + i * half * 0.38f - 5 * scale, 170, x + i * half * 0.38f + 5 * scale, foot - 10, 5);
            canvas.Fill(flute, new(0x505A2420));
        }
        // Capital and base are 1.35 times the shaft's width and painted after it, hiding its ends.
        // The base runs from 50 above the foot to 30 below, times scale.
        foreach (var (top, height) in ((float, float)[])[(96, 90 * scale), (foot - 50 * scale, 80 * scale)])
        {
            using var plate = Shapes.Box(x - half * 1.35f, top, x + half * 1.35f, top + height, 14 * scale);
            canvas.Run(plate, new(x - half * 1.35f, 0), new(x + half * 1.35f, 0), new(0xFF8A4A24), new(0xFFFFF0B8), new(0xFFE8A03A), new(0xFF6A2C30));
            canvas.Lining(plate, new(0xFFFFF4C8), 4, 1);
        }
    }
}
