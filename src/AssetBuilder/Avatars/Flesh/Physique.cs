using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The body of one sex on the joints that both share. Clothes are cut to it, so they always fit.</summary>
internal sealed record Physique(char Letter)
{
    public static readonly Physique Girl = new('f');

    public static readonly Physique Boy = new('m')
    {
        Chest = new(0.094f, 0.096f, 0.066f),
        Waist = new(0.075f, 0.100f, 0.057f),
        Hips = new(0.084f, 0.070f, 0.064f),
        Shoulders = 0.079f,
        ShoulderRound = 0.0375f,
        ArmRadii = new(0.0370f, 0.0300f, 0.0250f),
        LegRadii = new(0.0490f, 0.0340f, 0.0245f),
        Neck = 0.0375f,
        HandSize = 1.58f,
    };

    public bool IsGirl => Letter == 'f';

    public Vector3 Chest { get; init; } = new(0.083f, 0.094f, 0.061f);
    public Vector3 Waist { get; init; } = new(0.062f, 0.100f, 0.050f);
    public Vector3 Hips { get; init; } = new(0.089f, 0.073f, 0.067f);

    /// <summary>How far out the shoulders reach; <see cref="ShoulderRound"/> is how round they are.</summary>
    public float Shoulders { get; init; } = 0.068f;

    /// <inheritdoc cref="Shoulders"/>
    public float ShoulderRound { get; init; } = 0.0325f;

    /// <summary>At the shoulder, the elbow and the wrist.</summary>
    public Vector3 ArmRadii { get; init; } = new(0.0330f, 0.0270f, 0.0220f);

    /// <summary>At the hip, the knee and the ankle.</summary>
    public Vector3 LegRadii { get; init; } = new(0.0500f, 0.0315f, 0.0215f);

    public float Neck { get; init; } = 0.0325f;

    /// <summary>How much larger than life hands are, since small ones get lost in a dance.</summary>
    public float HandSize { get; init; } = 1.46f;

    /// <summary>How far each leg is moved outwards at a height. The legs stand apart at rest, or they would melt into one.</summary>
    public static float Spread(float height) => MathF.Max(0, 0.63f - height) * 0.10f;

    /// <summary>The place as it would lie on a left leg that hangs straight down.</summary>
    public static Vector3 OnLeg(Vector3 place) => new(MathF.Abs(place.X) - Spread(place.Y), place.Y, place.Z);

    /// <param name="loose">How far the cloth hangs off the skin.</param>
    public float Torso(Vector3 place, float loose = 0)
    {
        var wide = new Vector3(loose, loose, loose);
        var d = Ellipsoid(place, new(0, 0.885f, -0.002f), Chest + wide);
        d = Join(d, Ellipsoid(place, new(0, 0.775f, 0), Waist + wide with { Y = 0 }), 0.05f);
        d = Join(d, Ellipsoid(place, new(0, 0.670f, 0), Hips + wide with { Y = 0 }), 0.05f);
        return Join(d, Limb(place, new(-Shoulders, 0.940f, -0.006f), new(Shoulders, 0.940f, -0.006f), ShoulderRound + loose, ShoulderRound + loose), 0.03f);
    }

    /// <param name="place">On the left side.</param>
    public float Arm(Vector3 place, float loose = 0) => Sleeve(place, ArmRadii + new Vector3(loose));

    /// <param name="place">On the left side.</param>
    /// <param name="radii">At the shoulder, the elbow and the end.</param>
    /// <param name="end">How much of the forearm it covers.</param>
    public static float Sleeve(Vector3 place, Vector3 radii, float end = 1)
    {
        Vector3 shoulder = Skeleton.Joint(Bone.ArmL), elbow = Skeleton.Joint(Bone.ForearmL), wrist = Skeleton.Joint(Bone.HandL);
        return Join(Limb(place, shoulder, elbow, radii.X, radii.Y), Limb(place, elbow, Vector3.Lerp(elbow, wrist, end), radii.Y, radii.Z), 0.02f);
    }

    /// <param name="place">As <see cref="OnLeg"/> gives it.</param>
    public float Leg(Vector3 place)
    {
        Vector3 knee = new(0.054f, 0.355f, 0.004f), ankle = new(0.056f, 0.080f, -0.008f);
        var d = Join(Limb(place, new(0.052f, 0.630f, 0), knee, LegRadii.X, LegRadii.Y), Limb(place, knee, ankle, LegRadii.Y, LegRadii.Z), 0.03f);
        // The calf swells below the knee, more on its outer side, and the kneecap stands out a little.
        d = Join(d, Ellipsoid(place, new(0.0565f, 0.258f, -0.012f), new(LegRadii.Y + 0.0035f, 0.070f, LegRadii.Y + 0.0060f)), 0.028f);
        return Join(d, Ellipsoid(place, new(0.054f, 0.357f, 0.020f), new(0.0190f, 0.0225f, 0.0180f)), 0.010f);
    }
}
