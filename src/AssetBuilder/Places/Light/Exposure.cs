using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>
/// Takes the light of a picture. At first each dot takes one of the looks that it needs to see all of the light, and its neighbours take the others.
/// Those who see the same surface share what they have seen. At edges each dot takes all looks by itself.
/// </summary>
internal sealed class Exposure
{
    /// <summary>Dots in a square of this side take different looks.</summary>
    private const int Side = 4;

    /// <summary>And in one of this side, different directions of what is mirrored.</summary>
    private const int SmearSide = 9;

    /// <summary>What the dots know fills much memory, so that only a few rows are taken at a time, with those around that have a part in them.</summary>
    private const int Band = 256, Around = SmearSide + 1;

    /// <summary>How each row of the square shuffles the widths, so that each dot takes a look of its own. In plain order, like the heights, they would leave only four looks.</summary>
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
        // Twice, or the smeared things would have edges.
        mirrored = Array.ConvertAll(first, static glance => glance.Gloss > 0 ? new Vector4(glance.Mirrored, 1) : default);
        for (var i = 0; i < 2; i++) Bloom.Spread(mirrored, width, end - top, SmearSide / 2);
        Parallel.For(0, first.Length, i => first[i] = Whole(first[i], i));
    }

    /// <summary>The light of each dot, and how much of the dot is covered.</summary>
    /// <param name="painter">Tells what is seen.</param>
    /// <param name="width">In dots.</param>
    /// <param name="height">In dots.</param>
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

    /// <summary>Dots in a row look through all heights, and those in a column through all widths, or thin lines would fall between them.</summary>
    private static int NumberOf(int x, int y) => (x ^ widths[y % Side]) % Side + (x ^ y) % Side * Side;

    private int At(int x, int y) => (y - top) * width + x;

    /// <summary>Bright light counts for less while looks are added up, or the edges of neon would look like steps.</summary>
    private static Vector4 Weigh(Vector4 light)
    {
        var shown = Vector4.Min(light, new(Film.Brightest, 1));
        return shown / new Vector4(new Vector3(1 + MathF.Max(shown.X, MathF.Max(shown.Y, shown.Z))), 1);
    }

    private static Vector3 Bright(Vector3 weighed) => weighed / (1.0001f - MathF.Max(weighed.X, MathF.Max(weighed.Y, weighed.Z)));

    private Glance Look(int x, int y, int number, int? smear = null)
    {
        var (column, row) = (number % Side, number / Side);
        // Looks through one part of a dot ask for light from all sides.
        return painter.Look(through(x + (column + 0.5f) / Side, y + (row + 0.5f) / Side), number * 5 % Painter.Looks, smear);
    }

    /// <summary>With what is mirrored there.</summary>
    private Glance Whole(in Glance glance, int at)
    {
        var light = glance.Light;
        if (glance.Gloss > 0) light += new Vector4(mirrored[at].AsVector3() * (glance.Gloss / MathF.Max(mirrored[at].W, 1e-3f)), 0);
        return glance with { Light = Weigh(light) };
    }

    /// <summary>What the dots around one have seen together; null if they see different things.</summary>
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
