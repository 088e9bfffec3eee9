using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>
/// The pixels of a page, followed by those of the page at half its size, at a quarter, and so on, so that pictures don't flicker when they
/// are shown small. They lie outside the managed memory: large arrays that come and go leave gaps there, and the whole program stops while
/// the garbage collector closes them.
/// </summary>
internal sealed unsafe class PagePixels : IDisposable
{
    /// <summary>
    /// The size in bytes from which the C library gives a block of memory room of its own, and returns it to the system once it is freed. A
    /// lower limit would cost too much for pictures that come and go all the time.
    /// </summary>
    public const int LargeBlock = 4 << 20;

    private const uint EvenBytes = 0x00FF00FF, Rounding = 0x00020002;

    /// <summary>
    /// Pages with fewer bytes than this take only the memory that they need. Larger ones take at least a <see cref="LargeBlock"/>, which is
    /// given back to the system whole. The part of it that is never written to takes no memory.
    /// </summary>
    private const int Small = 1 << 16;

    private readonly int width, height;
    private void* memory;

    public PagePixels(int width, int height)
    {
        (this.width, this.height) = (width, height);
        Count = int.Log2(Math.Max(width, height)) + 1;
        nuint size = 0;
        for (var i = 0; i < Count; i++) size += (nuint)LengthOf(i) * sizeof(uint);
        memory = NativeMemory.AllocZeroed(size < Small ? size : Math.Max(size, LargeBlock));
    }

    ~PagePixels() => NativeMemory.Free(memory);

    /// <summary>The number of levels, from the page itself down to a single pixel.</summary>
    public int Count { get; }

    /// <summary>The pixels of a level. The span is valid as long as this object is referenced and not disposed.</summary>
    public Span<uint> this[int level]
    {
        get
        {
            ObjectDisposedException.ThrowIf(memory == null, this);
            var start = (uint*)memory;
            for (var i = 0; i < level; i++) start += LengthOf(i);
            return new(start, LengthOf(level));
        }
    }

    /// <summary>Fills all levels below the first with smaller copies of it.</summary>
    public void Shrink()
    {
        for (var i = 1; i < Count; i++) Halve(this[i - 1], Side(width, i - 1), Side(height, i - 1), this[i]);
        GC.KeepAlive(this);
    }

    public void Dispose()
    {
        NativeMemory.Free(memory);
        memory = null;
        GC.SuppressFinalize(this);
    }

    private static void Halve(ReadOnlySpan<uint> page, int width, int height, Span<uint> half)
    {
        var (halfWidth, halfHeight) = (Side(width, 1), Side(height, 1));
        for (var y = 0; y < halfHeight; y++)
        {
            var upper = page.Slice(Math.Min(2 * y, height - 1) * width, width);
            var lower = page.Slice(Math.Min(2 * y + 1, height - 1) * width, width);
            for (var x = 0; x < halfWidth; x++)
            {
                var (left, right) = (Math.Min(2 * x, width - 1), Math.Min(2 * x + 1, width - 1));
                half[y * halfWidth + x] = Average(upper[left], upper[right], lower[left], lower[right]);
            }
        }
    }

    /// <summary>The average of four colours, computed for two of their four bytes at a time.</summary>
    private static uint Average(uint a, uint b, uint c, uint d)
    {
        var even = (a & EvenBytes) + (b & EvenBytes) + (c & EvenBytes) + (d & EvenBytes) + Rounding;
        var odd = (a >> 8 & EvenBytes) + (b >> 8 & EvenBytes) + (c >> 8 & EvenBytes) + (d >> 8 & EvenBytes) + Rounding;
        return (even >> 2 & EvenBytes) | (odd >> 2 & EvenBytes) << 8;
    }

    private static int Side(int length, int level) => Math.Max(1, length >> level);

    private int LengthOf(int level) => Side(width, level) * Side(height, level);
}
