using System.Numerics;

namespace GameLib.Engine;

/// <summary>How a surface looks in the shade and at its lit edges.</summary>
/// <param name="Half">What half shade leaves of red, green and blue.</param>
/// <param name="Full">What full shade leaves of red, green and blue.</param>
/// <param name="Deepest">The share of the light that is left in the deepest fold.</param>
/// <param name="Rims">The strength of the rims.</param>
public readonly record struct Shades(Vector3 Half, Vector3 Full, float Deepest, float Rims)
{
    private static readonly Shades cloth = new(new(0.78f, 0.64f, 0.84f), new(0.56f, 0.42f, 0.64f), 0.64f, 0.62f),
        hair = new(new(0.70f, 0.66f, 0.90f), new(0.50f, 0.46f, 0.76f), 0.50f, 0.40f);

    /// <param name="skin">The tone of the skin, which only matters to skin.</param>
    public static Shades Of(SurfaceLook look, Vector3 skin) => look switch
    {
        SurfaceLook.Skin => new(SkinShades.Half(skin), SkinShades.Full(skin), 0.30f, 0.48f),
        SurfaceLook.Hair => hair,
        _ => cloth,
    };
}
