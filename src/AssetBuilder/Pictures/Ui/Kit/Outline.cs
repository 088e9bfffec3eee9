using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Outlines put together from others.</summary>
public static class Outline
{
    /// <summary>The area that a round pen covers along a line in SVG notation.</summary>
    public static SKPath Pen(string line, float width) => Pen(Svg(line), width);

    public static SKPath Pen(SKPath line, float width, SKStrokeCap cap = SKStrokeCap.Round)
    {
        using var pen = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = cap,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using var covered = new SKPathBuilder();
        pen.GetFillPath(line, covered, 4f);
        return covered.Detach().Simplify();
    }

    public static SKPath Svg(string data) => Shapes.Svg(data, 0, 0, 1);

    /// <summary>Rounds every corner by growing the shape outwards.</summary>
    public static SKPath Grown(this SKPath shape, float by) => shape.Plus(Pen(shape, by * 2));

    /// <summary>The shape with all its holes filled.</summary>
    public static SKPath WithoutHoles(this SKPath shape) => shape.Simplify().ToSvgPathData()
        .Split('M', StringSplitOptions.RemoveEmptyEntries)
        .Select(static line => Svg("M" + line))
        .Aggregate(Plus);

    /// <summary>Letters with an edge round them. It fills holes and narrow gaps, where scraps of the background would show.</summary>
    /// <param name="letters">What the edge surrounds.</param>
    /// <param name="width">The width of the edge.</param>
    /// <param name="gap">Half the width of the widest gap that is filled, between edge and edge.</param>
    public static SKPath Edged(this SKPath letters, float width, float gap)
    {
        using var filled = letters.Grown(width + gap).WithoutHoles();
        return filled.Minus(Pen(filled, gap * 2));
    }

    public static SKPath Plus(this SKPath shape, SKPath other) => shape.Op(other, SKPathOp.Union);

    public static SKPath Minus(this SKPath shape, SKPath other) => shape.Op(other, SKPathOp.Difference);

    public static SKPath Within(this SKPath shape, SKPath other) => shape.Op(other, SKPathOp.Intersect);

    public static SKPath At(this SKPath shape, float x, float y, float scale = 1, float degrees = 0) => shape.Placed(
        SKMatrix.CreateTranslation(x, y)
            .PreConcat(SKMatrix.CreateRotationDegrees(degrees))
            .PreConcat(SKMatrix.CreateScale(scale, scale)));
}
