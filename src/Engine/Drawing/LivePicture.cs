using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// A picture that a camera draws: an avatar in a window, or a portrait that is kept. Without a device it stays empty.
/// </summary>
public sealed class LivePicture(int width, int height) : IDisposable
{
    private readonly PicturePage page = new(width, height, static _ => throw new InvalidOperationException("Nothing has been drawn yet.")) { IsLive = true };

    public Picture Picture => field ??= new Picture("", page, new(0, 0, page.Width, page.Height));

    /// <summary>In pixels. Setting it discards what was drawn. Parts of <see cref="Picture"/> keep their places in any size.</summary>
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            Dispose();
        }
    } = new(width, height);

    /// <summary>Whether the picture is drawn once and then kept.</summary>
    public bool IsOnce { get; init; }

    /// <summary>Whether there is anything on it.</summary>
    public bool IsDrawn => page.DeviceTexture != null;

    public void Dispose()
    {
        page.DeviceTexture?.Dispose();
        page.DeviceTexture = null;
    }
}
