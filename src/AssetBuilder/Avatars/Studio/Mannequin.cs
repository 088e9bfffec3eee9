using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>How clothes and things for the hands are shown by themselves.</summary>
internal static class Mannequin
{
    private const float Arms = 32;

    private static readonly Bone[] all = Enum.GetValues<Bone>();

    /// <summary>The bones for clothes: the arms hang down.</summary>
    public static Matrix4x4[] Bones { get; } = [.. all.Select(Hanging)];

    /// <summary>The bones for things that are held: they stand upright, leaning a little to the right.</summary>
    public static Matrix4x4[] Held { get; } = Hands(static isLeft =>
    {
        Vector3 up = new(0.47f, 0.88f, 0), across = new(0.88f, -0.47f, 0);
        var (sin, cos) = MathF.SinCos(HandAccessories.Lean);
        return (up * sin + across * (isLeft ? cos : -cos), Vector3.UnitZ, default);
    });

    /// <summary>The bones for gloves: a pair of hands with the fingers up, seen from the back.</summary>
    public static Matrix4x4[] Gloves { get; } = Raised(-1, 0.080f);

    /// <summary>The bones for paws: a pair of hands with the fingers up, seen from the palm.</summary>
    public static Matrix4x4[] Paws { get; } = Raised(1, 0.060f);

    private static Matrix4x4[] Raised(int palm, float apart) => Hands(isLeft =>
    {
        var side = isLeft ? palm : -palm;
        return (Vector3.Normalize(new(side * 0.20f, 1, 0)), Vector3.UnitZ * palm, new(side * apart, 0, 0));
    });

    /// <param name="show">Gets whether it is the left hand. Returns where its fingers and its palm point, and where its wrist is.</param>
    private static Matrix4x4[] Hands(Func<bool, (Vector3 Fingers, Vector3 Palm, Vector3 Wrist)> show)
    {
        var (left, right) = (Shown(Bone.HandL), Shown(Bone.HandR));
        return [.. all.Select(bone => Skeleton.Joint(bone).X < 0 ? right : left)];

        Matrix4x4 Shown(Bone hand)
        {
            var isLeft = hand == Bone.HandL;
            var (fingers, palm, wrist) = show(isLeft);
            var thumb = isLeft ? Vector3.Cross(palm, fingers) : Vector3.Cross(fingers, palm);
            var (along, under) = isLeft ? (Skeleton.ArmDirection, Skeleton.Palm) : (Skeleton.Mirrored(Skeleton.ArmDirection), Skeleton.Mirrored(Skeleton.Palm));
            return Matrix4x4.CreateTranslation(-Skeleton.Joint(hand)) * Matrix4x4.Transpose(Axes(along, under, Vector3.UnitZ)) * Axes(fingers, palm, thumb) * Matrix4x4.CreateTranslation(wrist);
        }
    }

    private static Matrix4x4 Axes(Vector3 x, Vector3 y, Vector3 z) => new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);

    private static Matrix4x4 Hanging(Bone bone) => bone switch
    {
        Bone.ShoulderL => Turned(Bone.ArmL, -Arms / 2),
        Bone.ArmL or Bone.ElbowL or Bone.ForearmL or Bone.HandL => Turned(Bone.ArmL, -Arms),
        Bone.ShoulderR => Turned(Bone.ArmR, Arms / 2),
        Bone.ArmR or Bone.ElbowR or Bone.ForearmR or Bone.HandR => Turned(Bone.ArmR, Arms),
        _ => Matrix4x4.Identity,
    };

    private static Matrix4x4 Turned(Bone at, float degrees) => Matrix4x4.CreateRotationZ(degrees * MathF.PI / 180, Skeleton.Joint(at));
}
