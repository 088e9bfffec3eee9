using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>Brings pages of pictures to the device when they are first shown.</summary>
internal sealed class PageTextures(GraphicsDevice device)
{
    /// <summary>
    /// Up to this height in pixels a window counts as small. It is one more than 900, as a window that fills its screen on Windows is one
    /// row higher.
    /// </summary>
    private const int SmallWindow = 901;

    /// <summary>How long new pages may delay a frame, in milliseconds. What doesn't fit is drawn from the next frame on.</summary>
    private const double MillisecondsEach = 8;

    private readonly HashSet<PicturePage> broken = [];
    private double spent;

    /// <summary>Whether the window shows pictures at about half their size or less.</summary>
    private bool IsSmall => device.PresentationParameters.BackBufferHeight <= SmallWindow;

    /// <summary>Whether a page was put off to a later frame.</summary>
    public bool IsLacking { get; private set; }

    /// <summary>Whether nothing is put off, however long it takes.</summary>
    public bool IsPatient { get; set; }

    public void BeginFrame() => (spent, IsLacking) = (0, false);

    /// <summary>The texture of a page of flat pictures, if it need not be waited for; null while it is being unpacked.</summary>
    public Texture2D? Ready(PicturePage page)
    {
        if (page.DeviceTexture != null || IsTurnOf(page)) return Of(page, isFlat: true);
        IsLacking = true;
        return null;
    }

    /// <summary>The page's texture; null for one that can't be shown.</summary>
    /// <param name="page">The pictures.</param>
    /// <param name="isFlat">Whether the pictures are shown at about their own size, like everything but the surfaces of solid bodies.</param>
    public Texture2D? Of(PicturePage page, bool isFlat = false)
    {
        if (page.IsLive) return page.DeviceTexture as Texture2D;
        // A texture that was made for a small window is used until its page has been unpacked again.
        if (page.DeviceTexture is Texture2D { IsDisposed: false } texture && texture.GraphicsDevice == device && (IsSmall || texture.Width == page.Width || !IsTurnOf(page)))
        {
            if (!page.Changed.IsEmpty) Upload(page, texture);
            return texture;
        }
        if (broken.Contains(page)) return page.DeviceTexture as Texture2D;
        var start = Stopwatch.GetTimestamp();
        try
        {
            // Pages that go on changing hold letters, which are always shown at their own size.
            var hasSmaller = page.Changed.IsEmpty;
            texture = hasSmaller && IsSmall && page is not { Width: 1, Height: 1 } ? CreateHalf(page, !isFlat || !DeviceCalls.DrawsWithoutCard) : Create(page, hasSmaller);
            page.DeviceTexture?.Dispose();
            page.DeviceTexture = texture;
            page.Changed = default;
            if (hasSmaller) page.ReleasePixels();
            return texture;
        }
        catch (Exception exception)
        {
            broken.Add(page);
            Log.Error("A page of pictures can't be shown", exception);
            return null;
        }
        finally
        {
            spent += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    /// <summary>Whether a page is unpacked, and this frame has time for it.</summary>
    private bool IsTurnOf(PicturePage page) => IsPatient || page.Unpack().IsCompleted && spent <= MillisecondsEach;

    private Texture2D Create(PicturePage page, bool hasSmaller)
    {
        var texture = new Texture2D(device, page.Width, page.Height, hasSmaller, SurfaceFormat.Color).Prepared();
        if (hasSmaller) Fill(texture, page.Levels, 0);
        else texture.Fill(0, MemoryMarshal.Cast<byte, uint>(page.Pixels));
        return texture;
    }

    /// <summary>
    /// Makes a texture with half the width and height of its page, for windows in which nobody would see the rest. Without a graphics card,
    /// flat pictures do without smaller levels: choosing between them costs the processor a third more.
    /// </summary>
    private Texture2D CreateHalf(PicturePage page, bool hasSmaller)
    {
        var texture = new Texture2D(device, Math.Max(1, page.Width / 2), Math.Max(1, page.Height / 2), hasSmaller, SurfaceFormat.Color).Prepared();
        Fill(texture, page.Levels, 1);
        return texture;
    }

    /// <summary>Fills all levels of a texture.</summary>
    /// <param name="texture">The texture, with one level or all.</param>
    /// <param name="levels">The levels of its page.</param>
    /// <param name="first">The level of the page that is the texture's largest.</param>
    private static void Fill(Texture2D texture, PagePixels levels, int first)
    {
        for (var i = 0; i < texture.LevelCount; i++) texture.Fill(i, levels[first + i]);
    }

    /// <summary>Sends the changed rows in their whole width, since they lie in one piece in memory.</summary>
    private static void Upload(PicturePage page, Texture2D texture)
    {
        var rows = new Microsoft.Xna.Framework.Rectangle(0, page.Changed.Y, page.Width, page.Changed.Height);
        texture.Fill(0, rows, MemoryMarshal.Cast<byte, uint>(page.Pixels)[(rows.Y * page.Width)..]);
        page.Changed = default;
    }
}
