/*
 * Draws white particle pictures on square canvases, with shape and softness held in the alpha, so
 * that a tint can colour them. All pairs names with drawing actions through Particle. Solid shapes
 * go through Lit, round lights through DrawLight, and beam and streak through DrawBeam.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The pictures of particles: white, to be tinted.</summary>
public static class ParticlePictures
{
    public const string Bundle = "img_fx";
    /// <summary>
    /// The SVG outlines and several coordinates below are written for 128 and do not follow a
    /// change here.
    /// </summary>
    private const int Size = 128;
    private const float Middle = Size / 2f;

    public static IEnumerable<PictureSource> All { get; } =
    [
        Particle("soft", canvas => DrawLight(canvas, Middle, 0.5f)),
        Particle("glow", canvas => DrawLight(canvas, Middle, 0.16f)),
        Particle("spark", canvas =>
        {
            DrawLight(canvas, 34, 0.4f);
            using var spark = Shapes.Star(Middle, Middle, 62, 7, 4, 1);
            canvas.Lit(spark, 5);
        }),
        Particle("star", canvas => canvas.Lit(Shapes.Star(Middle, Middle + 2, 54, 27, rounding: 8), 8)),
        Particle("shard", canvas => canvas.Lit(Shapes.Polygon(3, new(40, 16), new(104, 58), new(54, 112)), 3)),
        Particle("ring", canvas =>
        {
            using var ring = Shapes.Circle(Middle, Middle, 48);
            canvas.Neon(ring, SKColors.White.WithAlpha(150), 9);
            canvas.Stroke(ring, SKColors.White, 6);
        }),
        Particle("beam", canvas => DrawBeam(canvas, tapered: false)),
        Particle("streak", canvas => DrawBeam(canvas, tapered: true)),
        Particle("smoke", DrawSmoke),
        Particle("note", canvas => canvas.Lit(Shapes.Note(60, 68, 50), 7)),
        Particle("heart", canvas => canvas.Lit(Shapes.Heart(Middle, Middle + 1, 50), 7)),
        Particle("petal", canvas => canvas.Lit(Outline.Svg("M64,8 C112,42 104,96 64,120 C24,96 16,42 64,8 Z"), 4)),
    ];

    private static PictureSource Particle(string name, Action<SKCanvas> draw) => new(Bundle, name, Size, Size, draw);

    /// <summary>
    /// The halo comes first, so the solid shape stays crisp on top of it.
    /// </summary>
    private static void Lit(this SKCanvas canvas, SKPath shape, float halo)
    {
        canvas.Glow(shape, SKColors.White.WithAlpha(110), halo);
        canvas.Fill(shape, SKColors.White);
    }

    /// <param name="canvas">The picture.</param>
    /// <param name="radius">Where the light ends.</param>
    /// <param name="half">The part of the radius at which half the light is left.</param>
    private static void DrawLight(SKCanvas canvas, float radius, float half)
    {
        // Alpha falls from 255 to 128 at half, 28 midway from there to the rim, and 0 at the rim.
        // For a radius of 64 and half 0.5 that is at 32, 48 and 64. Half must lie between 0 and 1
        // to keep the stops in order. Clamp carries the last, clear colour on outside the radius,
        // so painting the whole canvas leaves the corners empty.
        using var shader = SKShader.CreateRadialGradient(new(Middle, Middle), radius,
            [SKColors.White, SKColors.White.WithAlpha(128), SKColors.White.WithAlpha(28), SKColors.White.WithAlpha(0)],
            [0, half, (1 + half) / 2, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    /// <summary>Light along x: even from end to end, or a tail that grows towards its head on the right.</summary>
    private static void DrawBeam(SKCanvas canvas, bool tapered)
    {
        // Light across the beam: full at the middle line y = 64 and clear at the top and bottom
        // edges.
        using var across = SKShader.CreateLinearGradient(new(0, 0), new(0, Size),
            [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(70), SKColors.White, SKColors.White.WithAlpha(70), SKColors.White.WithAlpha(0)],
            [0, 0.32f, 0.5f, 0.68f, 1], SKShaderTileMode.Clamp);
        using var along = SKShader.CreateLinearGradient(new(0, 0), new(Size, 0),
            tapered ? [SKColors.White.WithAlpha(0), SKColors.White, SKColors.White.WithAlpha(0)] : [SKColors.White, SKColors.White, SKColors.White],
            [0, 0.86f, 1], SKShaderTileMode.Clamp);
        // DstIn keeps the first shader and multiplies it by the alpha of the second, so both
        // falloffs apply at once. Swapping the two would lose nothing in white but breaks as soon
        // as a colour is used.
        using var both = SKShader.CreateBlend(SKBlendMode.DstIn, across, along);
        using var paint = new SKPaint { IsAntialias = true, Shader = both };
        if (tapered)
        {
            // The outline narrows the streak to a point on the left, and the blur softens the edge
            // this cuts.
            using var tail = Outline.Svg("M0,64 Q90,36 112,20 Q128,64 112,108 Q90,92 0,64 Z");
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4);
            paint.MaskFilter = soft;
            canvas.DrawPath(tail, paint);
        }
        else
        {
            canvas.DrawPaint(paint);
        }
    }

    private static void DrawSmoke(SKCanvas canvas)
    {
        ReadOnlySpan<(float X, float Y, float Radius)> puffs = [(64, 66, 30), (42, 54, 19), (84, 50, 21), (46, 82, 18), (82, 82, 19), (62, 38, 16), (64, 62, 22)];
        using var paint = Lighting.Soft(SKColors.White.WithAlpha(120), 7);
        // The puffs are translucent and drawn one by one, so they add up where they overlap. The
        // last lies over the first and makes the middle densest.
        foreach (var (x, y, radius) in puffs) canvas.DrawCircle(x, y, radius, paint);
    }
}
