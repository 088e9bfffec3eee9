/*
 * Paints the beach from far to near: sky, moon, sea with glints, sand, palms, then bulbs, speakers
 * and lights. Positions are fixed numbers for a scene 2560 wide with its middle at 1280. Only the
 * glints come from a local random sequence, and its fixed seed makes them the same in each build.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>A party by the sea: moonlight on the water, palms and chains of bulbs.</summary>
internal static class Beach
{
    public static void Draw(SKCanvas canvas)
    {
        canvas.Sky(new(0xFF0A1C54), new(0xFF2A4A9C), new(0xFF8C5AB8), new(0xFFFF8C7A), new(0xFFFFC48A), new(0xFF2E5A9E));
        canvas.Stars(51, 150, 520, SKColors.White);
        canvas.Haze(30, soft => soft.Spot(1280, 640, 620, new(0x90FFE0B0)));
        using var moon = Shapes.Circle(1280, 640, 190);
        canvas.Drop(moon, new(0xFFFFE9A0), new(0xFFFFB25E), new(0xFFFF6A7A));
        using var sea = Shapes.Box(0, 830, 2560, 1200);
        canvas.Drop(sea, new(0xFFB86AA8), new(0xFF4A5CB8), new(0xFF1E7EA8), new(0xFF34C0C4));
        // The glints share this sequence, so one more or one fewer draw inside the loop moves
        // those that follow.
        var random = new Random(52);
        for (var i = 0; i < 190; i++)
        {
            // The power crowds glints towards the horizon: a draw of 0.5 gives y = 963, not the
            // halfway 1003. Spread and half-width grow with y, to about 499 and 33 there, as
            // nearer water looks larger.
            var y = 838 + MathF.Pow(random.NextSingle(), 1.4f) * 330;
            var spread = 180 + (y - 830) * 2.4f;
            // Two draws added and lowered by 1 lie between -1 and 1, mostly near 0, so the path of
            // light is densest below the moon.
            var x = 1280 + (random.NextSingle() + random.NextSingle() - 1) * spread;
            var half = 14 + (y - 830) * 0.14f;
            using var glint = Shapes.Ellipse(x, y, half, 3.4f);
            canvas.Fill(glint, new SKColor(0xFFFFE8C0).WithAlpha((byte)(60 + random.Next(150))));
        }
        using var sand = Outline.Svg("M0 1150 C500 1080 900 1190 1280 1170 C1700 1150 2100 1080 2560 1160 L2560 1440 L0 1440 Z");
        // The foam is the sand's own outline, 16 higher and painted first, so only a strip along
        // the shore stays visible.
        using var foam = sand.Moved(0, -16);
        canvas.Fill(foam, SKColors.White.WithAlpha(170));
        canvas.Drop(sand, new(0xFFE8A890), new(0xFF8E5490), new(0xFF3E2668));
        Palm(canvas, 190, 1260, 1.25f, 1);
        Palm(canvas, 470, 1220, 0.85f, 1);
        Palm(canvas, 2370, 1260, 1.25f, -1);
        Palm(canvas, 2080, 1220, 0.85f, -1);
        canvas.Bulbs(new(-20, 150), new(860, -20), 130, 13, Palette.NeonAmber);
        canvas.Bulbs(new(2580, 150), new(1700, -20), 130, 13, Palette.NeonAmber);
        canvas.Bulbs(new(860, -20), new(1700, -20), 110, 11, new(0xFFFF8CB8));
        canvas.Speakers(120, 1370, 190, 2, Palette.NeonCyan);
        canvas.Speakers(2440, 1370, 190, 2, Palette.NeonCyan);
        canvas.Bokeh(53, 26, 300, 1400, Palette.NeonAmber, Palette.NeonCyan);
        canvas.Settle(new(0xFF1A2258));
    }

    /// <summary>
    /// Foot is the y of the ground, and side is 1 or -1. The trunk leans to the right, so -1
    /// mirrors it for palms on the right, which then lean towards the middle too.
    /// </summary>
    private static void Palm(SKCanvas canvas, float x, float foot, float scale, float side)
    {
        canvas.Save();
        canvas.Translate(x, foot);
        canvas.Scale(scale * side, scale);
        using var shadow = Shapes.Ellipse(4, 28, 110, 14);
        canvas.Halo(shadow, new(0x901C1448), 6);
        using var trunk = Outline.Svg("M-24 -50 C-8 -260 24 -430 96 -600 L124 -588 C62 -410 32 -230 32 -50 C32 -14 42 8 58 22 C34 38 -26 38 -50 22 C-34 8 -27 -14 -24 -50 Z");
        canvas.Drop(trunk, new(0xFF3A2C78), new(0xFF1C1448));
        for (var i = 0; i < 9; i++)
        {
            // Nine leaves fan out from the trunk's tip at angles from -160 to 112 in steps of 34.
            // They come after the trunk and hide its end.
            using var leaf = Outline.Svg("M0 0 C90 -70 210 -60 300 60 L262 38 L250 70 L216 22 L196 60 L166 4 L140 44 L112 -4 L84 26 L60 -4 Z")
                .At(110, -600, 0.95f, -160 + i * 34);
            canvas.Drop(leaf, new(0xFF2E7C8C), new(0xFF1B2F6C), new(0xFF141848));
        }
        canvas.Restore();
    }
}
