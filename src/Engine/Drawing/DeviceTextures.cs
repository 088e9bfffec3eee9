using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace GameLib.Engine;

internal static class DeviceTextures
{
    private const int Slots = 16;

    /// <summary>
    /// Readies an empty texture. Fill it with <see cref="Fill"/>: setting a level without naming its area makes that level anew, in MonoGame's
    /// order of colours.
    /// </summary>
    public static T Prepared<T>(this T texture) where T : Texture2D
    {
        // The device keeps a texture in its slot even when it is gone, and would go on drawing with it.
        texture.Disposing += static (sender, _) => LeaveSlots((Texture)sender!);
        DeviceCalls.PutBlueFirst(NumberOf(texture), texture.Width, texture.Height, texture.LevelCount);
        return texture;
    }

    public static void Fill<T>(this Texture2D texture, int level, T[] pixels) where T : unmanaged =>
        texture.Fill(level, new(0, 0, Math.Max(1, texture.Width >> level), Math.Max(1, texture.Height >> level)), pixels);

    /// <param name="start">Where the area's pixels begin.</param>
    public static void Fill<T>(this Texture2D texture, int level, Rectangle area, T[] pixels, int start = 0) where T : unmanaged
    {
        var count = area.Width * area.Height * sizeof(uint) / Unsafe.SizeOf<T>();
        if (!DeviceCalls.TryFill(NumberOf(texture), level, area, MemoryMarshal.Cast<T, uint>(pixels.AsSpan(start, count))))
            texture.SetData(level, area, pixels, start, count);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "glTexture")]
    private static extern ref int NumberOf(Texture texture);

    private static void LeaveSlots(Texture texture)
    {
        if (texture.GraphicsDevice is not { IsDisposed: false } device) return;
        for (var i = 0; i < Slots; i++)
            if (device.Textures[i] == texture)
                device.Textures[i] = null;
    }
}
