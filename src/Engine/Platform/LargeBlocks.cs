using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>
/// The memory that the C library hands out to a graphics driver without a card. Its textures would lie among small things, which keep the room of
/// those that are gone: after an hour that makes hundreds of megabytes.
/// </summary>
internal static partial class LargeBlocks
{
    /// <summary>The library's name for the size from which on a block gets room of its own.</summary>
    private const int MapThreshold = -3;

    public static void KeepApart()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = Set(MapThreshold, PagePixels.LargeBlock);
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other C libraries return large blocks by themselves.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int setting, int value);
}
