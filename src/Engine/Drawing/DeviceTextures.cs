using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework.Graphics;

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

    public static void Fill<T>(this Texture2D texture, int level, T[] pixels) where T : struct =>
        texture.SetData(level, new(0, 0, Math.Max(1, texture.Width >> level), Math.Max(1, texture.Height >> level)), pixels, 0, pixels.Length);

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
