using System.Numerics;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// How a dancer stands. Angles are in degrees, lengths in points of the figure; left and right as the viewer sees them.
/// </summary>
/// <param name="Hips">Aside from the middle, and down from upright.</param>
/// <param name="Turn">Where the face looks, from -1 (left) to 1 (right).</param>
internal readonly record struct DancerPose(Vector2 Hips, float HipTilt, float Lean, float Nod, float Turn)
{
    public required Arm LeftArm { get; init; }
    public required Arm RightArm { get; init; }
    public required Leg LeftLeg { get; init; }
    public required Leg RightLeg { get; init; }

    /// <summary>How far loose hair lags behind.</summary>
    public float Sway { get; init; }

    public static DancerPose Blend(in DancerPose from, in DancerPose to, float share) => new(
        Vector2.Lerp(from.Hips, to.Hips, share), float.Lerp(from.HipTilt, to.HipTilt, share), float.Lerp(from.Lean, to.Lean, share),
        float.Lerp(from.Nod, to.Nod, share), float.Lerp(from.Turn, to.Turn, share))
    {
        LeftArm = Arm.Blend(from.LeftArm, to.LeftArm, share),
        RightArm = Arm.Blend(from.RightArm, to.RightArm, share),
        LeftLeg = Leg.Blend(from.LeftLeg, to.LeftLeg, share),
        RightLeg = Leg.Blend(from.RightLeg, to.RightLeg, share),
        Sway = float.Lerp(from.Sway, to.Sway, share),
    };

    /// <param name="Shoulder">0 hangs down, 90 points outwards, 180 up.</param>
    /// <param name="Elbow">Turns the forearm on in the same way.</param>
    public readonly record struct Arm(float Shoulder, float Elbow, float Wrist = 0, DancerPart Hand = DancerPart.HandOpen)
    {
        public static Arm Blend(in Arm from, in Arm to, float share) => new(
            float.Lerp(from.Shoulder, to.Shoulder, share), float.Lerp(from.Elbow, to.Elbow, share), float.Lerp(from.Wrist, to.Wrist, share),
            share < 0.5f ? from.Hand : to.Hand);
    }

    /// <summary>Where the foot stands: outwards from the middle, and up from the floor. The knee finds its own place.</summary>
    public readonly record struct Leg(float Out, float Up = 0, float Toe = 0)
    {
        /// <summary>How high a foot is lifted for each point of its way.</summary>
        private const float Step = 0.5f;

        public static Leg Blend(in Leg from, in Leg to, float share) => new(
            float.Lerp(from.Out, to.Out, share),
            MathF.Max(0, float.Lerp(from.Up, to.Up, share)) + MathF.Max(0, share * (1 - share)) * 4 * Step * MathF.Abs(to.Out - from.Out),
            float.Lerp(from.Toe, to.Toe, share));
    }
}
