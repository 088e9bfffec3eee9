using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Where the joints of a dancer are in a picture of 640 by 960; left and right as the viewer sees them.</summary>
internal sealed record Pose(SKPoint Head, float Tilt, SKPoint Neck, SKPoint Waist, SKPoint Hip)
{
    public required Arm Left { get; init; }
    public required Arm Right { get; init; }
    public required Leg LeftLeg { get; init; }
    public required Leg RightLeg { get; init; }

    public sealed record Arm(SKPoint Shoulder, SKPoint Elbow, SKPoint Hand);

    public sealed record Leg(SKPoint Knee, SKPoint Ankle, float ToeDegrees, bool ToeLeft = false);
}
