/*
 * Adds a glow to a picture in place, whose pixels lie row by row. AddTo gathers the light above
 * the threshold at half the width and height, blurs a fresh copy of it for each ring and sums the
 * copies by their shares. Only then does it enlarge the sum through Between and add it to the
 * picture.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>The shine around bright things.</summary>
internal static class Bloom
{
    private const float Threshold = 0.85f;

    /// <summary>How far each ring of the glow reaches, as a share of the picture's height, and the share of the light that is spread that far.</summary>
    private static readonly (float Radius, float Share)[] rings = [(0.005f, 0.30f), (0.02f, 0.22f), (0.073f, 0.16f)];

    public static void AddTo(Vector3[] picture, int width, int height)
    {
        // The glow is so soft that a quarter of the pixels is enough.
        var (columns, rows) = (width / 2, height / 2);
        var bright = new Vector4[columns * rows];
        Parallel.For(0, rows, y =>
        {
            for (var x = 0; x < columns; x++)
            {
                // Each dot is the mean of four pixels, with the threshold taken off every channel
                // before, so one bright pixel still glows among dark ones.
                for (var corner = 0; corner < 4; corner++)
                    bright[y * columns + x] += new Vector4(Vector3.Max(picture[(y * 2 + corner / 2) * width + x * 2 + corner % 2] - new Vector3(Threshold), Vector3.Zero) / 4, 0);
            }
        });
        var shine = new Vector3[bright.Length];
        foreach (var (reach, share) in rings)
        {
            // With 540 rows the radii are 3, 11 and 39 dots; a radius of 0 leaves the light
            // unblurred.
            var radius = (int)MathF.Round(reach * rows);
            Vector4[] spread = [.. bright];
            // One pass gives a hard-edged square; the second makes it fade outwards.
            for (var i = 0; i < 2; i++) Spread(spread, columns, rows, radius);
            for (var i = 0; i < shine.Length; i++) shine[i] += spread[i].AsVector3() * share;
        }
        Parallel.For(0, height, y =>
        {
            // The middle of pixel x lies at (x - 0.5) / 2 among the dots: pixel 3 is at 1.25, a
            // quarter of the way from dot 1 to dot 2.
            for (var x = 0; x < width; x++) picture[y * width + x] += Between(shine, columns, rows, (x - 0.5f) / 2, (y - 0.5f) / 2);
        });
    }

    private static Vector3 Between(Vector3[] dots, int columns, int rows, float x, float y)
    {
        // Stopping at the last dot but one keeps the right and lower neighbours in the array; it
        // needs at least two columns and two rows.
        var (left, top) = ((int)Math.Clamp(x, 0, columns - 2), (int)Math.Clamp(y, 0, rows - 2));
        var (across, down) = (Math.Clamp(x - left, 0, 1), Math.Clamp(y - top, 0, 1));
        var at = top * columns + left;
        return Vector3.Lerp(Vector3.Lerp(dots[at], dots[at + 1], across), Vector3.Lerp(dots[at + columns], dots[at + columns + 1], across), down);
    }

    /// <summary>Blurs along the rows, then along the columns.</summary>
    public static void Spread(Vector4[] dots, int width, int height, int radius)
    {
        Slide(height, width, width, 1);
        Slide(width, 1, height, width);

        // Lines share no dots, so they can run in parallel, but the columns must wait for the
        // finished rows. The copy in line keeps the values that are overwritten in dots but must
        // still leave the sum.
        void Slide(int lines, int apart, int count, int step) => Parallel.For(0, lines, () => new Vector4[count], (number, _, line) =>
        {
            var start = number * apart;
            for (var i = 0; i < count; i++) line[i] = dots[start + i * step];
            var sum = Vector4.Zero;
            // Starting at -radius fills the sum before the first dot is written. Dots beyond the
            // ends count as black, since the divisor stays the same, so light fades at the border.
            for (var i = -radius; i < count; i++)
            {
                if (i + radius < count) sum += line[i + radius];
                if (i < 0) continue;
                dots[start + i * step] = sum / (2 * radius + 1);
                if (i - radius >= 0) sum -= line[i - radius];
            }
            return line;
        }, static _ => { });
    }
}
