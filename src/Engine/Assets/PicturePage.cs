using System.Drawing;
using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>
/// One sheet of pixels that many pictures share, so that drawing them needs no change of texture.
/// The pixels are premultiplied RGBA, painted when first asked for.
/// </summary>
/// <param name="width">In pixels.</param>
/// <param name="height">In pixels.</param>
/// <param name="paint">Fills the pixels, which are clear; null leaves them so. It may run on any thread.</param>
public sealed class PicturePage(int width, int height, Action<Span<byte>>? paint = null)
{
    /// <summary>Guards the pixels: loading threads may ask for a page while it is already being drawn.</summary>
    private readonly Lock gate = new();

    private Task<PagePixels>? painting;
    private Task<PagePixels>? shrinking;

    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>The span is valid until <see cref="ReleasePixels"/>.</summary>
    public Span<byte> Pixels
    {
        get
        {
            Task<PagePixels> painted;
            lock (gate) painted = painting ??= Task.FromResult(Paint());
            return MemoryMarshal.AsBytes(painted.GetAwaiter().GetResult()[0]);
        }
    }

    /// <summary>The page and its mipmaps.</summary>
    internal PagePixels Levels => Shrinking.GetAwaiter().GetResult();

    /// <summary>The texture that the renderer has made of the page.</summary>
    public IDisposable? DeviceTexture { get; set; }

    /// <summary>The part whose pixels have changed since the device got its copy.</summary>
    public Rectangle Changed { get; set; }

    /// <summary>Whether a camera draws the texture, so that the page has no pixels of its own.</summary>
    internal bool IsLive { get; init; }

    /// <summary>Whether the page will never be drawn, so that there is nothing to prepare.</summary>
    internal bool IsUnseen { get; set; }

    private Task<PagePixels> Shrinking
    {
        get
        {
            lock (gate) return shrinking ??= Shrink(painting ??= Task.Run(Paint));
        }
    }

    /// <summary>Begins to unpack the pixels on another core, for a page that will be drawn soon.</summary>
    public Task Prepare() => DeviceTexture != null ? Task.CompletedTask : Unpack();

    /// <summary>Begins to unpack the pixels even of a page that is drawn already: the device's copy may be too small by now.</summary>
    internal Task Unpack()
    {
        if (IsLive || IsUnseen) return Task.CompletedTask;
        if (Changed.IsEmpty) return Shrinking;
        lock (gate) return painting ??= Task.Run(Paint);
    }

    /// <summary>Forgets the pixels, once the device has its copy. They are painted again when needed.</summary>
    public void ReleasePixels()
    {
        Task<PagePixels>? last;
        lock (gate) (last, painting, shrinking) = (shrinking ?? painting, null, null);
        // Another thread may still be at work on them.
        last?.ContinueWith(static done => done.Result.Dispose(), CancellationToken.None,
            TaskContinuationOptions.OnlyOnRanToCompletion | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }

    private static async Task<PagePixels> Shrink(Task<PagePixels> painting)
    {
        var pixels = await painting.ConfigureAwait(false);
        await Task.Run(pixels.Shrink).ConfigureAwait(false);
        return pixels;
    }

    private PagePixels Paint()
    {
        var pixels = new PagePixels(Width, Height);
        paint?.Invoke(MemoryMarshal.AsBytes(pixels[0]));
        return pixels;
    }
}
