using System.Numerics;

namespace GameLib.AssetBuilder.Bodies;

/// <summary>
/// Where the joints of every avatar are at rest, in metres. The feet stand on y = 0, a little apart; the avatar looks
/// along +z and its left is +x. At rest no bone is turned.
/// </summary>
public static class Skeleton
{
    /// <summary>The number of panels in a skirt. Each can fold at the height of <see cref="Fold"/>.</summary>
    public const int Panels = 8;
    public const float Fold = 0.530f;

    /// <summary>How far from the middle of the body a skirt hangs at its top.</summary>
    public const float Waist = 0.085f;

    /// <summary>How far from the middle of the body a skirt hangs at its fold.</summary>
    public const float Lap = 0.153f;

    public const float UpperArm = 0.158f, Forearm = 0.148f;

    /// <summary>The direction from the left shoulder to the hand.</summary>
    public static readonly Vector3 ArmDirection = new(0.766f, -0.643f, 0);

    /// <summary>The direction out of the left palm.</summary>
    public static readonly Vector3 Palm = new(-0.643f, -0.766f, 0);

    private static readonly Vector3 shoulder = new(0.088f, 0.938f, -0.006f);
    private static readonly Vector3 elbow = shoulder + ArmDirection * UpperArm;
    private static readonly Vector3 hip = new(0.050f, 0.630f, 0), knee = new(0.0815f, 0.355f, 0.004f);

    private static readonly Vector3[] joints = [.. Enum.GetValues<Bone>().Select(Place)];
    private static readonly Bone?[] parents = [.. Enum.GetValues<Bone>().Select(Hang)];

    public static int Count => joints.Length;

    public static Vector3 Joint(Bone bone) => joints[(int)bone];

    public static Bone? Parent(Bone bone) => parents[(int)bone];

    public static Vector3 Mirrored(Vector3 place) => place with { X = -place.X };

    /// <summary>The limb whose turn a helper bone follows half-way; null for all other bones.</summary>
    public static Bone? Limb(Bone helper) => helper switch
    {
        Bone.ShoulderL => Bone.ArmL,
        Bone.ElbowL => Bone.ForearmL,
        Bone.HipL => Bone.ThighL,
        Bone.KneeL => Bone.ShinL,
        Bone.ShoulderR => Bone.ArmR,
        Bone.ElbowR => Bone.ForearmR,
        Bone.HipR => Bone.ThighR,
        Bone.KneeR => Bone.ShinR,
        _ => null,
    };

    /// <summary>The same bone of the other side.</summary>
    public static Bone Twin(Bone bone)
    {
        var name = bone.ToString();
        return Enum.Parse<Bone>(name.Contains('L') ? name.Replace('L', 'R') : name.Replace('R', 'L'));
    }

    /// <summary>The direction in which a panel hangs, counted from the front to the left.</summary>
    public static Vector3 Panel(int number)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * number / Panels);
        return new(sin, 0, cos);
    }

    /// <summary>
    /// How far cloth between two panels follows the second. The share changes softly, or the cloth would have an edge down the middle of
    /// each panel.
    /// </summary>
    /// <param name="around">The share of the way from one panel to the next.</param>
    public static float Follow(float around) => around * around * (3 - 2 * around);

    private static Vector3 Place(Bone bone) => bone switch
    {
        Bone.Bip01 => new(0, 0.655f, 0),
        Bone.Spine => new(0, 0.735f, 0),
        Bone.Chest => new(0, 0.820f, 0),
        Bone.Neck => new(0, 0.975f, -0.008f),
        Bone.Head => new(0, 1.016f, -0.004f),
        Bone.ShoulderL or Bone.ArmL => shoulder,
        Bone.ElbowL or Bone.ForearmL => elbow,
        Bone.HandL => elbow + ArmDirection * Forearm,
        Bone.HipL or Bone.ThighL => hip,
        Bone.KneeL or Bone.ShinL => knee,
        Bone.FootL => new(0.111f, 0.080f, -0.008f),
        Bone.Tail1 => new(0, 1.2944f, -0.1444f),
        Bone.Tail2 => new(0, 1.1494f, -0.2430f),
        Bone.Tail3 => new(0, 0.9638f, -0.2546f),
        Bone.SideL1 => new(0.1334f, 1.2364f, -0.0342f),
        Bone.SideL2 => new(0.1914f, 1.0566f, -0.0342f),
        >= Bone.SkirtF and <= Bone.SkirtFR => Panel(bone - Bone.SkirtF) * Waist + new Vector3(0, 0.745f, 0),
        >= Bone.HemF and <= Bone.HemFR => Panel(bone - Bone.HemF) * Lap + new Vector3(0, Fold, 0),
        Bone.Prop => default,
        _ => Mirrored(Place(Twin(bone))),
    };

    private static Bone? Hang(Bone bone) => bone switch
    {
        Bone.Bip01 or Bone.Prop => null,
        Bone.Spine => Bone.Bip01,
        Bone.Chest => Bone.Spine,
        Bone.Neck => Bone.Chest,
        Bone.Head => Bone.Neck,
        Bone.ShoulderL or Bone.ArmL or Bone.ShoulderR or Bone.ArmR => Bone.Chest,
        Bone.ElbowL or Bone.ForearmL => Bone.ArmL,
        Bone.ElbowR or Bone.ForearmR => Bone.ArmR,
        Bone.HandL => Bone.ForearmL,
        Bone.HandR => Bone.ForearmR,
        Bone.KneeL or Bone.ShinL => Bone.ThighL,
        Bone.KneeR or Bone.ShinR => Bone.ThighR,
        Bone.FootL => Bone.ShinL,
        Bone.FootR => Bone.ShinR,
        Bone.Tail2 => Bone.Tail1,
        Bone.Tail3 => Bone.Tail2,
        Bone.SideL2 => Bone.SideL1,
        Bone.SideR2 => Bone.SideR1,
        Bone.Tail1 or Bone.SideL1 or Bone.SideR1 => Bone.Head,
        >= Bone.HemF and <= Bone.HemFR => bone - Bone.HemF + Bone.SkirtF,
        _ => Bone.Bip01,
    };
}
