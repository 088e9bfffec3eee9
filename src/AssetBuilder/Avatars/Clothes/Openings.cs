using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Clothes are solid. Where a limb comes out of them they end flat, and dark, as if one looked in.</summary>
internal static class Openings
{
    /// <summary>In metres from the shoulder. Sleeves end at the wrist, or every hand that bends would come through; what is worn on the hands begins there.</summary>
    public const float SleeveEnd = Skeleton.UpperArm + Skeleton.Forearm + 0.004f;

    /// <summary>How straight the cloth must look out along the limb.</summary>
    private const float straight = 0.9f;

    public static Field Top(Field shape) => place => Fields.Common(shape(place), Cloth.AlongSleeve(Fields.Half(place)) - SleeveEnd, 0.003f);

    public static Paint Top(Paint paint) => Dark(paint, static place =>
        Cloth.AlongSleeve(Fields.Half(place)) > 0.030f && MathF.Abs(place.X) > 0.115f ? Skeleton.ArmDirection with { X = MathF.CopySign(Skeleton.ArmDirection.X, place.X) }
        : place.Y > 0.960f && Cloth.FromNeck(place) < 0.047f ? Vector3.UnitY : default);

    public static Paint Trousers(Paint paint) => Dark(paint, static place => place.Y > Avatars.Trousers.Waist - 0.02f ? Vector3.UnitY : -Vector3.UnitY);

    /// <param name="paint">For places on the last.</param>
    public static Paint Shoe(Paint paint) => Dark(paint, static at => at.Y > 0.055f && Fields.Length(at.X, at.Z + 0.008f) < 0.036f ? Vector3.UnitY : default);

    /// <param name="way">The way out of the opening at a place; none where there isn't one.</param>
    private static Paint Dark(Paint paint, Func<Vector3, Vector3> way) => (place, normal) =>
        Vector3.Dot(normal, way(place)) > straight ? Lining.Shaded(Lining.Shaded(paint(place, normal))) : paint(place, normal);
}
