using Microsoft.Xna.Framework;

namespace GameLib.Engine;

/// <summary>
/// Chooses the size of a new window where the system doesn't enlarge windows itself. It fits the screen, and takes up at least
/// <see cref="Share"/> of it, so that it isn't tiny on a dense one.
/// </summary>
public static class FirstSize
{
    /// <summary>The height of the frame around a window, in pixels.</summary>
    private const int Frame = 40;

    private const float Share = 0.7f;

    /// <param name="room">The free part of the screen; nothing if that is unknown.</param>
    /// <param name="screen">The whole screen. Where all of it is free, without any bar, windows have no frames either.</param>
    public static Point On(Point room, Point screen, int width, int height)
    {
        if (room.X <= 0) return new(width, height);
        var fits = MathF.Min((float)room.X / width, (float)(room.Y - (room == screen ? 0 : Frame)) / height);
        var scale = MathF.Max(MathF.Min(fits, 1), fits * Share);
        return new((int)(width * scale), (int)(height * scale));
    }
}
