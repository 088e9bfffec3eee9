using Microsoft.Xna.Framework;

namespace GameLib.Engine;

/// <summary>
/// One sheet of pixels that many pictures share, so that drawing them needs no change of texture.
/// The pixels are premultiplied RGBA, made when first asked for.
/// </summary>
public sealed class PicturePage(int width, int height, Func<byte[]> decode)
{
    private byte[]? pixels;

    public PicturePage(int width, int height, byte[] pixels) : this(width, height, () => pixels)
    {
    }

    public int Width { get; } = width;
    public int Height { get; } = height;

    public byte[] Pixels => pixels ??= decode();

    /// <summary>Where the drawing side keeps the texture that it made of the page.</summary>
    public IDisposable? DeviceTexture { get; set; }

    /// <summary>The part whose pixels have changed since the device got its copy.</summary>
    public Rectangle Changed { get; set; }

    /// <summary>Forgets the decoded pixels, once the device has its copy. They are decoded again when needed.</summary>
    public void ReleasePixels() => pixels = null;
}
