using System.Numerics;

namespace GameLib.Engine;

/// <summary>How far each pixel is covered, and where the bitmap lies: right and down from the pen.</summary>
internal readonly record struct GlyphBitmap(byte[] Coverage, int Width, int Height, int Left, int Top)
{
    /// <summary>Four bytes for each pixel of a picture, premultiplied; null for a letter, which has the colour of its text.</summary>
    public byte[]? Colours { get; init; }

    /// <summary>The shape grown by a radius, for outlines. The margin must have room for it.</summary>
    public GlyphBitmap Grow(float radius)
    {
        if (Coverage == null) return this;
        var reach = (int)MathF.Ceiling(radius);
        var grown = new byte[Coverage.Length];
        for (var dy = -reach; dy <= reach; dy++)
        {
            for (var dx = -reach; dx <= reach; dx++)
            {
                // Pixels at the edge of the circle count in part, which keeps the outline smooth.
                var share = Math.Clamp(radius + 1 - MathF.Sqrt(dx * dx + dy * dy), 0, 1);
                if (share > 0) Spread(grown, dx, dy, (int)(share * 256));
            }
        }
        return this with { Coverage = grown, Colours = null };
    }

    /// <summary>The same shape at a part of its size.</summary>
    public GlyphBitmap Shrink(int by)
    {
        if (Coverage == null) return this;
        var (left, top) = (FloorDivide(Left, by), FloorDivide(Top, by));
        var (width, height) = (FloorDivide(Left + Width - 1, by) - left + 1, FloorDivide(Top + Height - 1, by) - top + 1);
        var sums = new int[width * height];
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
                sums[(FloorDivide(Top + y, by) - top) * width + FloorDivide(Left + x, by) - left] += Coverage[y * Width + x];
        }
        return new GlyphBitmap(Array.ConvertAll(sums, sum => (byte)(sum / (by * by))), width, height, left, top);
    }

    private static int FloorDivide(int value, int by) => (value - (value % by + by) % by) / by;

    /// <summary>Takes the larger value of each pixel, many at a time. Returns how many it has done; the last few are left to the caller.</summary>
    private static int TakeLarger(ReadOnlySpan<byte> source, Span<byte> target)
    {
        var x = 0;
        for (; x + Vector<byte>.Count <= source.Length; x += Vector<byte>.Count)
            Vector.Max(new Vector<byte>(source[x..]), new Vector<byte>(target[x..])).CopyTo(target[x..]);
        return x;
    }

    private void Spread(byte[] grown, int dx, int dy, int share)
    {
        var (firstX, lastX) = (Math.Max(0, -dx), Math.Min(Width, Width - dx));
        for (var y = Math.Max(0, -dy); y < Math.Min(Height, Height - dy); y++)
        {
            var source = Coverage.AsSpan(y * Width + firstX, lastX - firstX);
            var target = grown.AsSpan((y + dy) * Width + firstX + dx, source.Length);
            var first = share == 256 ? TakeLarger(source, target) : 0;
            for (var x = first; x < source.Length; x++)
            {
                var covered = (byte)(source[x] * share >> 8);
                if (covered > target[x]) target[x] = covered;
            }
        }
    }
}
