/*
 * Builds the game's skeleton as one flat list in which each entry names its parent by index and
 * its place relative to that parent. Make adds two roots, then the bones in the order of the Bone
 * enum, and last the sockets. Places in Sockets are measured on the whole body at rest, and Make
 * subtracts the bone's joint from them.
 */
using System.Numerics;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Bodies;

/// <summary>The skeleton as the game reads it: the bones below a root, and the places where things are hung.</summary>
public static class BodySkeleton
{
    private const string Root = "Avatar_Root";

    /// <summary>Where accessories and effects hang: the bone, and the place at rest. They are not turned.</summary>
    public static readonly IReadOnlyDictionary<string, (Bone Bone, Vector3 Place)> Sockets = new Dictionary<string, (Bone, Vector3)>
    {
        ["Acc_Back"] = (Bone.Head, new(0, 1.202f, 0.005f)),
        ["Acc_Front"] = (Bone.Head, new(0, 1.140f, 0.130f)),
        ["Fx_Hair"] = (Bone.Head, new(0, 1.220f, 0)),
        ["Acc_Hands_L"] = (Bone.HandL, Palm),
        ["Acc_Hands_R"] = (Bone.HandR, Skeleton.Mirrored(Palm)),
        ["Acc_Wing"] = (Bone.Chest, new(0, 0.870f, -0.080f)),
        ["Fx_Jacket"] = (Bone.Chest, new(0, 0.860f, 0)),
        ["Fx_Pants"] = (Bone.Bip01, new(0, 0.560f, 0)),
        ["Fx_Shoes_L"] = (Bone.FootL, new(0.111f, 0.040f, 0.030f)),
        ["Fx_Shoes_R"] = (Bone.FootR, new(-0.111f, 0.040f, 0.030f)),
    };

    private static Vector3 Palm => Skeleton.Joint(Bone.HandL) + Skeleton.ArmDirection * 0.055f;

    public static RigSkeleton Make()
    {
        var bones = new List<RigBone> { new(Root, -1, Vector3.Zero), new("Fixed_Root", 0, Vector3.Zero) };
        // Bone b must end up at index first + (int)b, here 2 + (int)b, so the enum has to count
        // from 0 without gaps.
        var first = bones.Count;
        foreach (var bone in Enum.GetValues<Bone>())
        {
            var parent = Skeleton.Parent(bone);
            var place = Skeleton.Joint(bone) - (parent is { } above ? Skeleton.Joint(above) : Vector3.Zero);
            bones.Add(new RigBone(bone.ToString(), parent is { } named ? first + (int)named : 0, place)
            {
                HalfOf = Skeleton.Limb(bone) is { } limb ? first + (int)limb : -1,
            });
        }
        // Sockets come after the bones so that they don't shift the indices used above.
        foreach (var (name, (bone, place)) in Sockets) bones.Add(new RigBone(name, first + (int)bone, place - Skeleton.Joint(bone)));
        return new RigSkeleton([.. bones]);
    }
}
