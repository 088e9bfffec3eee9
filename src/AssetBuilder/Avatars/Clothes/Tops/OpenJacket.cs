using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The base of all jackets that are worn open. Places are on the left half.</summary>
internal static class OpenJacket
{
    /// <summary>The height of a jacket's hem. Girls wear jackets short, because skirts are wider than the hem's band further down.</summary>
    public static float Hem(Physique physique) => physique.IsGirl ? 0.765f : 0.735f;

    public static float Shape(Physique physique, Vector3 at, float loose = 0.019f, float sleeve = 0.047f)
    {
        var hem = Hem(physique);
        var d = Join(Cloth.Bodice(physique, at, loose, hem), Cloth.Band(at, hem - 0.008f, 0.018f, physique.Waist.X + 0.032f, physique.Waist.Z + 0.026f), 0.006f);
        d = Join(d, Join(Physique.Sleeve(at, new(sleeve), 0.80f), Cloth.Cuff(at, 0.035f), 0.005f), 0.03f);
        return Opened(d, at);
    }

    public static float Opened(float shape, Vector3 at) => Common(shape, -MathF.Max(at.X - Opening(at.Y), 0.01f - at.Z), 0.010f);

    public static float Opening(float height) => Mix(0.034f, 0.050f, Ramp(0.74f, 0.95f, height));

    public static bool IsEdge(Vector3 at, float width = 0.0085f) => at.Z > 0.03f && at.X < Opening(at.Y) + width;

    /// <summary>A collar that is folded over, with a point on each side.</summary>
    public static float FoldedCollar(Vector3 at)
    {
        var roll = Common(Cloth.Collar(at, 0.061f, 0.0115f, 1.7f), -MathF.Max(at.X - 0.030f - (at.Y - 0.965f) * 0.45f, -at.Z), 0.004f);
        var point = at - new Vector3(0.052f, 0.958f, 0.052f);
        var tip = Box(new(point.X * 0.86f + point.Y * 0.50f, -point.X * 0.50f + point.Y * 0.86f, point.Z + point.Y * 0.35f), default, new(0.020f, 0.030f, 0.0075f), 0.006f);
        return Join(roll, tip, 0.008f);
    }

    /// <summary>The shirt that shows in the opening. It has no back, which could only poke through.</summary>
    public static Piece Shirt(Physique physique, Func<Vector3, Vector4> paint) => Tailor.Body(
        place => Shirt(physique, place), (place, _) => paint(place), 420, 0.005f, "shirt").Keep(static place => place.Z > 0.01f);

    public static float Shirt(Physique physique, Vector3 place) => Common(Common(physique.Torso(place, 0.007f), place.Y - 0.972f, 0.01f), 0.705f - place.Y, 0.006f);
}
