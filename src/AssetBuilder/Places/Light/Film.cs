using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>Turns light into the colours of a picture.</summary>
internal static class Film
{
    /// <summary>The brightest light that counts. What is brighter looks no different, and would only glow further.</summary>
    public static readonly Vector3 Brightest = new(2.2f);

    public static Vector3 Develop(Vector3 light)
    {
        // Bright light turns white slowly.
        var shown = Vector3.SquareRoot(Vector3.One - new Vector3(MathF.Exp(-1.25f * light.X), MathF.Exp(-1.25f * light.Y), MathF.Exp(-1.25f * light.Z)));
        // The dancer and the board need a ground of deep and rich colours.
        shown = Vector3.Lerp(shown, shown * shown * (new Vector3(3) - 2 * shown), 0.75f);
        return Vector3.Lerp(new Vector3(Vector3.Dot(shown, new Vector3(0.3f, 0.59f, 0.11f))), shown, 1.2f);
    }
}
