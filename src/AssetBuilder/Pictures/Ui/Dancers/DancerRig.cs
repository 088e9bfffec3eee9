using System.Numerics;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The bones of all dancers: says where each part lies in a pose. The middle of the floor is (0, 0), and y runs down.</summary>
internal static class DancerRig
{
    public const float UpperArm = 82, Forearm = 76, Thigh = 138, Shin = 138, Ankle = 30;

    /// <summary>How large the parts' pictures are made.</summary>
    public const float UnitsPerPoint = 0.65f;

    /// <summary>From the floor to the hips of a dancer who stands upright.</summary>
    public const float HipHeight = 306;

    /// <summary>How far the features move when the face turns: enough to make a flat head look round.</summary>
    private const float FaceTurn = 9, HairTurn = 3;

    private const float HeadSize = 0.92f;

    private const float Degree = MathF.PI / 180;

    public static readonly Vector2 Shoulder = new(47, -94), Neck = new(0, -112), Skull = new(0, -97), HairTie = new(84, -44), HipJoint = new(27, 6), Waist = new(0, -30);

    /// <summary>Hands over the parts from the rearmost to the foremost, each with its way from its own joint to the figure.</summary>
    public static void Place<T>(in DancerPose pose, T target, Action<T, DancerPart, Matrix3x2> put)
    {
        var hips = Bone(pose.HipTilt, new Vector2(pose.Hips.X, pose.Hips.Y - HipHeight));
        var chest = Bone(pose.Lean - pose.HipTilt, Waist) * hips;
        var head = Matrix3x2.CreateScale(HeadSize) * Bone(0, Skull) * Bone(pose.Nod, Neck) * chest;
        var left = ArmOf(pose.LeftArm, -1, chest);
        var right = ArmOf(pose.RightArm, 1, chest);

        put(target, DancerPart.HairBack, Matrix3x2.CreateTranslation(-pose.Turn * HairTurn, 0) * head);
        put(target, DancerPart.Tail, Bone(pose.Sway, HairTie) * Side(-1) * head);
        put(target, DancerPart.Tail, Bone(-pose.Sway, HairTie) * head);
        put(target, DancerPart.Hips, hips);
        PutLeg(pose.LeftLeg, -1, hips, target, put);
        PutLeg(pose.RightLeg, 1, hips, target, put);
        put(target, DancerPart.Skirt, hips);
        put(target, DancerPart.Chest, chest);
        put(target, DancerPart.UpperArm, left.Upper);
        put(target, DancerPart.UpperArm, right.Upper);
        put(target, DancerPart.Collar, chest);
        put(target, DancerPart.Head, head);
        var face = Matrix3x2.CreateTranslation(pose.Turn * FaceTurn, 0) * head;
        put(target, DancerPart.Mouth, face);
        put(target, DancerPart.Eyes, face);
        put(target, DancerPart.Hair, Matrix3x2.CreateTranslation(pose.Turn * HairTurn, 0) * head);
        put(target, pose.LeftArm.Hand, left.Hand);
        put(target, DancerPart.Forearm, left.Fore);
        put(target, pose.RightArm.Hand, right.Hand);
        put(target, DancerPart.Forearm, right.Fore);
    }

    private static (Matrix3x2 Upper, Matrix3x2 Fore, Matrix3x2 Hand) ArmOf(in DancerPose.Arm arm, float side, in Matrix3x2 chest)
    {
        var upper = Bone(-arm.Shoulder, Shoulder) * Side(side) * chest;
        var fore = Bone(-arm.Elbow, new Vector2(0, UpperArm)) * upper;
        return (upper, fore, Bone(-arm.Wrist, new Vector2(0, Forearm)) * fore);
    }

    /// <summary>The foot stays where the pose wants it; the knee gives way outwards.</summary>
    private static void PutLeg<T>(in DancerPose.Leg leg, float side, in Matrix3x2 hips, T target, Action<T, DancerPart, Matrix3x2> put)
    {
        var hip = Vector2.Transform(HipJoint with { X = HipJoint.X * side }, hips) * new Vector2(side, 1);
        var way = new Vector2(leg.Out, -leg.Up - Ankle) - hip;
        var length = Math.Clamp(way.Length(), Thigh - Shin + 1, Thigh + Shin - 0.5f);
        var down = MathF.Atan2(way.X, way.Y) / Degree;
        var thigh = down + Corner(Thigh, length, Shin);
        var shin = down - Corner(Shin, length, Thigh);
        var upper = Bone(-thigh, hip);
        var knee = Vector2.Transform(new Vector2(0, Thigh), upper);
        var lower = Bone(-shin, knee);
        put(target, DancerPart.Thigh, upper * Side(side));
        put(target, DancerPart.Shin, lower * Side(side));
        put(target, DancerPart.Foot, Bone(-leg.Toe, Vector2.Transform(new Vector2(0, Shin), lower)) * Side(side));
    }

    /// <summary>The angle of a triangle between the sides <paramref name="a"/> and <paramref name="b"/>.</summary>
    private static float Corner(float a, float b, float opposite) =>
        MathF.Acos(Math.Clamp((a * a + b * b - opposite * opposite) / (2 * a * b), -1, 1)) / Degree;

    private static Matrix3x2 Bone(float degrees, Vector2 joint) => Matrix3x2.CreateRotation(degrees * Degree) * Matrix3x2.CreateTranslation(joint);

    private static Matrix3x2 Side(float side) => Matrix3x2.CreateScale(side, 1);
}
