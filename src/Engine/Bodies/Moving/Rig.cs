using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// The bones of a figure as named objects below this one, so that anything can hang on them. Everything solid below
/// takes its bones from here by name.
/// </summary>
public sealed class Rig(RigSkeleton skeleton) : Component
{
    private readonly SceneObject[] bones = new SceneObject[skeleton.Bones.Length];
    private readonly ushort[] switches = new ushort[Enum.GetValues<BodySwitch>().Length];
    private readonly BonePose[] rest =
        [.. skeleton.Bones.Select(bone => new BonePose(bone.Place, bone.Turn, bone.Scale))];

    public RigSkeleton Skeleton { get; } = skeleton;

    /// <summary>By their number in the skeleton.</summary>
    public IReadOnlyList<SceneObject> Bones => bones;

    /// <summary>How the bones stand when nothing moves them.</summary>
    public ReadOnlySpan<BonePose> Rest => rest;

    /// <summary>The bone of that name, or null.</summary>
    public SceneObject? Find(string name) => Skeleton.Find(name) is >= 0 and var i ? bones[i] : null;

    /// <summary>The face that is shown instead of a clip's smiles; null to leave those.</summary>
    public Expression? Mood { get; set; }

    /// <summary>The hand that holds something. It stays a fist whatever shape a clip gives it, unless the clip needs empty hands.</summary>
    public BodySwitch Grip { get; set; }

    public int this[BodySwitch which]
    {
        get => which == Grip && which != BodySwitch.None && switches[(int)BodySwitch.EmptyHands] == 0 ? (int)HandShape.Fist
            : which == BodySwitch.Face && Mood is { } mood ? (int)Worn(mood, (Expression)switches[(int)which])
            : switches[(int)which];
        set => switches[(int)which] = (ushort)value;
    }

    public void Show(ReadOnlySpan<BonePose> pose)
    {
        for (var i = 0; i < bones.Length; i++)
        {
            if (Skeleton.Bones[i].HalfOf is >= 0 and var leader) FollowHalf(bones[i], pose[leader], rest[leader].Turn);
            else Place(bones[i], pose[i]);
        }
    }

    protected override void OnAttach()
    {
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = Skeleton.Bones[i];
            bones[i] = new SceneObject(bone.Name, bone.Parent < 0 ? Object : bones[bone.Parent]);
            Place(bones[i], rest[i]);
        }
    }

    /// <summary>The face that a mood makes of a clip's. A blink smiles, so in moods that don't, the eyes close sadly or stay open.</summary>
    private static Expression Worn(Expression mood, Expression face) => face switch
    {
        Expression.Smile or Expression.Joy => mood,
        Expression.Blink when mood is Expression.Worry or Expression.Plead => Expression.Sad,
        Expression.Blink when mood is not (Expression.Smile or Expression.Joy) => mood,
        _ => face,
    };

    private static void Place(SceneObject bone, in BonePose pose)
    {
        bone.LocalPosition = pose.Place;
        bone.LocalTurn = pose.Turn;
        bone.LocalScale = new Vector3(pose.Scale);
    }

    private static void FollowHalf(SceneObject helper, in BonePose leader, Quaternion unturned)
    {
        helper.LocalPosition = leader.Place;
        helper.LocalTurn = Quaternion.Slerp(unturned, leader.Turn, 0.5f);
    }
}
