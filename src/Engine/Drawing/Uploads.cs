using System.Diagnostics;

namespace GameLib.Engine;

/// <summary>
/// Brings textures to the device a little each frame, before what they belong to is shown, so that no frame has to wait for
/// all of them. Without a device everything counts as there.
/// </summary>
public sealed class Uploads
{
    private const double millisecondsEach = 2;

    private readonly Queue<(PicturePage? Page, Action? Then)> queue = [];

    /// <summary>Whether something draws the world.</summary>
    internal bool HasDevice { get; set; }

    /// <summary>Runs an action when the device has all these pages: at once, if it has them already.</summary>
    public void Prepare(IEnumerable<PicturePage> pages, Action then)
    {
        var isWaiting = queue.Count > 0;
        if (HasDevice)
            foreach (var page in pages)
                if (page.DeviceTexture == null && !page.IsLive)
                {
                    queue.Enqueue((page, null));
                    isWaiting = true;
                }
        if (isWaiting) queue.Enqueue((null, then));
        else then();
    }

    /// <summary>Takes as many as fit into a moment, and at least one.</summary>
    internal void Work(World world, PageTextures textures)
    {
        HasDevice = true;
        var start = Stopwatch.GetTimestamp();
        while (queue.TryDequeue(out var next))
        {
            if (next.Page != null) textures.Of(next.Page);
            if (next.Then != null) world.Post(next.Then);
            if (Stopwatch.GetElapsedTime(start).TotalMilliseconds > millisecondsEach) return;
        }
    }
}
