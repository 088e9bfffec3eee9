using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Paints like an animation cel: a coloured line, a flat tone, one hard shade, and the stage's light along the rim.</summary>
internal readonly record struct Cel(SKCanvas Canvas, SKColor Rim)
{
    private const float Line = 8.5f;

    public static SKColor Ink(Tint tint) => tint.Line.Mix(Palette.Night, 0.45f);

    /// <param name="shade">How far the shade reaches in from the right; from the left if negative.</param>
    public void Part(SKPath shape, Tint tint, float shade = 9)
    {
        Canvas.Stroke(shape, Ink(tint), Line);
        Tone(shape, tint, shade);
    }

    /// <summary>A part of a limb, without a line at its joint, so that it grows out of the part before it.</summary>
    /// <param name="joint">How far down the line begins.</param>
    public void Limb(SKPath shape, Tint tint, float joint = 4, float shade = -9)
    {
        var ink = Ink(tint);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = Line, StrokeJoin = SKStrokeJoin.Round };
        using var shader = SKShader.CreateLinearGradient(new(0, joint - 4), new(0, joint + 4), [ink.WithAlpha(0), ink], SKShaderTileMode.Clamp);
        paint.Shader = shader;
        Canvas.DrawPath(shape, paint);

        Canvas.Fill(shape, Flat(tint));
        using var mask = new SKPaint { BlendMode = SKBlendMode.DstIn };
        using var fade = SKShader.CreateLinearGradient(new(0, joint - 4), new(0, joint + 20), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        mask.Shader = fade;
        Canvas.SaveLayer();
        Edges(shape, tint, shade);
        Canvas.DrawRect(SKRect.Inflate(shape.Bounds, 2, 2), mask);
        Canvas.Restore();
    }

    /// <summary>The tone in which a limb and what it hangs from meet.</summary>
    public static SKColor Flat(Tint tint) => tint.Light.Mix(tint.Base, 0.8f);

    private void Tone(SKPath shape, Tint tint, float shade)
    {
        Canvas.Fade(shape, Flat(tint), Flat(tint), tint.Base.Mix(tint.Dark, 0.12f));
        Edges(shape, tint, shade);
    }

    private void Edges(SKPath shape, Tint tint, float shade)
    {
        Canvas.Save();
        Canvas.ClipPath(shape, antialias: true);
        Canvas.InnerEdge(shape, tint.Dark.WithAlpha(185), -shade, -MathF.Abs(shade) * 0.25f, 0.5f);
        Canvas.InnerEdge(shape, Rim.WithAlpha(215), MathF.CopySign(MathF.Min(3, MathF.Abs(shade) * 0.36f), shade), 0.5f, 0.9f);
        Canvas.Restore();
    }

    /// <summary>Something flat upon a shape, cut off at its edge.</summary>
    public void Inlay(SKPath shape, SKPath within, SKColor color)
    {
        using var inside = shape.Within(within);
        Canvas.Fill(inside, color);
    }

    public void Mark(string line, SKColor color, float width)
    {
        using var pen = Outline.Pen(line, width);
        Canvas.Fill(pen, color);
    }

    /// <summary>A line that is thin at both ends and swells between them.</summary>
    public void Swell(SKPoint from, SKPoint bend, SKPoint to, SKColor color, float width)
    {
        var way = to - from;
        var length = MathF.Max(way.Length, 0.01f);
        var across = new SKPoint(-way.Y / length * width, way.X / length * width);
        using var path = new SKPathBuilder();
        path.MoveTo(from);
        path.QuadTo(bend + across, to);
        path.QuadTo(bend - across, from);
        path.Close();
        using var shape = path.Detach();
        Canvas.Fill(shape, color);
    }
}
