using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Clothes are solid. Where a limb comes out of them they end flat, and dark, as if one looked in.</summary>
internal static class Openings
{
    /// <summary>
    /// Where sleeves end, in metres from the shoulder: at the wrist, or every hand that bends would come through. What is worn on the hands
    /// begins there.
    /// </summary>
    public const float SleeveEnd = Skeleton.UpperArm + Skeleton.Forearm + 0.004f;

    /// <summary>How exactly cloth must face along the limb to be the end of a garment; 1 is exactly.</summary>
    private const float Straight = 0.9f;

    /// <summary>A point inside the neck, by which the inner side of a neckline is recognised: no other cloth faces it.</summary>
    private static readonly Vector3 neck = new(0, 1.030f, -0.002f);

    public static Field Top(Field shape) => place => Fields.Common(shape(place), Cloth.AlongSleeve(Fields.OnLeft(place)) - SleeveEnd, 0.003f);

    public static Paint Top(Paint paint) => (place, normal) => IsSleeveEnd(place, normal) || Cloth.FromNeck(place) < 0.070f
        && Vector3.Dot(normal, Fields.Unit(neck - place)) > 0.68f ? Inside(paint(place, normal)) : paint(place, normal);

    public static Paint Trousers(Paint paint) => (place, normal) => normal.Y > Straight && place.Y > Avatars.Trousers.Waist - 0.020f ? Inside(paint(place, normal)) : paint(place, normal);

    /// <param name="paint">The shoe's colours. They are given for places on a foot of natural size, which is smaller than the shoe.</param>
    public static Paint Shoe(Paint paint) => (at, normal) => at.Y > 0.055f && Fields.Length(at.X, at.Z + 0.008f) < 0.036f && normal.Y > Straight ? Inside(paint(at, normal)) : paint(at, normal);

    private static bool IsSleeveEnd(Vector3 place, Vector3 normal)
    {
        var at = Fields.OnLeft(place);
        // The side of the body doesn't count, even if a thick armpit turns it the same way.
        return Cloth.AlongSleeve(at) > 0.020f && (at.X > 0.150f || Cloth.AboveSleeve(at) > -0.042f)
            && Vector3.Dot(normal with { X = MathF.CopySign(1, place.X) * normal.X }, Skeleton.ArmDirection) > Straight;
    }

    private static Vector4 Inside(Vector4 cloth) => Lining.Shaded(Lining.Shaded(cloth));
}
