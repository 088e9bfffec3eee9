using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A picture that is wrapped round a mesh. Alpha is glow; on faces and veils it is cover, and colours are multiplied by it.</summary>
internal sealed class Texture(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public Vector4[] Texels { get; } = new Vector4[width * height];

    /// <param name="picture">In RGBA.</param>
    public static Texture From(SKBitmap picture)
    {
        var texture = new Texture(picture.Width, picture.Height);
        var bytes = picture.GetPixelSpan();
        for (var i = 0; i < texture.Texels.Length; i++) texture.Texels[i] = new Vector4(bytes[i * 4], bytes[i * 4 + 1], bytes[i * 4 + 2], bytes[i * 4 + 3]) / 255;
        return texture;
    }

    public Vector4 At(Vector2 uv)
    {
        float x = uv.X * Width - 0.5f, y = uv.Y * Height - 0.5f;
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        return Vector4.Lerp(
            Vector4.Lerp(Texel(left, top), Texel(left + 1, top), x - left),
            Vector4.Lerp(Texel(left, top + 1), Texel(left + 1, top + 1), x - left), y - top);
    }

    /// <summary>Red, green, blue, alpha, a byte each.</summary>
    public byte[] ToBytes()
    {
        var bytes = new byte[Texels.Length * 4];
        for (var i = 0; i < Texels.Length; i++)
        {
            var texel = Vector4.Clamp(Texels[i], Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
            MemoryMarshal.Write(bytes.AsSpan(i * 4), (uint)texel.X | (uint)texel.Y << 8 | (uint)texel.Z << 16 | (uint)texel.W << 24);
        }
        return bytes;
    }

    private Vector4 Texel(int x, int y) => Texels[Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)];
}
