using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>Takes the light of a picture.</summary>
internal static class Exposure
{
    private const int Samples = 4;

    /// <summary>The light of each dot, and how much of the dot is covered.</summary>
    /// <param name="painter">Tells what is seen.</param>
    /// <param name="width">In dots.</param>
    /// <param name="height">In dots.</param>
    /// <param name="through">The ray through a point of the picture; null where the picture stays empty.</param>
    /// <param name="pool">Makes the floor brighter where somebody stands.</param>
    public static (Vector3[] Light, byte[] Cover) Take(Painter painter, int width, int height, Func<float, float, Ray?> through, LightPool? pool = null)
    {
        var (light, cover) = (new Vector3[width * height], new byte[width * height]);
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var (sum, met) = (Vector3.Zero, 0);
                for (var i = 0; i < Samples; i++)
                {
                    if (through(x + (i * 0.5f + 0.25f) % 1, y + (i + 0.5f) / Samples) is not { } ray) continue;
                    // Neighbours ask other parts of the lamps.
                    sum += Vector3.Min(painter.Look(ray, i + Samples * (x % 2 + y % 2 * 2)), Film.Brightest);
                    met++;
                }
                var at = y * width + x;
                light[at] = sum / Math.Max(1, met);
                cover[at] = (byte)(met * 255 / Samples);
                if (pool != null && through(x, y) is { } middle) light[at] *= pool.At(middle.From, middle.Way);
            }
        });
        Bloom.AddTo(light, width, height);
        return (light, cover);
    }
}
