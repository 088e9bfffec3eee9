/*
 * Paints the arena from back to front in the coordinates of the whole backdrop: sky and floor,
 * then the gates, the banners, and the beams and lights over them. Gate and Banner each draw one
 * piece, and Draw decides on their number, place and colour. The order of calls matters, since
 * what comes later covers what is there.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Where champions dance: gates of neon, one behind the other, and banners with a bolt.</summary>
internal static class Arena
{
    private const int Gates = 7;

    public static void Draw(SKCanvas canvas)
    {
        canvas.Sky(new(0xFF1A0E28), new(0xFF3A1A42), new(0xFF6A2C50));
        canvas.Haze(70, static soft => soft.Spot(Scenery.Width / 2f, 900, 620, new(0x70FF7A6A)));
        canvas.Floor(new(0xFF8A3C58), new(0xFF522448), new(0xFF24102E));
        canvas.FloorLines(new(0x60FFB07A), 9, 20);
        // Counts down so that nearer gates cover farther ones. Size falls from 1 at i = 0 to 1 /
        // 4.3, about 0.23, at i = 6, and the colours alternate.
        for (var i = Gates - 1; i >= 0; i--) Gate(canvas, 1 / (1 + i * 0.55f), i % 2 == 0 ? Palette.NeonAmber : new(0xFFFF6A7A));
        foreach (var x in (float[])[330, Scenery.Width - 330]) Banner(canvas, x);
        canvas.Beams(-30, Palette.NeonAmber, new(0xFFFF9A8A), new(0xFFFFE6B0), new(0xFFFF9A8A), Palette.NeonAmber);
        canvas.Bokeh(111, 26, 250, 1300, Palette.NeonAmber, new(0xFFFF8A9A));
        canvas.Settle(new(0xFF1E0C28));
    }

    /// <param name="canvas">The canvas of the whole backdrop.</param>
    /// <param name="size">1 for the nearest.</param>
    /// <param name="light">The colour of its tube.</param>
    private static void Gate(SKCanvas canvas, float size, SKColor light)
    {
        // Scales around the middle of the horizon, so all gates shrink towards one vanishing
        // point. Widths and corners below are multiplied by the size for the same reason.
        SKPoint At(float x, float y) => new(Scenery.Width / 2f + x * size, Scenery.Horizon + y * size);
        using var gate = Shapes.Polygon(10 * size, At(-760, 330), At(-1230, -330), At(-760, -960), At(760, -960), At(1230, -330), At(760, 330));
        canvas.Stroke(gate, new(0xFF2A1430), 90 * size);
        canvas.Tube(gate, light, 16 * size);
    }

    private static void Banner(SKCanvas canvas, float x)
    {
        // The cords begin 300 above the cloth's top edge at 300, which is the upper edge of the
        // picture.
        using var cords = Outline.Svg("M-110 -300 L-110 0 M110 -300 L110 0").At(x, 300);
        canvas.Stroke(cords, new(0xFF2A1430), 10);
        using var cloth = Outline.Svg("M-130 0 L130 0 L130 560 L0 480 L-130 560 Z").At(x, 300);
        canvas.Drop(cloth, new(0xFFD86A6A), new(0xFF94405C), new(0xFF562444));
        canvas.Lining(cloth, Palette.NeonAmber, 12, 0);
        using var bolt = Shapes.Bolt(x, 520, 110);
        canvas.Solid(bolt, Palette.Gold, 8);
    }
}
