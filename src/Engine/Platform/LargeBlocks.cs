using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>
/// Gives large blocks of the C library's memory room of their own, which goes back to the system with them. Otherwise the textures of a
/// graphics driver without a card lie among small things, which hold on to the room of those that are gone: hundreds of megabytes after an
/// hour.
/// </summary>
internal static partial class LargeBlocks
{
    /// <summary>The C library's number for a setting: the size from which a block of memory gets room of its own.</summary>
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
