/*
 * Paints the club from the wall to the crowd, with or without power. Both public methods go
 * through the same private Draw, so the two rooms match in all that doesn't depend on power.
 * Tiles, Lasers and MirrorBall each have a random sequence of their own with a fixed seed; leaving
 * out the lasers therefore doesn't change the floor or the ball.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>A dance club: mirror ball, lasers and a floor of lit tiles.</summary>
internal static class Club
{
    public static void Draw(SKCanvas canvas) => Draw(canvas, hasPower: true);

    public static void DrawWithoutPower(SKCanvas canvas)
    {
        Draw(canvas, hasPower: false);
        // Multiplying takes light from the finished picture and leaves it bluish: a red of 200
        // falls to about 33, a blue of 200 only to about 78. It has to come after the drawing.
        canvas.DrawColor(new(0xFF2A3264), SKBlendMode.Multiply);
    }

    private static void Draw(SKCanvas canvas, bool hasPower)
    {
        canvas.Sky(new(0xFF05122E), new(0xFF0B2E5C), new(0xFF125E84));
        for (var i = 0; i < 14; i++)
        {
            // Panels are lowest in the middle, about 205, and rise to 510 at both sides. Each is
            // 166 wide in steps of 182, which leaves gaps of 16.
            var height = 180 + 330 * MathF.Abs(i - 6.5f) / 6.5f;
            using var panel = Shapes.Box(20 + i * 182, 960 - height, 186 + i * 182, 1000, 12);
            canvas.Drop(panel, new(0xFF1A6EA0), new(0xFF0C2C5C));
            canvas.Lining(panel, Palette.NeonCyan.WithAlpha(150), 5, 1);
        }
        Tiles(canvas);
        if (hasPower) Lasers(canvas);
        MirrorBall(canvas, 1280, 210, 150);
        canvas.Speakers(140, 1230, 240, 3, new(0xFF3CFFB0));
        canvas.Speakers(2420, 1230, 240, 3, Palette.NeonPink);
        canvas.Crowd(62, 1300, 1.15f, new(0xFF0A1C40), new(0xB043E8FF));
        if (hasPower) canvas.Bokeh(63, 28, 300, 1250, Palette.NeonCyan, new(0xFF3CFFB0), Palette.NeonPink);
        canvas.Settle(new(0xFF071A3E));
    }

    /// <summary>Laser beams, and the spots of light that the mirror ball throws.</summary>
    private static void Lasers(SKCanvas canvas)
    {
        canvas.Haze(5, soft =>
        {
            for (var i = 0; i < 9; i++)
            {
                soft.Beam(60, 420, -50 - i * 9, 2000, 13, (i % 2 == 0 ? new SKColor(0xFF3CFFB0) : Palette.NeonCyan).WithAlpha(170));
                soft.Beam(2500, 420, 50 + i * 9, 2000, 13, (i % 2 == 0 ? new SKColor(0xFF3CFFB0) : Palette.NeonPink).WithAlpha(170));
            }
        });
        var random = new Random(61);
        for (var i = 0; i < 130; i++)
        {
            var angle = random.NextSingle() * 360;
            // Distances start at 320, well outside the ball of radius 150, so no spot lands on it.
            // Each spot is also turned by the angle of its own ray.
            var at = Shapes.Polar(1280, 190, 320 + random.NextSingle() * 1150, angle);
            using var spot = Shapes.Ellipse(at.X, at.Y, 15, 10).Turned(angle, at.X, at.Y);
            canvas.Fill(spot, SKColors.White.WithAlpha((byte)(40 + random.Next(90))));
        }
    }

    private static void Tiles(SKCanvas canvas)
    {
        SKColor[] colors = [new(0xFF1590C8), new(0xFFD63A9C), new(0xFF6A3CE0), new(0xFF12B49A)];
        var random = new Random(64);
        const int rows = 7;
        for (var row = 0; row < rows; row++)
        {
            var (top, bottom) = (Depth(row), Depth(row + 1));
            // At the horizon 13 columns reach 13 * 110 = 1430 to each side of the middle at 1280,
            // so even the narrowest row fills the width.
            for (var column = -13; column < 13; column++)
            {
                using var tile = Shapes.Polygon(4, Place(column, top), Place(column + 1, top), Place(column + 1, bottom), Place(column, bottom));
                var color = colors[random.Next(colors.Length)];
                canvas.Fill(tile, color.Mix(new(0xFF071432), 0.25f + random.NextSingle() * 0.5f));
                canvas.Stroke(tile, new(0xFF06102A), 6);
            }
        }

        // Maps rows to 0 at the horizon and 1 at the front edge. The power makes far rows thin:
        // the first takes about 2% of the floor, the last about 25%. Without the cast,
        // whole-number division would give 0 for all but the last.
        static float Depth(int row) => MathF.Pow(row / (float)rows, 1.9f);

        static SKPoint Place(int column, float depth) =>
            new(1280 + column * (110 + depth * 230), Scenery.Horizon + depth * (Scenery.Height - Scenery.Horizon));
    }

    private static void MirrorBall(SKCanvas canvas, float x, float y, float radius)
    {
        canvas.Haze(12, soft => soft.Spot(x, y, radius * 3, new(0xB09AF4FF)));
        using var wire = Shapes.Box(x - 4, -10, x + 4, y - radius + 6);
        canvas.Fill(wire, new(0xFFB0C8F0));
        using var ball = Shapes.Circle(x, y, radius);
        canvas.Save();
        // Facets are boxes, so the clip cuts off corners that would stick out of the round
        // outline.
        canvas.ClipPath(ball, antialias: true);
        canvas.Drop(ball, new(0xFFE0FBFF), new(0xFF6AA8E0), new(0xFF1C2C78));
        var random = new Random(65);
        for (var row = -7; row < 7; row++)
        {
            // Rows and columns are equal steps of angle on a sphere, seen from the front. Sines
            // turn them into positions, so a row next to the middle is about 33 high and one at
            // the top about 4. Reach narrows the rows towards the top and bottom.
            var (top, bottom) = (MathF.Sin(row * MathF.PI / 14), MathF.Sin((row + 1) * MathF.PI / 14));
            var reach = MathF.Cos((row + 0.5f) * MathF.PI / 14);
            for (var column = -8; column < 8; column++)
            {
                var (left, right) = (MathF.Sin(column * MathF.PI / 16) * reach, MathF.Sin((column + 1) * MathF.PI / 16) * reach);
                // Leaving out 1.5 on each side makes joints of 3, through which the shaded ball
                // shows.
                using var facet = Shapes.Box(x + left * radius + 1.5f, y + top * radius + 1.5f, x + right * radius - 1.5f, y + bottom * radius - 1.5f, 2);
                var light = random.NextSingle();
                // One draw sets both colour and strength: about 14% of facets are white, 26% pink
                // and the rest cyan, and alpha rises with the same value from 40 to below 240.
                canvas.Fill(facet, (light > 0.86f ? SKColors.White : light > 0.6f ? new SKColor(0xFFFF9AE0) : Palette.NeonCyan).WithAlpha((byte)(40 + light * 200)));
            }
        }
        canvas.Restore();
        canvas.Lining(ball, new(0xA00A1440), 22, 14);
        canvas.Sparkle(x - 62, y - 66, 60);
    }
}
