using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Dances;

/// <summary>Where a bone is and how it is turned, seen from the floor on which the avatar stands.</summary>
public readonly record struct BonePlace(Quaternion Turn, Vector3 At)
{
    /// <summary>Where something goes that hangs on the bone.</summary>
    /// <param name="bone">The bone itself.</param>
    /// <param name="rest">The place at rest.</param>
    public Vector3 Carry(Bone bone, Vector3 rest) => At + Vector3.Transform(rest - Skeleton.Joint(bone), Turn);

    /// <summary>Where a place on the bone lies when the bone is at rest; the reverse of <see cref="Carry"/>.</summary>
    public Vector3 Rest(Bone bone, Vector3 place) => Skeleton.Joint(bone) + Vector3.Transform(place - At, Quaternion.Conjugate(Turn));
}
