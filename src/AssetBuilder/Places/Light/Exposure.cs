using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>
/// Renders the light of a picture. At first each pixel takes one of the samples that are needed to see all of the light, and its neighbours
/// take the others. Pixels that show the same surface share their samples. At edges each pixel takes all samples by itself.
/// </summary>
internal sealed class Exposure
{
    /// <summary>The side of a square in which each pixel takes a different one of all <see cref="Painter.Looks"/>.</summary>
    private const int Side = 4;

    /// <summary>The side of a square in which each pixel takes a different one of all <see cref="Painter.Smears"/>.</summary>
    private const int SmearSide = 9;

    /// <summary>How many rows are rendered at a time, because the samples need much memory.</summary>
    private const int Band = 256;

    /// <summary>How many rows above and below a band are rendered with it, because its pixels share their samples.</summary>
    private const int Around = SmearSide + 1;

    /// <summary>
    /// How the columns of samples are shuffled in each row of a square, so that each of its pixels takes a different sample. In the order
    /// 0, 1, 2, 3, by which the rows of samples are shuffled, the square would only use four.
    /// </summary>
    private static readonly int[] widths = [0, 2, 3, 1];

    private readonly Painter painter;
    private readonly Func<float, float, Ray> through;
    private readonly int width, top, end;
    private readonly Glance[] first;
    private readonly Vector4[] mirrored;

    private Exposure(Painter painter, int width, int top, int end, Func<float, float, Ray> through)
    {
        (this.painter, this.through, this.width, this.top, this.end) = (painter, through, width, top, end);
        first = new Glance[width * (end - top)];
        Parallel.For(top, end, y =>
        {
            for (var x = 0; x < width; x++) first[At(x, y)] = Look(x, y, NumberOf(x, y), x % SmearSide + y % SmearSide * SmearSide);
        });
        // The reflections are blurred twice, or they would have edges.
        mirrored = Array.ConvertAll(first, static glance => glance.Gloss > 0 ? new Vector4(glance.Mirrored, 1) : default);
        for (var i = 0; i < 2; i++) Bloom.Spread(mirrored, width, end - top, SmearSide / 2);
        Parallel.For(0, first.Length, i => first[i] = Whole(first[i], i));
    }

    /// <summary>Renders the light of each pixel, and how much of the pixel is covered.</summary>
    /// <param name="painter">Tells what is seen along a ray.</param>
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="through">The ray through a point of the picture.</param>
    /// <param name="pool">Makes the floor brighter where somebody stands.</param>
    public static (Vector3[] Light, byte[] Cover) Take(Painter painter, int width, int height, Func<float, float, Ray> through, LightPool? pool = null)
    {
        var (light, cover) = (new Vector3[width * height], new byte[width * height]);
        for (var top = 0; top < height; top += Band)
        {
            var end = Math.Min(top + Band, height);
            var exposure = new Exposure(painter, width, Math.Max(top - Around, 0), Math.Min(end + Around, height), through);
            Parallel.For(top, end, y =>
            {
                for (var x = 0; x < width; x++)
                {
                    var seen = exposure.Shared(x, y) ?? exposure.Alone(x, y);
                    var at = y * width + x;
                    cover[at] = (byte)(seen.W * 255 + 0.5f);
                    if (seen.W > 0) light[at] = Bright(seen.AsVector3() / seen.W);
                    if (pool != null) light[at] *= pool.At(through(x, y));
                }
            });
        }
        Bloom.AddTo(light, width, height);
        return (light, cover);
    }

    /// <summary>
    /// The number of the sample that a pixel takes. The samples of a row lie at all heights within their pixels, and those of a column at
    /// all widths, or thin lines would fall between them.
    /// </summary>
    private static int NumberOf(int x, int y) => (x ^ widths[y % Side]) % Side + (x ^ y) % Side * Side;

    private int At(int x, int y) => (y - top) * width + x;

    /// <summary>Makes bright light count for less when samples are added up, or the edges of neon would look like steps.</summary>
    private static Vector4 Weigh(Vector4 light)
    {
        var shown = Vector4.Min(light, new(Film.Brightest, 1));
        return shown / new Vector4(new Vector3(1 + MathF.Max(shown.X, MathF.Max(shown.Y, shown.Z))), 1);
    }

    private static Vector3 Bright(Vector3 weighed) => weighed / (1.0001f - MathF.Max(weighed.X, MathF.Max(weighed.Y, weighed.Z)));

    private Glance Look(int x, int y, int number, int? smear = null)
    {
        var (column, row) = (number % Side, number / Side);
        // Neighbouring samples get very different numbers, so that each part of a pixel asks for light from all sides.
        return painter.Look(through(x + (column + 0.5f) / Side, y + (row + 0.5f) / Side), number * 5 % Painter.Looks, smear);
    }

    /// <summary>A sample together with what is mirrored there.</summary>
    private Glance Whole(in Glance glance, int at)
    {
        var light = glance.Light;
        if (glance.Gloss > 0) light += new Vector4(mirrored[at].AsVector3() * (glance.Gloss / MathF.Max(mirrored[at].W, 1e-3f)), 0);
        return glance with { Light = Weigh(light) };
    }

    /// <summary>The average of the samples around a pixel; null if they show different surfaces.</summary>
    private Vector4? Shared(int x, int y)
    {
        var (left, above, sum) = (Math.Clamp(x - 1, 0, width - Side), Math.Clamp(y - 1, top, end - Side), Vector4.Zero);
        for (var row = above; row < above + Side; row++)
        {
            foreach (var glance in first.AsSpan(At(left, row), Side))
            {
                if (glance.Surface != first[At(x, y)].Surface) return null;
                sum += glance.Light;
            }
        }
        return sum / Painter.Looks;
    }

    private Vector4 Alone(int x, int y)
    {
        var sum = first[At(x, y)].Light;
        for (var i = 0; i < Painter.Looks; i++)
        {
            if (i != NumberOf(x, y))
                sum += Whole(Look(x, y, i), At(x, y)).Light;
        }
        return sum / Painter.Looks;
    }
}
