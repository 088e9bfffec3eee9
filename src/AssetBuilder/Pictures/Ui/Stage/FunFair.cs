/*
 * Paints a night scene back to front in picture coordinates of 2560 by 1440. Draw sets the order
 * of the calls, and that order is the only depth there is, so moving a call changes what hides
 * what. The private helpers keep no state and paint at once. Tent, Tree and Lantern are shaped
 * around a foot at (0, 0) and placed by At, while Firework and Wheel compute picture coordinates
 * directly.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>A park at night with a great wheel, tents, lanterns and fireworks.</summary>
internal static class FunFair
{
    public static void Draw(SKCanvas canvas)
    {
        canvas.Sky(new(0xFF07203E), new(0xFF0F4A66), new(0xFF2A8A86), new(0xFFB4D88A));
        canvas.Stars(81, 140, 620, SKColors.White);
        Firework(canvas, 560, 250, 190, Palette.NeonPink);
        Firework(canvas, 1660, 200, 150, Palette.NeonAmber);
        Firework(canvas, 980, 170, 120, Palette.NeonCyan);
        using var hills = Outline.Svg("M0 900 C300 780 620 860 900 900 C1280 950 1600 840 1900 860 C2200 870 2400 800 2560 860 L2560 1100 L0 1100 Z");
        canvas.Drop(hills, new(0xFF1E6A6A), new(0xFF0E3A50));
        // The wheel's legs end at 1040 and the tent walls at 1065 and 1036, below the upper edge
        // of the lawn, so the lawn must come later to bury their feet.
        Wheel(canvas, 2120, 550, 370);
        Tent(canvas, 330, 1040, 1.25f, new(0xFFFF5A86));
        Tent(canvas, 690, 1020, 0.8f, new(0xFF5A8CFF));
        using var lawn = Outline.Svg("M0 1020 C600 970 1900 970 2560 1030 L2560 1440 L0 1440 Z");
        canvas.Drop(lawn, new(0xFF2E9A72), new(0xFF14565C), new(0xFF08263C));
        using var path = Outline.Svg("M1140 990 L1420 990 C1500 1130 1800 1280 2100 1440 L460 1440 C760 1280 1060 1130 1140 990 Z");
        canvas.Drop(path, new(0xFFE8B0A8), new(0xFF8E64A0), new(0xFF3C3A7A));
        foreach (var (x, y, size) in ((float, float, float)[])[(60, 1240, 1.5f), (2500, 1240, 1.5f), (520, 1150, 0.8f), (1960, 1140, 0.75f)])
            Tree(canvas, x, y, size);
        foreach (var (x, y, size) in ((float, float, float)[])[(330, 1330, 1.2f), (2230, 1330, 1.2f), (860, 1120, 0.62f), (1700, 1120, 0.62f)])
            Lantern(canvas, x, y, size);
        canvas.Bulbs(new(-20, 90), new(1280, -20), 130, 17, Palette.NeonAmber);
        canvas.Bulbs(new(1280, -20), new(2580, 90), 130, 17, Palette.NeonAmber);
        canvas.Bokeh(82, 36, 300, 1400, new(0xFFFFE08A), new(0xFF8CFFC0));
        canvas.Settle(new(0xFF0A2A48));
    }

    private static void Firework(SKCanvas canvas, float x, float y, float reach, SKColor color)
    {
        canvas.Spot(x, y, reach * 1.3f, color.WithAlpha(80));
        // Eighteen steps of 20 degrees close the circle. Even sparks run to the full reach, odd
        // ones to three quarters: 190 and 142.5 for a reach of 190, starting 57 from the centre.
        for (var i = 0; i < 18; i++)
        {
            var from = Shapes.Polar(x, y, reach * 0.3f, i * 20);
            var to = Shapes.Polar(x, y, reach * (i % 2 == 0 ? 1 : 0.75f), i * 20);
            // The outer end drops by 6 percent of the reach, 11.4 for 190, as if falling. The head
            // repeats the same shift, or it would leave the tip.
            using var spark = Outline.Svg($"M{from.X} {from.Y} L{to.X} {to.Y + reach * 0.06f}");
            canvas.Stroke(spark, color.WithAlpha(190), 5);
            using var head = Shapes.Circle(to.X, to.Y + reach * 0.06f, 6);
            canvas.Fill(head, SKColors.White);
        }
    }

    private static void Wheel(SKCanvas canvas, float x, float y, float radius)
    {
        using var legs = Outline.Svg($"M{x} {y} L{x - 210} 1040 M{x} {y} L{x + 210} 1040");
        canvas.Stroke(legs, new(0xFF4A5CB0), 26);
        using var rim = Shapes.Circle(x, y, radius);
        using var inner = Shapes.Circle(x, y, radius - 44);
        canvas.Tube(rim, Palette.NeonPink, 10);
        canvas.Tube(inner, Palette.NeonCyan, 6);
        SKColor[] colors = [Palette.NeonAmber, Palette.NeonPink, Palette.NeonCyan, new(0xFF8CFF9A)];
        for (var i = 0; i < 12; i++)
        {
            // The cabin is placed from this rim point without being turned, so it hangs upright,
            // from 4 to 62 below the rim, all the way round the wheel.
            var at = Shapes.Polar(x, y, radius, i * 30);
            using var spoke = Outline.Svg($"M{x} {y} L{at.X} {at.Y}");
            canvas.Stroke(spoke, Palette.Lilac.WithAlpha(200), 5);
            using var cabin = Shapes.Box(at.X - 34, at.Y + 4, at.X + 34, at.Y + 62, 20);
            canvas.Drop(cabin, colors[i % 4].Mix(SKColors.White, 0.4f), colors[i % 4], colors[i % 4].Mix(SKColors.Black, 0.4f));
        }
        canvas.Solid(Shapes.Circle(x, y, 46), Palette.Gold, 8);
    }

    private static void Tent(SKCanvas canvas, float x, float foot, float scale, SKColor color)
    {
        // Six strips. Walls 60 wide span -180 to 180 and roof hems 74 wide span -222 to 222, an
        // overhang of 42 a side. The hem at -165 lies below the wall top at -170, so no gap shows.
        for (var i = -3; i < 3; i++)
        {
            using var wall = Outline.Svg($"M{i * 60} -170 L{i * 60 + 60} -170 L{i * 60 + 60} 20 L{i * 60} 20 Z").At(x, foot, scale);
            using var roof = Outline.Svg($"M0 -390 Q{i * 28} -250 {i * 74} -165 L{i * 74 + 74} -165 Q{i * 28 + 28} -250 0 -390 Z").At(x, foot, scale);
            // In C# -3 % 2 is -1, so comparing with 0 keeps the stripes alternating across the
            // middle.
            var cloth = i % 2 == 0 ? color : new SKColor(0xFFFFF2DC);
            canvas.Drop(wall, cloth.Mix(SKColors.Black, 0.2f), cloth.Mix(new(0xFF10244C), 0.6f));
            canvas.Drop(roof, cloth, cloth.Mix(new(0xFF10244C), 0.3f));
        }
        using var flag = Outline.Svg("M0 -388 L0 -450 L54 -428 L0 -408").At(x, foot, scale);
        canvas.Fill(flag, Palette.NeonAmber);
        using var mast = Outline.Pen("M0 -380 L0 -452", 6).At(x, foot, scale);
        canvas.Fill(mast, new(0xFFFFF2DC));
    }

    private static void Tree(SKCanvas canvas, float x, float foot, float scale)
    {
        using var trunk = Outline.Svg("M-22 0 L-14 -200 L14 -200 L22 0 Z").At(x, foot, scale);
        canvas.Drop(trunk, new(0xFF2A3A5C), new(0xFF14203C));
        using var crown = Shapes.Circle(0, -290, 120).Plus(Shapes.Circle(-90, -220, 84)).Plus(Shapes.Circle(92, -226, 88)).At(x, foot, scale);
        canvas.Drop(crown, new(0xFF2E9A80), new(0xFF17606A), new(0xFF0C3450));
        canvas.Lining(crown, new(0x80B8FFC0), 8 * scale, 5);
    }

    private static void Lantern(SKCanvas canvas, float x, float foot, float scale)
    {
        canvas.Spot(x, foot - 330 * scale, 230 * scale, new(0xB0FFD27A));
        // Pen yields a shape to fill, so At scales its width of 14 too. The Stroke on the glass
        // needs its width multiplied by scale.
        using var post = Outline.Pen("M0 0 L0 -280 M-30 0 L30 0", 14).At(x, foot, scale);
        canvas.Fill(post, new(0xFF14204A));
        using var glass = Shapes.Box(-32, -370, 32, -284, 22).At(x, foot, scale);
        canvas.Drop(glass, SKColors.White, new(0xFFFFE08A), Palette.NeonAmber);
        canvas.Stroke(glass, new(0xFF14204A), 8 * scale);
    }
}
