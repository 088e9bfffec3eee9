using System.Numerics;

namespace GameLib.Engine;

/// <summary>The colours of skin in the shade. Light skin turns rosy. Deep skin turns browner: rosy, it would look bruised.</summary>
public static class SkinShades
{
    /// <summary>What half shade leaves of the red, green and blue of deep skin and of light skin.</summary>
    private static readonly (Vector3 Deep, Vector3 Light) half = (new(0.78f, 0.72f, 0.72f), new(0.90f, 0.66f, 0.70f));

    /// <summary>What full shade leaves of the red, green and blue of deep skin and of light skin.</summary>
    private static readonly (Vector3 Deep, Vector3 Light) full = (new(0.60f, 0.52f, 0.58f), new(0.74f, 0.47f, 0.58f));

    /// <summary>Skin with no more green than this, from 0 to 1, counts as deep.</summary>
    private const float Deep = 0.71f;

    /// <summary>Skin with at least this much green, from 0 to 1, counts as light.</summary>
    private const float Light = 0.88f;

    /// <summary>How much stronger a veil's colour must be than the shade, since skin shines through it.</summary>
    private const float ThroughVeil = 2.9f;

    public static Vector3 Half(Vector3 skin) => Of(half, skin);

    public static Vector3 Full(Vector3 skin) => Of(full, skin);

    /// <summary>The colour of a thin veil that looks like a shadow on the skin below it.</summary>
    public static Vector3 Cast(Vector3 skin) => skin * Vector3.Max(Vector3.Zero, Vector3.One - ThroughVeil * (Vector3.One - Half(skin)));

    private static Vector3 Of((Vector3 Deep, Vector3 Light) shade, Vector3 skin) =>
        Vector3.Lerp(shade.Deep, shade.Light, Math.Clamp((skin.Y - Deep) / (Light - Deep), 0, 1));
}
