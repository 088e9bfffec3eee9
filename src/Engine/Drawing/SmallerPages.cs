using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>Halves a page again and again, so that pictures don't flicker when they are shown small.</summary>
internal static class SmallerPages
{
    private const uint evenBytes = 0x00FF00FF, rounding = 0x00020002;

    /// <summary>Each level down to a single pixel, the largest first; the page itself is not among them.</summary>
    public static uint[][] Of(int width, int height, byte[] pixels)
    {
        var levels = new uint[int.Log2(Math.Max(width, height))][];
        var from = MemoryMarshal.Cast<byte, uint>(pixels);
        for (var level = 0; level < levels.Length; level++)
        {
            var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            var half = new uint[halfWidth * halfHeight];
            for (var y = 0; y < halfHeight; y++)
            {
                var upper = from.Slice(Math.Min(2 * y, height - 1) * width, width);
                var lower = from.Slice(Math.Min(2 * y + 1, height - 1) * width, width);
                for (var x = 0; x < halfWidth; x++)
                {
                    var (left, right) = (Math.Min(2 * x, width - 1), Math.Min(2 * x + 1, width - 1));
                    half[y * halfWidth + x] = Average(upper[left], upper[right], lower[left], lower[right]);
                }
            }
            from = levels[level] = half;
            (width, height) = (halfWidth, halfHeight);
        }
        return levels;
    }

    /// <summary>Two of the four bytes at a time.</summary>
    private static uint Average(uint a, uint b, uint c, uint d)
    {
        var even = (a & evenBytes) + (b & evenBytes) + (c & evenBytes) + (d & evenBytes) + rounding;
        var odd = (a >> 8 & evenBytes) + (b >> 8 & evenBytes) + (c >> 8 & evenBytes) + (d >> 8 & evenBytes) + rounding;
        return (even >> 2 & evenBytes) | (odd >> 2 & evenBytes) << 8;
    }
}
