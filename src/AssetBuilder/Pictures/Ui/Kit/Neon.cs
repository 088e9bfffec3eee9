using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Light in the air, and the surfaces of panels and buttons that it falls on.</summary>
public static class Neon
{
    private const float LargestPanel = 640;

    /// <summary>Fills a shape with colours that run straight from top to bottom, so that a stretched panel stays even.</summary>
    public static void Drop(this SKCanvas canvas, SKPath shape, params SKColor[] colors)
    {
        var box = shape.Bounds;
        canvas.Run(shape, new(0, box.Top), new(0, box.Bottom), colors);
    }

    public static void Run(this SKCanvas canvas, SKPath shape, SKPoint from, SKPoint to, params SKColor[] colors)
    {
        using var shader = SKShader.CreateLinearGradient(from, to, colors, SKShaderTileMode.Clamp);
        // Dithering hides steps between colours, which only show on surfaces as large as skies. Smaller pictures may be stretched, and the dots of
        // the dithering with them.
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, IsDither = shape.Bounds.Width > LargestPanel };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Light or shade along the whole inside of an edge.</summary>
    public static void Lining(this SKCanvas canvas, SKPath shape, SKColor color, float width, float softness)
    {
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        using var paint = Lighting.Soft(color, softness);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width * 2;
        canvas.DrawPath(shape, paint);
        canvas.Restore();
    }

    /// <summary>A round spot of light that fades out towards its rim.</summary>
    public static void Spot(this SKCanvas canvas, float x, float y, float radius, SKColor color, SKBlendMode mode = SKBlendMode.Plus)
    {
        using var shader = SKShader.CreateRadialGradient(
            new(x, y), radius,
            [color, color.WithAlpha((byte)(color.Alpha * 0.36f)), color.WithAlpha(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode, IsDither = true };
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>A glass tube filled with light.</summary>
    public static void Tube(this SKCanvas canvas, SKPath line, SKColor color, float width)
    {
        using var tube = Outline.Pen(line, width);
        canvas.Halo(tube, color.WithAlpha(130), width * 1.3f);
        canvas.Halo(tube, color.WithAlpha(200), width * 0.5f);
        canvas.Fill(tube, color);
        using var core = Outline.Pen(line, width * 0.42f);
        canvas.Fill(core, SKColors.White.WithAlpha(235));
    }

    /// <summary>Light in the form of a shape, blurred at its edges. The shape may have holes.</summary>
    public static void Halo(this SKCanvas canvas, SKPath shape, SKColor color, float softness)
    {
        using var paint = Lighting.Soft(color, softness);
        canvas.DrawPath(shape, paint);
    }

    /// <summary>A four-pointed glint.</summary>
    public static void Sparkle(this SKCanvas canvas, float x, float y, float size)
    {
        using var glint = Shapes.Svg("M0,-1 C0.08,-0.24 0.24,-0.08 1,0 C0.24,0.08 0.08,0.24 0,1 C-0.08,0.24 -0.24,0.08 -1,0 C-0.24,-0.08 -0.08,-0.24 0,-1 Z", x, y, size);
        canvas.Glow(glint, SKColors.White.WithAlpha(120), size * 0.4f);
        canvas.Fill(glint, SKColors.White);
    }
}
