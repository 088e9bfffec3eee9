/*
 * Paints a rectangle once onto a bitmap, then answers rays from the stored pixels. The constructor
 * splits both edges into unit directions and lengths, and keeps the painting as linear colours
 * with alpha. Meets finds where a ray crosses the plane, turns that point into pixel coordinates
 * and lets Look blend the pixels there, whose alpha decides between a hit and a gap.
 */
using System.Numerics;
using SkiaSharp;

namespace GameLib.AssetBuilder.Places;

/// <summary>A flat painted piece of scenery; what is not painted is cut away.</summary>
public sealed class Card : Thing
{
    private readonly Vector3 corner, right, up, normal;
    private readonly float width, height, glow;
    private readonly Vector4[] paint;
    private readonly int columns, rows;

    /// <param name="corner">Its lower left.</param>
    /// <param name="right">Along its lower edge.</param>
    /// <param name="up">Along its left edge.</param>
    /// <param name="pixels">The size of the painting.</param>
    /// <param name="draw">Paints it.</param>
    /// <param name="glow">How much of its colours is its own light: 0 for paper, 1 and more for signs and screens.</param>
    public Card(Vector3 corner, Vector3 right, Vector3 up, (int Width, int Height) pixels, Action<SKCanvas> draw, float glow = 0)
        : base(new Matter(Vector3.One))
    {
        (this.corner, this.right, this.up, this.glow) = (corner, Vector3.Normalize(right), Vector3.Normalize(up), glow);
        (width, height) = (right.Length(), up.Length());
        // Both edges must have a length and stand at right angles, because Meets measures x and y
        // by separate dot products.
        normal = Vector3.Normalize(Vector3.Cross(right, up));
        (columns, rows) = pixels;
        using var bitmap = new SKBitmap(new SKImageInfo(columns, rows, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using (var canvas = new SKCanvas(bitmap)) draw(canvas);
        paint = Array.ConvertAll(bitmap.Pixels, static pixel => new Vector4(Lamp.Colour((uint)pixel & 0xFFFFFF), pixel.Alpha / 255f));
    }

    public override Box Bounds
    {
        get
        {
            var (a, b, c) = (corner + right * width, corner + up * height, corner + right * width + up * height);
            var thin = new Vector3(1e-3f);
            // The margin gives a card that lies along an axis a box with some thickness.
            return new(Vector3.Min(Vector3.Min(corner, a), Vector3.Min(b, c)) - thin, Vector3.Max(Vector3.Max(corner, a), Vector3.Max(b, c)) + thin);
        }
    }

    public override bool Meets(in Ray ray, ref Hit hit)
    {
        var against = Vector3.Dot(ray.Way, normal);
        if (MathF.Abs(against) < 1e-6f) return false;
        var distance = Vector3.Dot(corner - ray.From, normal) / against;
        // On entry, hit holds the nearest distance so far; it is only replaced by something
        // closer.
        if (distance < Near || distance >= hit.Distance) return false;
        var at = ray.At(distance) - corner;
        var (x, y) = (Vector3.Dot(at, right) / width, Vector3.Dot(at, up) / height);
        if (x is < 0 or >= 1 || y is < 0 or >= 1) return false;
        // Rows count downwards, so y is flipped. Pixel centres lie at halves: with 4 columns, x =
        // 0.5 gives 1.5, midway between columns 1 and 2.
        var colour = Look(x * columns - 0.5f, (1 - y) * rows - 0.5f);
        if (colour.W < 0.5f) return false;
        // The normal is turned towards the ray, so both sides can be seen. W now carries glow
        // instead of alpha.
        hit = new Hit(distance, against > 0 ? -normal : normal, this) { Paint = colour with { W = glow } };
        return true;
    }

    private Vector4 Look(float x, float y)
    {
        // Floor rounds -0.5 to -1, so the blending weight stays between 0 and 1 at the border,
        // where Pixel repeats the outermost pixels.
        var (left, top) = (MathF.Floor(x), MathF.Floor(y));
        var above = Vector4.Lerp(Pixel((int)left, (int)top), Pixel((int)left + 1, (int)top), x - left);
        return Vector4.Lerp(above, Vector4.Lerp(Pixel((int)left, (int)top + 1), Pixel((int)left + 1, (int)top + 1), x - left), y - top);
    }

    private Vector4 Pixel(int x, int y) => paint[Math.Clamp(y, 0, rows - 1) * columns + Math.Clamp(x, 0, columns - 1)];
}
