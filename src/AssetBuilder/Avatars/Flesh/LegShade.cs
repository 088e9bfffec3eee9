using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>What is drawn on bare legs, so that they aren't tubes: a skirt's soft shadow, kneecaps, and the hollows behind the knees.</summary>
internal static class LegShade
{
    private const int Width = 128, Height = 384;
    private const float Knee = 0.352f;

    private static readonly Vector3 blush = new(1, 0.90f, 0.89f);

    /// <summary>The drawing for a tone of skin. It runs round each leg as socks do, and multiplies the skin's colour.</summary>
    public static Texture On(Vector3 skin)
    {
        var texture = new Texture(Width, Height);
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
                texture[y * Width + x] = new(At(skin, new((x + 0.5f) / Width, (y + 0.5f) / Height)), 0);
        }
        return texture;
    }

    /// <param name="uv">A place on the drawing.</param>
    public static Vector3 At(Vector3 skin, Vector2 uv)
    {
        // Metres from the middle of the shin to either side, from that of the calf, and from the floor.
        float front = MathF.Min(uv.X, 1 - uv.X) * 0.205f, back = 0.1025f - front, at = BareBody.SockTop * (1 - uv.Y);
        var shade = 0.85f * Ramp(0.425f, 0.490f, at);
        // Below the kneecap a line that thins out to its ends, and a softer one above its inner edge.
        var rim = Length(front, (at - Knee) * 0.90f);
        var below = Ramp(0.002f, -0.012f, at - Knee);
        shade = MathF.Max(shade, 0.95f * below * Ramp(0.0034f * below + 0.0006f, 0.0008f, MathF.Abs(rim - 0.0205f)));
        shade = MathF.Max(shade, 0.50f * Ramp(0.0030f, 0.0008f, MathF.Abs(at - Knee - 0.021f + front * 0.25f)) * Ramp(0.017f, 0.006f, front));
        shade = MathF.Max(shade, 0.70f * Ramp(0.0030f, 0.0008f, MathF.Abs(at - Knee + 0.004f + back * 0.15f)) * Ramp(0.024f, 0.010f, back));
        return Vector3.Lerp(Vector3.Lerp(Vector3.One, blush, Ramp(0.022f, 0.006f, rim)), SkinShades.Half(skin), shade);
    }
}
