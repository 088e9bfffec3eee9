using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace GameLib.Engine;

internal static class DeviceTextures
{
    private const int Slots = 16;

    /// <summary>Holds the part of a texture that is being sent to the device.</summary>
    private static readonly uint[] strip = new uint[1 << 18];

    /// <summary>
    /// Prepares an empty texture. Fill it only with <see cref="Fill"/>: SetData without a rectangle would create the level anew, in
    /// MonoGame's order of colours.
    /// </summary>
    public static T Prepared<T>(this T texture) where T : Texture2D
    {
        // The device keeps a texture in its slot even when it is gone, and would go on drawing with it.
        texture.Disposing += static (sender, _) => LeaveSlots((Texture)sender!);
        // Creating the texture has bound it to a slot, which MonoGame doesn't know. Settings for the next texture there, such as the use of mipmaps,
        // would change this one.
        FillSlotsAnew(texture.GraphicsDevice.Textures);
        return texture;
    }

    public static void Fill(this Texture2D texture, int level, ReadOnlySpan<uint> pixels) =>
        texture.Fill(level, new(0, 0, Math.Max(1, texture.Width >> level), Math.Max(1, texture.Height >> level)), pixels);

    public static void Fill(this Texture2D texture, int level, Rectangle area, ReadOnlySpan<uint> pixels)
    {
        var rowsEach = strip.Length / area.Width;
        for (var y = 0; y < area.Height; y += rowsEach)
        {
            var rows = new Rectangle(area.X, area.Y + y, area.Width, Math.Min(rowsEach, area.Height - y));
            var part = pixels.Slice(y * area.Width, rows.Width * rows.Height);
            if (DeviceCalls.DrawsWithoutCard)
            {
                DeviceCalls.PutBlueFirst(part, strip);
                DeviceCalls.Fill(NumberOf(texture), level, rows, strip);
            }
            else
            {
                part.CopyTo(strip);
                texture.SetData(level, rows, strip, 0, part.Length);
            }
        }
    }

    /// <summary>
    /// Moves what has been drawn on a target to a texture that is only shown. A driver that draws without a card remembers its targets for
    /// long, and interrupts its work each time that one is shown.
    /// </summary>
    public static Texture2D ToTexture(this RenderTarget2D target)
    {
        var texture = new Texture2D(target.GraphicsDevice, target.Width, target.Height, true, SurfaceFormat.Color).Prepared();
        using var levels = new PagePixels(target.Width, target.Height);
        DeviceCalls.BeginDrawing();
        DeviceCalls.Read(NumberOf(target), levels[0]);
        levels.Shrink();
        for (var i = 0; i < texture.LevelCount; i++)
            DeviceCalls.Fill(NumberOf(texture), i, new(0, 0, Math.Max(1, texture.Width >> i), Math.Max(1, texture.Height >> i)), levels[i]);
        target.Dispose();
        return texture;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "glTexture")]
    private static extern ref int NumberOf(Texture texture);

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "Dirty")]
    private static extern void FillSlotsAnew(TextureCollection slots);

    private static void LeaveSlots(Texture texture)
    {
        if (texture.GraphicsDevice is not { IsDisposed: false } device) return;
        for (var i = 0; i < Slots; i++)
        {
            if (device.Textures[i] == texture)
                device.Textures[i] = null;
        }
    }
}
