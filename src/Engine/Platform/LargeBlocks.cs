using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>
/// The memory that the C library hands out to a graphics driver without a card. Its textures would lie among small things, which keep the room of
/// those that are gone: after an hour that makes hundreds of megabytes.
/// </summary>
internal static partial class LargeBlocks
{
    /// <summary>From this size on a block gets room of its own. With less, pictures that come and go all the time cost too much.</summary>
    public const int Smallest = 4 << 20;

    /// <summary>The library's name for that setting.</summary>
    private const int MapThreshold = -3;

    public static void KeepApart()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            Set(MapThreshold, Smallest);
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other C libraries return large blocks by themselves.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int setting, int value);
}
