/*
 * Paints a city square in two variants. Draw builds the full scene back to front, from sky and
 * houses through towers and signs to the floor with its reflections, the crowd and the final
 * darkening. DrawWithAirship runs Draw first and adds the airship on top, so changes to Draw show
 * in both. SignBoard paints a panel with a glowing shape given in picture coordinates.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The square of stars: towers covered in neon signs, and wet ground that mirrors them.</summary>
internal static class StarSquare
{
    public static void Draw(SKCanvas canvas)
    {
        canvas.Sky(new(0xFF0C0A3A), new(0xFF2C1A7E), new(0xFF8A2EA8), new(0xFFFF6AA8));
        canvas.Stars(91, 90, 500, SKColors.White);
        canvas.Skyline(92, Scenery.Horizon, 200, 560, new(0xFF3A1E86), new(0xFFFFB0E0), Palette.NeonCyan);
        // The left pair of towers is mirrored about x = 1280 by the right pair. They end at 1010,
        // so the floor, painted later from 1000 down, hides their lower edge.
        foreach (var (left, top, right) in ((float, float, float)[])[(-20, 120, 330), (330, 330, 590), (1970, 330, 2230), (2230, 120, 2580)])
        {
            using var tower = Shapes.Box(left, top, right, 1010);
            canvas.Drop(tower, new(0xFF2A186E), new(0xFF160C44));
            canvas.Lining(tower, Palette.Lilac.WithAlpha(80), 5, 0);
        }
        // The shape's position is independent of the board's, so moving a board means moving both:
        // here 165 is the middle of 40 and 290.
        SignBoard(canvas, 40, 190, 290, 460, Palette.NeonPink, Shapes.Star(165, 330, 90, 46, 5, 8));
        SignBoard(canvas, 40, 510, 290, 720, Palette.NeonCyan, Shapes.Note(160, 620, 66));
        SignBoard(canvas, 370, 400, 550, 760, Palette.NeonAmber, Shapes.Bolt(460, 580, 110));
        SignBoard(canvas, 2270, 190, 2520, 460, Palette.NeonCyan, Shapes.Heart(2395, 326, 82));
        SignBoard(canvas, 2270, 510, 2520, 720, Palette.NeonAmber, Shapes.Star(2395, 622, 72, 37, 5, 7));
        SignBoard(canvas, 2010, 400, 2190, 760, Palette.NeonPink, Shapes.Note(2096, 590, 64));
        canvas.Haze(20, soft => soft.Spot(1280, 300, 420, new(0x90FF7AD0)));
        using var wires = Outline.Svg("M1126 248 L1126 -10 M1434 248 L1434 -10");
        canvas.Stroke(wires, Palette.Lilac.WithAlpha(110), 4);
        canvas.Tube(Shapes.Star(1280, 300, 170, 88, 5, 16), Palette.NeonAmber, 15);
        canvas.Tube(Shapes.Star(1280, 300, 112, 58, 5, 10), Palette.NeonPink, 9);
        canvas.Floor(new(0xFF5A2A9C), new(0xFF2A1468), new(0xFF100834));
        canvas.Haze(22, soft =>
        {
            SKColor[] colors = [Palette.NeonPink, Palette.NeonCyan, Palette.NeonAmber];
            for (var i = 0; i < 15; i++)
            {
                var x = 60 + i * 174;
                // The remainder varies the lengths without random numbers: the first four bottoms
                // are 1220, 1317, 1224 and 1321. The streaks start just below the horizon and fade
                // to nothing.
                using var mirror = Shapes.Box(x - 38, 1004, x + 38, 1220 + i * 97 % 190, 30);
                soft.Drop(mirror, colors[i % 3].WithAlpha(170), colors[i % 3].WithAlpha(0));
            }
        });
        canvas.Beams(-30, Palette.NeonPink, Palette.NeonCyan, Palette.NeonCyan, Palette.NeonPink);
        canvas.Crowd(93, 1330, 1.1f, new(0xFF0C0528), new(0x90FF8AD8));
        canvas.Bokeh(94, 36, 300, 1300, Palette.NeonPink, Palette.NeonCyan, Palette.NeonAmber);
        canvas.Settle(new(0xFF160C46));
    }

    /// <summary>The square when there is news: an airship carries a star over the towers.</summary>
    public static void DrawWithAirship(SKCanvas canvas)
    {
        // Constants, unlike ordinary locals, can be used in the static lambda below without being
        // captured.
        const float x = 1366, y = 613;
        Draw(canvas);
        canvas.Haze(20, static soft => soft.Spot(x, y, 200, new(0x80FF7AD0)));
        // Fins and cabin come before the hull, which then covers their inner ends. The windows,
        // centred 52 below y with a radius of 4.5, clear the hull's lowest point at 46.
        using var fins = Shapes.Polygon(7, new(x - 78, y), new(x - 134, y - 52), new(x - 118, y), new(x - 134, y + 52));
        canvas.Drop(fins, Palette.NeonPink, new(0xFF8A1E7E));
        using var cabin = Shapes.Box(x - 26, y + 30, x + 38, y + 62, 10);
        canvas.Drop(cabin, new(0xFF3A1E86), new(0xFF160C44));
        for (var window = 0; window < 3; window++)
        {
            using var light = Shapes.Circle(x - 12 + window * 18, y + 52, 4.5f);
            canvas.Fill(light, new(0xFFFFE9A8));
        }
        using var hull = Shapes.Ellipse(x, y, 120, 46);
        canvas.Drop(hull, new(0xFFD9C4FF), new(0xFF8A5AE0), new(0xFF3A1E86));
        canvas.Lining(hull, SKColors.White.WithAlpha(90), 4, 0);
        canvas.Tube(Shapes.Star(x + 6, y, 32, 16, 5, 4), Palette.NeonAmber, 5);
    }

    private static void SignBoard(SKCanvas canvas, float left, float top, float right, float bottom, SKColor color, SKPath sign)
    {
        using var board = Shapes.Box(left, top, right, bottom, 22);
        canvas.Drop(board, color.Mix(new(0xFF1A0C4C), 0.62f), color.Mix(new(0xFF1A0C4C), 0.84f));
        canvas.Tube(board, color, 8);
        canvas.Tube(sign, color.Mix(SKColors.White, 0.25f), 9);
    }
}
