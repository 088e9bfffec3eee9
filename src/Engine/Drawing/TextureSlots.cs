using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>The device keeps a texture in its slot even when it is gone, and would go on drawing with it.</summary>
internal static class TextureSlots
{
    private const int Count = 16;

    /// <summary>Makes a texture leave the device's slots when it is disposed.</summary>
    public static T LeavingSlots<T>(this T texture) where T : Texture
    {
        texture.Disposing += static (sender, _) => Clear((Texture)sender!);
        return texture;
    }

    private static void Clear(Texture texture)
    {
        if (texture.GraphicsDevice is not { IsDisposed: false } device) return;
        for (var i = 0; i < Count; i++)
            if (device.Textures[i] == texture)
                device.Textures[i] = null;
    }
}
