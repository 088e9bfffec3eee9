using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The same drawn light as in the game: three steps, coloured rims, and strokes of gloss on hair.</summary>
internal sealed class Light(Camera camera)
{
    private static readonly Vector3 coolRim = new(0.2625f, 0.66f, 0.75f), warmRim = new(0.65f, 0.2925f, 0.5525f);

    private readonly Vector3 key = Unit(camera.Right * -0.45f + camera.Up * 0.62f - camera.Forward * 0.75f);
    private readonly Vector3 cool = Unit(camera.Right * 0.8f + camera.Up * 0.35f + camera.Forward * 0.45f);
    private readonly Vector3 warm = Unit(camera.Right * -0.85f + camera.Up * 0.1f + camera.Forward * 0.5f);

    public static Vector3 Ink(SurfaceLook look, Vector3 skin, Vector3 colour, bool isLining) => isLining
        ? colour * Shade(look, skin) : colour * Dark(look, skin) * 0.42f + new Vector3(0.03f, 0.018f, 0.072f);

    /// <param name="skin">The tone of the skin that is seen, if it is skin.</param>
    /// <param name="view">From the eye to the place.</param>
    /// <param name="glow">The share of the colour that needs no light.</param>
    public Vector3 Fall(SurfaceLook look, Vector3 skin, Vector3 colour, float glow, Vector3 normal, Vector3 view, float openness, float rim)
    {
        if (look == SurfaceLook.Hair && Vector3.Dot(normal, view) > 0.12f) normal = -normal;
        var deepest = look switch { SurfaceLook.Skin => 0.30f, SurfaceLook.Hair => 0.5f, _ => 0.64f };
        var light = (Vector3.Dot(normal, key) * 0.5f + 0.5f) * Mix(deepest, 1, openness);
        var lit = Vector3.Lerp(Vector3.Lerp(Dark(look, skin), Shade(look, skin), Ramp(0.25f, 0.28f, light)), Vector3.One, Ramp(0.485f, 0.515f, light));
        var warmth = Math.Clamp((colour.X - MathF.Min(colour.Y, colour.Z)) * 3 - 0.6f, 0, 1);
        colour *= Vector3.Lerp(lit, Vector3.One, glow);

        var edge = 1 + Vector3.Dot(normal, view);
        var strength = (look switch { SurfaceLook.Skin => 0.48f, SurfaceLook.Hair => 0.40f, _ => 0.62f }) * Mix(0.3f, 1, openness) * rim;
        colour = Vector3.Lerp(colour, colour * 0.35f + coolRim, Rim(cool, 0.67f) * strength * (1 - 0.85f * warmth));
        return Vector3.Lerp(colour, colour * 0.40f + warmRim, Rim(warm, 0.68f) * strength);

        float Rim(Vector3 from, float least) =>
            Ramp(least, least + 0.05f, edge * (0.35f + 0.65f * Math.Clamp(Vector3.Dot(normal, from) * 1.6f, 0, 1)));
    }

    private static Vector3 Shade(SurfaceLook look, Vector3 skin) => look switch
    {
        SurfaceLook.Skin => SkinShades.Half(skin),
        SurfaceLook.Hair => new(0.70f, 0.66f, 0.90f),
        _ => new(0.78f, 0.64f, 0.84f),
    };

    private static Vector3 Dark(SurfaceLook look, Vector3 skin) => look switch
    {
        SurfaceLook.Skin => SkinShades.Full(skin),
        SurfaceLook.Hair => new(0.50f, 0.46f, 0.76f),
        _ => new(0.56f, 0.42f, 0.64f),
    };
}
