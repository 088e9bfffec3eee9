/*
 * Paints a street court back to front: two rows of houses, masts and fence, floor with its
 * markings, hoops, floodlight and crowd. Draw keeps the order, and Hoop is called twice to give a
 * mirrored pair. The light is added after the hoops so that it falls on them too.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>A basketball court between houses, under floodlights.</summary>
internal static class StreetCourt
{
    public static void Draw(SKCanvas canvas)
    {
        canvas.Sky(new(0xFF0B1440), new(0xFF1E2C78), new(0xFF4B3A9E), new(0xFFB0508E));
        canvas.Stars(31, 130, 600, SKColors.White);
        canvas.Skyline(32, Scenery.Horizon, 260, 620, new(0xFF24246E), Palette.NeonAmber, new(0xFFFFE0A8));
        // The nearer row is lower and darker than the one before it, so the far houses still rise
        // behind it.
        canvas.Skyline(33, Scenery.Horizon, 130, 400, new(0xFF171752), Palette.NeonAmber, Palette.NeonCyan, Palette.NeonPink);
        using var masts = Outline.Svg("M130 130 L130 1010 M2430 130 L2430 1010 M80 130 L180 130 M2380 130 L2480 130");
        canvas.Stroke(masts, new(0xFF4A4C9C), 16);
        using var fence = Shapes.ChainLink(2880, 700, 1010, 320, 34);
        canvas.Stroke(fence, new(0x5C9AA8FF), 2.5f);
        using var posts = Outline.Svg("M0 700 L2560 700 M200 690 L200 1010 M620 690 L620 1010 M1040 690 L1040 1010 M1520 690 L1520 1010 M1940 690 L1940 1010 M2360 690 L2360 1010");
        canvas.Stroke(posts, new(0xFF6C74C8), 10);
        canvas.Floor(new(0xFFE0693C), new(0xFFA03A58), new(0xFF3C1A5C));
        using var lines = Outline.Svg("M0 1060 L2560 1060 M780 1060 L560 1440 M1780 1060 L2000 1440 M880 1180 C980 1330 1580 1330 1680 1180");
        canvas.Stroke(lines, new(0xC8FFF0E0), 9);
        Hoop(canvas, 330, 1);
        Hoop(canvas, 2230, -1);
        canvas.Haze(8, soft =>
        {
            // The lamps sit on the mast tops at (130, 130) and (2430, 130); moving a mast means
            // changing these as well. The opposite leans make the beams mirror images.
            foreach (var (x, lean) in ((float, float)[])[(130, -24), (2430, 24)])
            {
                soft.Beam(x, 130, lean, 1500, 420, new(0x70D8ECFF));
                soft.Spot(x, 130, 230, new(0xD0E8F4FF));
            }
        });
        canvas.Crowd(34, 1366, 1, new(0xFF1B1450), new(0xA0FFB070));
        canvas.Bokeh(35, 26, 300, 1300, Palette.NeonAmber, Palette.NeonCyan);
        canvas.Settle(new(0xFF15124A));
    }

    /// <summary>
    /// Draws in coordinates relative to x, with the pole on the left and the board on the right. A
    /// side of -1 flips this about x, so poles stand near 160 and 2400 with both boards towards the
    /// middle. Side must be 1 or -1, since other values would stretch the shape.
    /// </summary>
    private static void Hoop(SKCanvas canvas, float x, float side)
    {
        canvas.Save();
        canvas.Translate(x, 0);
        canvas.Scale(side, 1);
        using var pole = Outline.Pen("M-170 1230 L-170 560 L-40 500", 26);
        canvas.Drop(pole, new(0xFF8E8CE0), new(0xFF2A2468));
        using var board = Shapes.Polygon(12, new(-70, 340), new(150, 380), new(150, 600), new(-70, 620));
        canvas.Drop(board, new(0xFFF4F2FF), new(0xFFA8A4E8));
        canvas.Stroke(board, new(0xFFFF5A4A), 10);
        using var square = Shapes.Polygon(4, new(10, 470), new(100, 480), new(100, 565), new(10, 568));
        canvas.Stroke(square, new(0xFFFF5A4A), 7);
        // The net hangs from 606, the ring's centre height, and is painted first so that the ring
        // covers its upper edge.
        using var net = Outline.Svg("M26 606 L52 720 L66 612 L84 722 L104 612 L118 720 L150 606 M34 650 L142 650 M44 690 L132 690");
        canvas.Stroke(net, SKColors.White.WithAlpha(200), 4);
        using var ring = Shapes.Ellipse(88, 606, 66, 16);
        canvas.Stroke(ring, new(0xFFFF7A2A), 11);
        // Without this the shift and mirroring would carry over to whatever is painted next.
        canvas.Restore();
    }
}
