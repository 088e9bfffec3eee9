using Microsoft.Xna.Framework;

namespace GameLib.Engine;

/// <summary>
/// One sheet of pixels that many pictures share, so that drawing them needs no change of texture.
/// The pixels are premultiplied RGBA, unpacked when first asked for.
/// </summary>
public sealed class PicturePage(int width, int height, Func<byte[]> unpack)
{
    private Task<byte[]>? unpacking;
    private Task<uint[][]>? shrinking;

    public PicturePage(int width, int height, byte[] pixels) : this(width, height, () => pixels)
    {
    }

    public int Width { get; } = width;
    public int Height { get; } = height;

    public byte[] Pixels
    {
        get
        {
            unpacking ??= Task.FromResult(unpack());
            return unpacking.GetAwaiter().GetResult();
        }
    }

    /// <summary>The page at half its size, at a quarter, and so on, so that pictures don't flicker when they are shown small.</summary>
    internal uint[][] Smaller => shrinking?.GetAwaiter().GetResult() ?? SmallerPages.Of(Width, Height, Pixels);

    /// <summary>Where the drawing side keeps the texture that it made of the page.</summary>
    public IDisposable? DeviceTexture { get; set; }

    /// <summary>The part whose pixels have changed since the device got its copy.</summary>
    public Rectangle Changed { get; set; }

    /// <summary>Has no pixels of its own: a camera draws the texture.</summary>
    internal bool IsLive { get; init; }

    /// <summary>Nobody will draw it, so there is nothing to prepare.</summary>
    internal bool IsUnseen { get; set; }

    /// <summary>Begins to unpack the pixels on another core, for a page that will be drawn soon.</summary>
    public Task Prepare()
    {
        if (DeviceTexture != null || IsLive || IsUnseen) return Task.CompletedTask;
        unpacking ??= Task.Run(unpack);
        return Changed.IsEmpty ? shrinking ??= Shrink(unpacking) : unpacking;
    }

    /// <summary>Forgets the pixels, once the device has its copy. They are unpacked again when needed.</summary>
    public void ReleasePixels() => (unpacking, shrinking) = (null, null);

    private async Task<uint[][]> Shrink(Task<byte[]> pixels)
    {
        var page = await pixels.ConfigureAwait(false);
        return await Task.Run(() => SmallerPages.Of(Width, Height, page)).ConfigureAwait(false);
    }
}
