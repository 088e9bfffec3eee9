using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// A picture that is wrapped round a mesh. Alpha is glow. On faces, and on veils such as eyebrows, it is opacity instead, and colours are
/// multiplied by it.
/// </summary>
internal sealed class Texture(int width, int height)
{
    /// <summary>Red, green, blue and alpha, a byte each: the textures of all clothes are in memory together.</summary>
    private readonly uint[] texels = new uint[width * height];

    public int Width { get; } = width;
    public int Height { get; } = height;

    public Vector4 this[int at]
    {
        get => Bytes(texels[at]) / 255;
        set
        {
            var bytes = Vector4.Clamp(value, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
            texels[at] = (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
        }
    }

    /// <param name="picture">In RGBA.</param>
    public static Texture From(SKBitmap picture)
    {
        var texture = new Texture(picture.Width, picture.Height);
        picture.GetPixelSpan().CopyTo(MemoryMarshal.AsBytes(texture.texels.AsSpan()));
        return texture;
    }

    public Vector4 At(Vector2 uv)
    {
        float x = uv.X * Width - 0.5f, y = uv.Y * Height - 0.5f;
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        return Vector4.Lerp(
            Vector4.Lerp(Texel(left, top), Texel(left + 1, top), x - left),
            Vector4.Lerp(Texel(left, top + 1), Texel(left + 1, top + 1), x - left), y - top) / 255;
    }

    /// <summary>Red, green, blue, alpha, a byte each.</summary>
    public byte[] ToBytes() => MemoryMarshal.AsBytes(texels.AsSpan()).ToArray();

    private static Vector4 Bytes(uint texel) => new(texel & 255, texel >> 8 & 255, texel >> 16 & 255, texel >> 24);

    private Vector4 Texel(int x, int y) => Bytes(texels[Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)]);
}
