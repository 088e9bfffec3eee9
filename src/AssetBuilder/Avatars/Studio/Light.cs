using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The same drawn light as in the game: three steps, coloured rims, and strokes of gloss on hair.</summary>
internal sealed class Light(Camera camera)
{
    private readonly (Vector3 Key, Vector3 Cool, Vector3 Warm) from = FigureLight.Directions(camera.Right, camera.Up, camera.Forward);

    public static Vector3 Ink(SurfaceLook look, Vector3 skin, Vector3 colour, bool isLining) => isLining
        ? colour * Shades.Of(look, skin).Half : colour * Shades.Of(look, skin).Full * 0.42f + new Vector3(0.03f, 0.018f, 0.072f);

    /// <param name="skin">The tone of the skin that is seen, if it is skin.</param>
    /// <param name="view">From the eye to the place.</param>
    /// <param name="glow">The share of the colour that needs no light.</param>
    public Vector3 Fall(SurfaceLook look, Vector3 skin, Vector3 colour, float glow, Vector3 normal, Vector3 view, float openness, float rim)
    {
        if (look == SurfaceLook.Hair && Vector3.Dot(normal, view) > 0.12f) normal = -normal;
        var shades = Shades.Of(look, skin);
        var light = (Vector3.Dot(normal, from.Key) * 0.5f + 0.5f) * Mix(shades.Deepest, 1, openness);
        var lit = Vector3.Lerp(Vector3.Lerp(shades.Full, shades.Half, Ramp(0.25f, 0.28f, light)), Vector3.One, Ramp(0.485f, 0.515f, light));
        var warmth = Math.Clamp((colour.X - MathF.Min(colour.Y, colour.Z)) * 3 - 0.6f, 0, 1);
        colour *= Vector3.Lerp(lit, Vector3.One, glow);

        var edge = 1 + Vector3.Dot(normal, view);
        var strength = shades.Rims * Mix(0.3f, 1, openness) * rim;
        colour = Vector3.Lerp(colour, colour * 0.35f + FigureLight.Studio.RightRim, Rim(from.Cool, 0.67f) * strength * (1 - 0.85f * warmth));
        return Vector3.Lerp(colour, colour * 0.40f + FigureLight.Studio.LeftRim, Rim(from.Warm, 0.68f) * strength);

        float Rim(Vector3 side, float least) =>
            Ramp(least, least + 0.05f, edge * (0.35f + 0.65f * Math.Clamp(Vector3.Dot(normal, side) * 1.6f, 0, 1)));
    }
}
