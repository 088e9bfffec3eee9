using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The battle arena: rings of light that lead into the deep, and full stands.</summary>
internal static class Arena
{
    public static void Draw(SKCanvas canvas)
    {
        canvas.Sky(new(0xFF1C0618), new(0xFF4C0C30), new(0xFF8E1E34));
        Stands(canvas);
        for (var i = 7; i >= 1; i--)
        {
            var reach = 170 + i * i * 24f;
            using var gate = Hexagon(reach);
            var color = i % 2 == 0 ? new SKColor(0xFFFF5A2E) : Palette.NeonAmber;
            canvas.Stroke(gate, new(0x90180414), 26 + i * 5);
            canvas.Tube(gate, color.Mix(new(0xFF6A1030), (7 - i) / 9f), 3 + i * 1.5f);
        }
        canvas.Floor(new(0xFF7E1A34), new(0xFF3A0A24), new(0xFF16040F));
        canvas.FloorLines(new(0x70FF6A3A), 8, 20);
        canvas.Haze(40, soft =>
        {
            soft.Spot(1280, 1000, 700, new(0x70FF7A3A));
            soft.Spot(240, 1060, 420, new(0x80FF3A3A));
            soft.Spot(2320, 1060, 420, new(0x80FF3A3A));
        });
        foreach (var (x, side) in ((float, float)[])[(250, 1), (2310, -1)])
            Banner(canvas, x, side);
        canvas.Beams(-10, Palette.NeonAmber, new(0xFFFF4A3A), Palette.NeonAmber, new(0xFFFF4A3A), Palette.NeonAmber, new(0xFFFF4A3A));
        canvas.Crowd(71, 1330, 1.15f, new(0xFF2A0818), new(0xC0FF8A4A));
        canvas.Bokeh(72, 36, 200, 1250, Palette.NeonAmber, new(0xFFFF5A3A));
        canvas.Settle(new(0xFF260818));
    }

    private static SKPath Hexagon(float reach) => Shapes.Polygon(reach * 0.05f,
        new(1280 - reach, 620), new(1280 - reach * 0.62f, 620 - reach * 0.58f), new(1280 + reach * 0.62f, 620 - reach * 0.58f),
        new(1280 + reach, 620), new(1280 + reach * 0.62f, 620 + reach * 0.58f), new(1280 - reach * 0.62f, 620 + reach * 0.58f));

    private static void Stands(SKCanvas canvas)
    {
        var random = new Random(73);
        SKColor[] colors = [Palette.NeonAmber, new(0xFFFF7A5A), SKColors.White, new(0xFFFF4A7A)];
        for (var row = 0; row < 13; row++)
        {
            using var step = Outline.Svg($"M-20 {330 + row * 52} Q1280 {520 + row * 34} 2580 {330 + row * 52}");
            canvas.Stroke(step, new(0x50200410), 16);
            using var measure = new SKPathMeasure(step);
            for (var at = random.Next(30); at < measure.Length; at += 24 + random.Next(40))
            {
                var seat = measure.GetPosition(at);
                using var light = Shapes.Circle(seat.X, seat.Y - 18, 3 + random.NextSingle() * 4);
                canvas.Fill(light, colors[random.Next(colors.Length)].WithAlpha((byte)(50 + random.Next(140))));
            }
        }
    }

    private static void Banner(SKCanvas canvas, float x, float side)
    {
        using var cloth = Outline.Svg("M-110 0 L110 0 L110 520 L0 440 L-110 520 Z").At(x, 300);
        canvas.SoftShadow(cloth, 10);
        canvas.Drop(cloth, new(0xFFFF7A3A), new(0xFFD42A3E), new(0xFF6E0C34));
        canvas.Lining(cloth, Palette.NeonAmber, 10, 0);
        using var bolt = Shapes.Bolt(x, 520, 110);
        canvas.Solid(side > 0 ? bolt : bolt.Placed(SKMatrix.CreateScale(-1, 1, x, 0)), Palette.Gold, 10);
    }
}
