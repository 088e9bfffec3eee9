using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Photographs of whole dancers in a moment of a dance, for loading screens, leaflets and screens that are still empty.</summary>
internal static class Posters
{
    public const int Width = 640, Height = 960;

    private static readonly (string Dance, float Beat, int[] Outfit, SKColor Left, SKColor Right)[] dancers =
    [
        ("win_2", 1, [20300301, 20410040, 20500301], Palette.NeonPink, Palette.NeonCyan),
        ("win_1", 2, [10200060, 10300301, 10400301, 10500301], Palette.NeonCyan, Palette.NeonPink),
        ("leap", 1.5f, [20200204, 20300203, 20400202, 20500201], new(0xFFB46BFF), Palette.NeonAmber),
        ("stage_groove", 1, [10200204, 10300202, 10400201, 30600411], Palette.NeonAmber, new(0xFFB46BFF)),
    ];

    private static readonly Lazy<SKBitmap>[] photos = [.. dancers.Select(static dancer => new Lazy<SKBitmap>(() => Photograph(dancer.Dance, dancer.Beat, dancer.Outfit)))];

    /// <summary>A dancer who points at something on the right, seen from a side from which the tips of her hair are behind her.</summary>
    private static readonly Lazy<SKBitmap> pointing = new(static () => Photograph("style_pose_01", 3, dancers[0].Outfit, -8));

    public static int Count => dancers.Length;

    /// <summary>A dancer in a glow of stage light, standing at the foot of the picture.</summary>
    /// <param name="canvas">As large as a poster.</param>
    /// <param name="number">From 1.</param>
    public static void Draw(SKCanvas canvas, int number)
    {
        var (_, _, _, leftLight, rightLight) = dancers[number - 1];
        using var left = SKImageFilter.CreateDropShadow(-5, 0, 9, 9, leftLight.WithAlpha(210));
        using var both = SKImageFilter.CreateDropShadow(5, 0, 9, 9, rightLight.WithAlpha(210), left);
        using var glow = new SKPaint { ImageFilter = both };
        canvas.SaveLayer(glow);
        canvas.DrawBitmap(photos[number - 1].Value, 0, 0, new SKSamplingOptions());
        canvas.Restore();
    }

    public static void DrawPointing(SKCanvas canvas, SKRect place) => canvas.DrawBitmap(pointing.Value, place, new SKSamplingOptions(SKCubicResampler.Mitchell));

    private static SKBitmap Photograph(string dance, float beat, int[] outfit, float turn = 8)
    {
        var root = ContentBuild.FindRoot();
        var pose = Posing.Moment(Path.Combine(root, "assets", "dances"), dance, beat);
        var dresser = new Dresser(root);
        var shots = dresser.Dress(dresser.Complete(outfit), pose);
        var bones = Posing.Bones(pose);
        // As large as fits between the margins that the glow needs.
        const float margin = 0.04f;
        var square = Studio.Frame(shots, new Camera(default, 1, turn), bones, 0);
        var (low, high) = Studio.Measure(shots, square, bones);
        var size = high - low;
        return Studio.Photograph(shots, square with { Height = MathF.Max(size.Y, size.X * Height / Width) * (1 + 2 * margin) }, Width, Height, bones);
    }
}
