using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// The material of all tops and bottoms: measures, folds, bands and emblems. Places have to be on the left half of the body; those on the
/// right are mirrored with <see cref="Fields.OnLeft"/> before.
/// </summary>
internal static class Cloth
{
    /// <summary>How far from the foot of the neck a neckline's band reaches.</summary>
    private const float NeckBandWidth = 0.0665f;

    private static readonly Vector3 shoulder = Skeleton.Joint(Bone.ArmL), elbow = Skeleton.Joint(Bone.ForearmL), wrist = Skeleton.Joint(Bone.HandL);

    /// <summary>Metres from the shoulder towards the hand.</summary>
    public static float AlongSleeve(Vector3 at) => Vector3.Dot(at - shoulder, Skeleton.ArmDirection);

    /// <summary>Metres above the middle of the sleeve.</summary>
    public static float AboveSleeve(Vector3 at) => -Vector3.Dot(at - shoulder, Skeleton.Palm);

    /// <summary>Whether a place belongs to the sleeve. The side of the body behind the sleeve doesn't, since it shows when the arm is raised.</summary>
    public static bool IsSleeve(Vector3 at)
    {
        var along = AlongSleeve(at);
        return along > 0.02f && at.X > 0.105f && (at.X > 0.130f || AboveSleeve(at) > -0.060f) && (at - shoulder - Skeleton.ArmDirection * along).Length() < 0.078f;
    }

    /// <summary>A place on the way from the elbow (0) to the wrist (1).</summary>
    public static Vector3 OnForearm(float share) => Vector3.Lerp(elbow, wrist, share);

    public static float Cuff(Vector3 at, float radius, float from = 0.90f, float to = 0.99f) => Limb(at, OnForearm(from), OnForearm(to), radius, radius);

    /// <summary>A loose body with some room over the waist, cut off at the hem.</summary>
    public static float Bodice(Physique physique, Vector3 at, float loose, float hem)
    {
        var d = Join(physique.Torso(at, loose), Ellipsoid(at, new(0, 0.800f, 0), new(physique.Chest.X + loose, 0.085f, physique.Chest.Z + loose + 0.004f)), 0.04f);
        return Common(d, hem - at.Y, 0.012f);
    }

    /// <summary>A knitted band round the body.</summary>
    public static float Band(Vector3 at, float height, float half, float wide, float deep, float round = 0.012f) =>
        Common((new Vector2(at.X / wide, at.Z / deep).Length() - 1) * MathF.Min(wide, deep), MathF.Abs(at.Y - height) - half, round);

    /// <summary>A roll round the neck that leans forward.</summary>
    public static float Collar(Vector3 at, float radius, float thickness, float tall = 1)
    {
        var from = at - new Vector3(0, 0.996f, -0.006f);
        from.Y += 0.30f * from.Z;
        return Length(Length(from.X, from.Z) - radius, from.Y / tall) - thickness;
    }

    /// <summary>A body with a flat band sewn round its neckline.</summary>
    public static float NeckBand(float body, Vector3 at) =>
        Join(body, Common(body - 0.0045f, FromNeck(at) - NeckBandWidth, 0.003f), 0.002f);

    public static bool IsNeckBand(Vector3 at) => FromNeck(at) < NeckBandWidth + 0.001f;

    /// <summary>Metres from the foot of the neck.</summary>
    public static float FromNeck(Vector3 at) => (at - new Vector3(0, 0.985f, -0.002f)).Length();

    /// <summary>A painted fold: a tapered arc, dark at its upper edge and soft below. 1 is darkest.</summary>
    public static float Fold(float x, float y, float half, float bend)
    {
        var t = x / half;
        if (MathF.Abs(t) > 1) return 0;
        float wide = 0.0066f * (1 - t * t) + 0.0003f, below = bend * (1 - t * t) - y;
        return below < 0 ? Ramp(-0.0012f, 0, below) : Ramp(wide, wide * 0.25f, below);
    }

    /// <summary>Folds at elbow, armpit and waist, where every top has them.</summary>
    public static float TopFolds(Vector3 at)
    {
        float along = AlongSleeve(at), above = AboveSleeve(at);
        if (IsSleeve(at))
        {
            return Most(Fold(above + 0.004f, along - 0.154f, 0.040f, 0.012f), Fold(above + 0.012f, along - 0.132f, 0.026f, 0.007f), Fold(above + 0.014f, along - 0.182f, 0.028f, 0.009f),
                Fold(above - 0.004f, along - 0.252f, 0.027f, 0.008f), Fold(above - 0.010f, along - 0.232f, 0.020f, 0.006f));
        }
        // The long ones are pulled from the waist to the side, and from the armpit down.
        return Most(Fold(at.X - 0.058f, at.Y - 0.776f - (at.X - 0.058f) * 0.45f, 0.040f, 0.011f), Fold(at.Y - 0.862f, at.X - 0.062f - (at.Y - 0.862f) * 0.35f, 0.034f, -0.008f),
            Fold(at.X - 0.080f, at.Y - 0.800f, 0.026f, 0.009f), Fold(at.X - 0.084f, at.Y - 0.826f, 0.018f, 0.007f),
            Fold(at.X - 0.070f, at.Y - 0.905f - (at.X - 0.07f) * 0.9f, 0.020f, -0.005f));
    }

    /// <summary>Folds at hip, knee and ankle. The place is on a straight leg.</summary>
    public static float TrouserFolds(Vector3 at) => Most(
        Fold(at.X - 0.058f, at.Y - 0.368f, 0.042f, 0.014f), Fold(at.X - 0.062f, at.Y - 0.345f, 0.036f, 0.008f), Fold(at.X - 0.066f, at.Y - 0.320f, 0.027f, -0.007f),
        Fold(at.X - 0.060f, at.Y - 0.140f, 0.036f, 0.008f), Fold(at.X - 0.060f, at.Y - 0.170f, 0.028f, -0.007f),
        Fold(at.X - 0.030f, at.Y - 0.590f - at.X * 0.5f, 0.036f, -0.006f), Fold(at.X - 0.034f, at.Y - 0.560f - at.X * 0.5f, 0.026f, -0.005f));

    /// <summary>Cloth in its folds, a little deeper in colour towards its lower end.</summary>
    public static Vector4 Dyed(Vector3 colour, float folds, float down = 0)
    {
        colour *= Vector3.Lerp(Vector3.One, new(0.90f, 0.84f, 0.94f), Math.Clamp(down, 0, 1));
        return new(Vector3.Lerp(colour, colour * new Vector3(0.76f, 0.68f, 0.83f), folds), 0);
    }

    /// <summary>How far down a top a place is: 0 at the shoulders, 1 at the hem or cuff.</summary>
    public static float DownTop(Vector3 at) => Mix(Ramp(0.95f, 0.74f, at.Y), Ramp(0.05f, 0.30f, AlongSleeve(at)) * 0.8f, Ramp(0.070f, 0.135f, at.X) * Ramp(0.110f, 0.060f, MathF.Abs(AboveSleeve(at))));

    public static Vector4 Top(Vector3 colour, Vector3 at) => Dyed(colour, TopFolds(at), DownTop(at));

    public static Vector4 Trousers(Vector3 colour, Vector3 at) => Dyed(colour, TrouserFolds(at), Ramp(0.70f, 0.15f, at.Y));

    /// <summary>Vertical ribs of a knitted band.</summary>
    public static Vector4 Knit(Vector3 colour, float around)
    {
        var rib = around - MathF.Floor(around);
        return new(rib < 0.28f ? colour * new Vector3(0.78f, 0.70f, 0.84f) : colour, 0);
    }

    private static float Most(params ReadOnlySpan<float> folds)
    {
        var most = 0f;
        foreach (var fold in folds) most = MathF.Max(most, fold);
        return most;
    }
}
