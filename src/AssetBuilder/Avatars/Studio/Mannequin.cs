using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A plain pose for clothes on show: the arms hang down.</summary>
internal static class Mannequin
{
    private const float arms = 32;

    public static Matrix4x4[] Bones { get; } = [.. Enum.GetValues<Bone>().Select(Place)];

    private static Matrix4x4 Place(Bone bone) => bone switch
    {
        Bone.ShoulderL => Turned(Bone.ArmL, -arms / 2),
        Bone.ArmL or Bone.ElbowL or Bone.ForearmL or Bone.HandL => Turned(Bone.ArmL, -arms),
        Bone.ShoulderR => Turned(Bone.ArmR, arms / 2),
        Bone.ArmR or Bone.ElbowR or Bone.ForearmR or Bone.HandR => Turned(Bone.ArmR, arms),
        _ => Matrix4x4.Identity,
    };

    private static Matrix4x4 Turned(Bone at, float degrees) => Matrix4x4.CreateRotationZ(degrees * MathF.PI / 180, Skeleton.Joint(at));
}
