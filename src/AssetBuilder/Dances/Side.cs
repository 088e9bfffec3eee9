using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Dances;

/// <summary>The bones of one side of the body.</summary>
internal sealed record Side(float Sign, Bone Shoulder, Bone Arm, Bone Elbow, Bone Forearm, Bone Hand, Bone Hip, Bone Thigh, Bone Knee, Bone Shin, Bone Foot, Bone Hair, Bone HairEnd)
{
    public static readonly Side Left = new(1, Bone.ShoulderL, Bone.ArmL, Bone.ElbowL, Bone.ForearmL, Bone.HandL, Bone.HipL, Bone.ThighL, Bone.KneeL, Bone.ShinL, Bone.FootL, Bone.SideL1, Bone.SideL2);
    public static readonly Side Right = new(-1, Bone.ShoulderR, Bone.ArmR, Bone.ElbowR, Bone.ForearmR, Bone.HandR, Bone.HipR, Bone.ThighR,
        Bone.KneeR, Bone.ShinR, Bone.FootR, Bone.SideR1, Bone.SideR2);

    /// <summary>Turns "outwards" into left or right.</summary>
    public Vector3 Out(Vector3 way) => way with { X = way.X * Sign };

    /// <summary>A turn of the left side, mirrored if this is the right one.</summary>
    public Quaternion Out(Quaternion turn) => new(turn.X, turn.Y * Sign, turn.Z * Sign, turn.W);
}
