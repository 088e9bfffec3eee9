using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// How things are lit: one lamp above left, a rim of light on its side, shade on the other, a soft shadow below.
/// </summary>
public static class Lighting
{
    /// <summary>Over how many pixels a shadow fades out at the edge of the picture.</summary>
    private const float ShadowEnd = 12;

    /// <summary>A glossy solid: shadow, dark outline, rounded body, inner glow, gloss and rim light.</summary>
    public static void Candy(this SKCanvas canvas, SKPath shape, Tint tint, float outline = 8, float gloss = 1)
    {
        canvas.SoftShadow(shape, outline);
        canvas.Stroke(shape, tint.Line, outline);
        canvas.Body(shape, tint);
        canvas.Gloss(shape, gloss);
    }

    /// <summary>A matt solid for props: like <see cref="Candy"/> without the wet gloss.</summary>
    public static void Solid(this SKCanvas canvas, SKPath shape, Tint tint, float outline = 6, bool shadow = false)
    {
        if (shadow) canvas.SoftShadow(shape, outline);
        canvas.Stroke(shape, tint.Line, outline);
        canvas.Fade(shape, tint.Light, tint.Base, tint.Dark);
        canvas.Bevel(shape, 3);
    }

    /// <summary>Draws a soft shadow below a shape. Where the picture is too small for it, the shadow fades out before the edge.</summary>
    public static void SoftShadow(this SKCanvas canvas, SKPath shape, float spread = 6, byte strength = 120)
    {
        canvas.SaveLayer();
        canvas.Translate(2, 6);
        using var paint = Soft(new SKColor(6, 2, 28, strength), 4);
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.StrokeWidth = spread;
        canvas.DrawPath(shape, paint);
        var picture = canvas.DeviceClipBounds;
        canvas.ResetMatrix();
        canvas.KeepBetween(new(picture.Left, 0), new(picture.Right, 0));
        canvas.KeepBetween(new(0, picture.Top), new(0, picture.Bottom));
        canvas.Restore();
    }

    /// <summary>A coloured halo around a shape.</summary>
    public static void Glow(this SKCanvas canvas, SKPath shape, SKColor color, float radius)
    {
        using var paint = Soft(color, radius * 0.5f);
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.StrokeWidth = radius * 0.6f;
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Light along a line, like a neon tube.</summary>
    public static void Neon(this SKCanvas canvas, SKPath line, SKColor color, float width)
    {
        using var paint = Soft(color, width * 0.35f);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        canvas.DrawPath(line, paint);
    }

    /// <summary>The rounded inside of a coloured solid, without outline and gloss.</summary>
    public static void Body(this SKCanvas canvas, SKPath shape, Tint tint)
    {
        var box = shape.Bounds;
        canvas.Fade(shape, tint.Light.Mix(tint.Base, 0.45f), tint.Base, tint.Dark);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        var reach = Math.Min(box.Width, box.Height);
        canvas.InnerEdge(shape, tint.Line.WithAlpha(150), -reach * 0.035f, -reach * 0.06f, reach * 0.05f);
        canvas.InnerEdge(shape, tint.Light.WithAlpha(230), reach * 0.025f, reach * 0.035f, reach * 0.022f);
        using var glow = new SKPaint { IsAntialias = true };
        using var shader = SKShader.CreateRadialGradient(
            new(box.Left + box.Width * 0.6f, box.Top + box.Height * 0.72f), reach * 0.42f,
            [tint.Light.WithAlpha(170), tint.Light.WithAlpha(0)], null, SKShaderTileMode.Clamp);
        glow.Shader = shader;
        canvas.DrawPath(shape, glow);
        canvas.Restore();
    }

    /// <summary>The wet reflection of the lamp: a crescent along the lit edge and a spark beside it.</summary>
    public static void Gloss(this SKCanvas canvas, SKPath shape, float strength = 1)
    {
        var box = shape.Bounds;
        var reach = Math.Min(box.Width, box.Height);
        using var inside = shape.Placed(SKMatrix.CreateScale(0.85f, 0.85f, box.MidX, box.MidY));
        using var shade = inside.Moved(reach * 0.06f, reach * 0.1f);
        using var crescent = inside.Op(shade, SKPathOp.Difference);
        using var shader = SKShader.CreateLinearGradient(
            new(box.Left + reach * 0.1f, box.Top + reach * 0.1f), new(box.Left + box.Width * 0.72f, box.Top + box.Height * 0.72f),
            [SKColors.White.WithAlpha((byte)(245 * strength)), SKColors.White.WithAlpha((byte)(190 * strength)), SKColors.White.WithAlpha(0)],
            SKShaderTileMode.Clamp);
        using var paint = Soft(SKColors.White, reach * 0.006f);
        paint.Shader = shader;
        canvas.DrawPath(crescent, paint);
    }

    /// <summary>Light on the edges that face the lamp, shade on the others.</summary>
    public static void Bevel(this SKCanvas canvas, SKPath shape, float width, byte strength = 150)
    {
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.InnerEdge(shape, new SKColor(8, 2, 40, strength), -width, -width * 1.3f, width * 0.4f);
        canvas.InnerEdge(shape, SKColors.White.WithAlpha(strength), width * 0.7f, width, width * 0.3f);
        canvas.Restore();
    }

    /// <summary>Darkens or lights the inside of a clipped shape along one side.</summary>
    public static void InnerEdge(this SKCanvas canvas, SKPath shape, SKColor color, float x, float y, float softness)
    {
        using var moved = shape.Moved(x, y);
        using var builder = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        builder.AddRect(SKRect.Inflate(shape.Bounds, 40, 40));
        builder.AddPath(moved);
        using var outside = builder.Detach();
        using var paint = Soft(color, softness);
        canvas.DrawPath(outside, paint);
    }

    public static void Fill(this SKCanvas canvas, SKPath shape, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Fills with colours running from the lamp, above left, to the far corner.</summary>
    public static void Fade(this SKCanvas canvas, SKPath shape, params SKColor[] colors)
    {
        var box = shape.Bounds;
        using var shader = SKShader.CreateLinearGradient(
            new(box.Left + box.Width * 0.3f, box.Top), new(box.Left + box.Width * 0.7f, box.Bottom), colors, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(shape, paint);
    }

    public static void Stroke(this SKCanvas canvas, SKPath shape, SKColor color, float width)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = color,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Lets what has been drawn fade out towards two opposite edges.</summary>
    private static void KeepBetween(this SKCanvas canvas, SKPoint from, SKPoint to)
    {
        var end = ShadowEnd / SKPoint.Distance(from, to);
        SKColor[] kept = [SKColors.Transparent, SKColors.Black, SKColors.Black, SKColors.Transparent];
        using var shader = SKShader.CreateLinearGradient(from, to, kept, [0, end, 1 - end, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        canvas.DrawPaint(paint);
    }

    public static SKPaint Soft(SKColor color, float softness) => new()
    {
        IsAntialias = true,
        Color = color,
        MaskFilter = softness > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness) : null,
    };

    public static SKColor Mix(this SKColor from, SKColor to, float part) => new(
        Between(from.Red, to.Red, part), Between(from.Green, to.Green, part),
        Between(from.Blue, to.Blue, part), Between(from.Alpha, to.Alpha, part));

    private static byte Between(byte from, byte to, float part) => (byte)MathF.Round(from + (to - from) * part);
}
