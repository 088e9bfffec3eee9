using Microsoft.Xna.Framework;

namespace GameLib.Engine;

/// <summary>How large a new window is where the system leaves its pixels as they are: not tiny on a dense screen, nor larger than a small one.</summary>
public static class FirstSize
{
    /// <summary>The frame around a window, in pixels, and the share of a large screen that it takes.</summary>
    private const int Frame = 40;

    private const float Share = 0.7f;

    /// <param name="room">The free part of the screen; nothing if that is unknown.</param>
    /// <param name="screen">All of it. Where no bar covers any of it, nothing puts frames around windows either.</param>
    public static Point On(Point room, Point screen, int width, int height)
    {
        if (room.X <= 0) return new(width, height);
        var fits = MathF.Min((float)room.X / width, (float)(room.Y - (room == screen ? 0 : Frame)) / height);
        var scale = MathF.Max(MathF.Min(fits, 1), fits * Share);
        return new((int)(width * scale), (int)(height * scale));
    }
}
