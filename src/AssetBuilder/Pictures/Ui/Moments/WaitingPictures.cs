using SkiaSharp;
using Posters = GameLib.AssetBuilder.Avatars.Posters;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>A dancer in a spotlight who points at a neon sign: the picture of places where nothing has arrived yet.</summary>
internal static class WaitingPictures
{
    private const int Width = 720, Height = 440;

    /// <summary>The middle of the neon ring, where the interface puts the place's own sign.</summary>
    private const float SignX = 492, SignY = 190;

    /// <summary>The radius of the neon ring.</summary>
    private const float SignRadius = 104;

    public static IEnumerable<PictureSource> All =>
    [
        new("img_ui", "picture_waiting", Width, Height, canvas =>
        {
            Floor(canvas);
            Ring(canvas);
            Posters.DrawPointing(canvas, SKRect.Create(206 - 137, 410 - 411, 274, 411));
            foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(372, 64, 17), (628, 92, 21), (606, 296, 14), (66, 150, 15)]) canvas.Sparkle(x, y, size);
        }),
    ];

    private static void Floor(SKCanvas canvas)
    {
        using var floor = Shapes.Ellipse(Width / 2f, 384, 330, 32);
        canvas.Halo(floor, Palette.NeonPink.WithAlpha(150), 9);
        canvas.Drop(floor, new(0xFF7A3BE0), new(0xFF3D2190));
        canvas.Lining(floor, Palette.NeonCyan.WithAlpha(200), 5, 1);
        using var beam = Shapes.Polygon(6, new(170, 0), new(242, 0), new(330, 392), new(82, 392));
        canvas.Drop(beam, SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(58));
        using var pool = Shapes.Ellipse(206, 392, 124, 14);
        canvas.Fill(pool, SKColors.White.WithAlpha(66));
    }

    private static void Ring(SKCanvas canvas)
    {
        using var post = Shapes.Box(SignX - 7, SignY + SignRadius - 4, SignX + 7, 392, 5);
        canvas.Solid(post, Palette.Steel, 4);
        using var plate = Shapes.Circle(SignX, SignY, SignRadius);
        canvas.Drop(plate, new(0xFF4A2AA8), new(0xFF27125E));
        canvas.Tube(plate, Palette.NeonPink, 9);
    }
}
