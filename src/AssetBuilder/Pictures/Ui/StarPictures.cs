/*
 * Describes the stars, ribbons, title banner, rays and glows as picture sources, each a name, a
 * size and a callback that draws it. Lit and Empty draw in a square of 200 units, and Star scales
 * that square to the real size before it calls them, so one drawing serves large and small stars.
 * Rays and Ribbon each come as a pair: one method builds the source, the other paints it. Nothing
 * is painted while the list is built.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Stars of the results and of the score gauge, and the ribbons that carry titles.</summary>
internal static class StarPictures
{
    private const int SmallSize = 72, LargeSize = 200;

    private static readonly Tint master = Tint.Of(0xF5D0FF, 0xC05BFF, 0x7420E0, 0x36087A);

    /// <summary>
    /// The list is built anew at each read, and the drawing callbacks inside it run only when a
    /// source is drawn.
    /// </summary>
    public static IEnumerable<PictureSource> All =>
    [
        Lit("star_on", LargeSize, Palette.Gold),
        Empty("star_off", LargeSize),
        Lit("star_small_on", SmallSize, Palette.Gold),
        Empty("star_small_off", SmallSize),
        Lit("star_master_on", LargeSize, master),
        Lit("star_master_small_on", SmallSize, master),
        Lit("stage_star", SmallSize, Palette.Gold) with { Bundle = "img_stage" },
        Ribbon("ribbon_pink", ButtonPictures.Pink),
        Ribbon("ribbon_violet", ButtonPictures.Violet),
        Ribbon("ribbon_gold", ButtonPictures.Amber),
        new PictureSource("img_ui", "banner_title", 520, 136, canvas =>
        {
            // The corner radius of 60 ends 64 units from the picture's sides, within the borders
            // of 72 and 66, so stretching the middle does not bend the round corners.
            using var frame = Shapes.Box(4, 4, 516, 128, 60);
            canvas.SoftShadow(frame, 0);
            canvas.Drop(frame, new(0xFFFFF0B8), Palette.NeonAmber, new(0xFFD9661A));
            using var body = Shapes.Box(16, 15, 504, 117, 50);
            canvas.Drop(body, new(0xFF8B3BD8), new(0xFF5A23AE), new(0xFF3A1482));
            canvas.Lining(body, new SKColor(0xFF2A0C62), 4, 2);
            canvas.Lining(body, Palette.NeonPink.WithAlpha(110), 18, 9);
        }) { Border = new(72, 66, 72, 66) },
        // Most rays shine on violet, where amber light turns grey.
        Rays("rays", new(0xFFFF9AD8), new(0xD8FF4FB8)),
        Rays("rays_white", SKColors.White.WithAlpha(200), SKColors.White.WithAlpha(110)),
        new("img_ui", "glow", 256, 256, Spot) { IsLight = true },
        new("img_ui", "shade", 256, 256, Spot),
        new("img_ui", "sparkle", 96, 96, canvas => canvas.Sparkle(48, 48, 40)),
    ];

    private static void Spot(SKCanvas canvas) => canvas.Spot(128, 128, 128, SKColors.White, SKBlendMode.SrcOver);

    private static PictureSource Lit(string name, int size, Tint tint) => Star(name, size, canvas =>
    {
        // This star has the same middle and radii as the one in Empty, so that a star does not
        // shift or change its outline when it lights up.
        using var star = Shapes.Star(100, 106, 92, 50, 5, 14);
        canvas.Stroke(star, tint.Line, 14);
        canvas.Drop(star, tint.Light, tint.Base, tint.Dark);
        // The face shares the star's middle but is smaller, 66 against 92 at the points, which
        // leaves a rim of the first gradient visible around it.
        using var face = Shapes.Star(100, 106, 66, 36, 5, 10);
        canvas.Drop(face, tint.Light.Mix(SKColors.White, 0.5f), tint.Light.Mix(tint.Base, 0.5f), tint.Base);
        canvas.Lining(star, SKColors.White.WithAlpha(170), 4, 1);
        // The gloss is cut to the face, because the ellipse alone would spill over the notches
        // between the points.
        using var sheen = Shapes.Ellipse(84, 66, 46, 34).Within(face);
        canvas.Fill(sheen, SKColors.White.WithAlpha(110));
        canvas.Sparkle(140, 62, 15);
    });

    private static PictureSource Rays(string name, SKColor near, SKColor far) =>
        new("img_ui", name, 512, 512, canvas => Rays(canvas, near, far)) { IsLight = true };

    private static void Rays(SKCanvas canvas, SKColor near, SKColor far)
    {
        // The gradient is fully transparent at a radius of 250, before the rays end at 260 and
        // before the picture's edge at 256, so no ray shows a hard end.
        using var shader = SKShader.CreateRadialGradient(new(256, 256), 250, [near, far, far.WithAlpha(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        // Some screens are full of rays, and only soft edges stay smooth at any size.
        using var paint = Lighting.Soft(SKColors.White, 2.5f);
        paint.Shader = shader;
        for (var i = 0; i < 12; i++)
        {
            // Twelve rays at steps of 30 degrees close the circle. Each is about 13 degrees wide,
            // which leaves gaps of about 17.
            using var ray = Outline.Svg("M0 0 L-30 -260 L30 -260 Z").At(256, 256, 1, i * 30);
            canvas.DrawPath(ray, paint);
        }
    }

    private static PictureSource Empty(string name, int size) => Star(name, size, canvas =>
    {
        using var star = Shapes.Star(100, 106, 92, 50, 5, 14);
        // Small stars shrink to 72 / 200 = 0.36, so the line of 22 ends up about 8 pixels wide,
        // where 12 would leave about 4. They also get a lighter fill on a darker line.
        canvas.Stroke(star, size == SmallSize ? new(0xFF1A0C40) : new(0xFF8E6BE0), size == SmallSize ? 22 : 12);
        canvas.Drop(star, size == SmallSize ? [new(0xFF9C86D8), new(0xFF6248A8)] : [new(0xFF1E1050), new(0xFF3A2180)]);
        canvas.Save();
        canvas.ClipPath(star, antialias: true);
        canvas.InnerEdge(star, new(0xC0060218), 0, 10, 6);
        canvas.Restore();
    });

    private static PictureSource Star(string name, int size, Action<SKCanvas> draw) => new PictureSource("img_ui", name, size, size, canvas =>
    {
        // The scale must be set before the callback draws, since the callbacks count in units of
        // 200 whatever the size.
        canvas.Scale(size / 200f);
        draw(canvas);
    }).Finer(size == SmallSize ? 2 : 1.5f);

    /// <summary>A ribbon. When it is made taller, it only grows above its tails, whose slanting edges would break in two otherwise.</summary>
    private static PictureSource Ribbon(string name, Tint tint) =>
        new("img_ui", name, 480, 144, canvas => Ribbon(canvas, tint)) { Border = new(116, 26, 116, 114) };

    private static void Ribbon(SKCanvas canvas, Tint tint)
    {
        // Tails come first, then the folds, then the body, so that the body hides the inner ends
        // of the tails and the folds seem to lead behind it.
        using var left = Shapes.Polygon(6, new(4, 38), new(100, 38), new(100, 138), new(4, 138), new(36, 88));
        using var right = Shapes.Polygon(6, new(476, 38), new(380, 38), new(380, 138), new(476, 138), new(444, 88));
        foreach (var tail in (SKPath[])[left, right])
        {
            canvas.Drop(tail, tint.Dark, tint.Dark.Mix(tint.Line, 0.5f));
            canvas.Lining(tail, tint.Line, 3, 0);
        }
        using var folds = Outline.Svg("M60 114 L100 114 L100 138 Z M420 114 L380 114 L380 138 Z");
        canvas.Fill(folds, tint.Line);
        using var body = Shapes.Box(60, 6, 420, 116, 14);
        canvas.Drop(body, tint.Light.Mix(tint.Base, 0.5f), tint.Base, tint.Base, tint.Dark);
        canvas.Lining(body, tint.Line, 3, 0);
        using var stitches = Shapes.Box(66, 13, 414, 109, 9);
        canvas.Stroke(stitches, SKColors.White.WithAlpha(120), 2.5f);
    }
}
