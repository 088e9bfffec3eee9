using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Decides which bones move a place. That follows from the place alone, so everything of a kind bends alike and no layer pokes through
/// another. Across a joint the shares are (1-t)², 2t(1-t) and t²: one bone, the half-turned helper, the next.
/// </summary>
internal static class Drape
{
    /// <summary>For skin, and for what moves exactly like it.</summary>
    public static BoneWeights Body(Vector3 place) => OnBody(place, hasNeck: true, hasAnkles: true);

    public static BoneWeights Top(Vector3 place) => OnBody(place, hasNeck: false, hasAnkles: true);

    public static BoneWeights Trousers(Vector3 place) => OnBody(place, hasNeck: true, hasAnkles: false);

    /// <summary>Skirts and coat tails hang in panels from the waist, which fold where they lie on a lap.</summary>
    public static BoneWeights Skirt(Vector3 place) => Hanging(place, 1);

    /// <summary>Tulle is so stiff that its top layer hardly gives way, but the lowest lies on a lap.</summary>
    /// <param name="low">0 for the top layer, 1 for the lowest.</param>
    public static BoneWeights Tulle(Vector3 place, float low) => Hanging(place, Mix(0.35f, 1, low));

    private static BoneWeights Hanging(Vector3 place, float free)
    {
        Span<float> shares = stackalloc float[Skeleton.Count];
        free *= Ramp(0.760f, 0.700f, place.Y);
        var below = Ramp(Skeleton.Fold + 0.035f, Skeleton.Fold - 0.035f, place.Y);
        var around = (MathF.Atan2(place.X, place.Z) / MathF.Tau + 1) * Skeleton.Panels;
        var (first, share) = ((int)around % Skeleton.Panels, Skeleton.Follow(around - MathF.Floor(around)));
        shares[(int)Bone.Bip01] = 1 - free;
        foreach (var (panel, part) in (ReadOnlySpan<(int, float)>)[(first, 1 - share), ((first + 1) % Skeleton.Panels, share)])
        {
            shares[(int)Bone.SkirtF + panel] = free * part * (1 - below);
            shares[(int)Bone.HemF + panel] = free * part * below;
        }
        return BoneWeights.Of(shares);
    }

    /// <summary>The head stands on a neck that blends into the chest.</summary>
    public static BoneWeights Head(Vector3 place)
    {
        Span<float> shares = stackalloc float[Skeleton.Count];
        var head = MathF.Max(Ramp(1.01f, 1.06f, place.Y), place.Y > 1.02f ? Ramp(0.025f, 0.045f, place.Z) : 0);
        var neck = (1 - head) * Ramp(0.95f, 0.985f, place.Y);
        shares[(int)Bone.Head] = head;
        shares[(int)Bone.Neck] = neck;
        shares[(int)Bone.Chest] = 1 - head - neck;
        return BoneWeights.Of(shares);
    }

    /// <summary>A shoe goes with the foot; the shaft of a boot with the shin.</summary>
    public static BoneWeights Shoe(Vector3 place)
    {
        Span<float> shares = stackalloc float[Skeleton.Count];
        // A collar leans with the leg in it, the instep doesn't.
        var collar = Ramp(0.072f, 0.115f, place.Y) * Ramp(0.055f, 0.020f, place.Z);
        var shin = MathF.Max(collar, 0.85f * Ramp(0.085f, 0.150f, place.Y) + 0.15f * Ramp(0.150f, 0.200f, place.Y));
        shares[(int)(place.X > 0 ? Bone.FootL : Bone.FootR)] = 1 - shin;
        shares[(int)(place.X > 0 ? Bone.ShinL : Bone.ShinR)] = shin;
        return BoneWeights.Of(shares);
    }

    /// <summary>The root of the left hand stays in its sleeve.</summary>
    public static BoneWeights Hand(Vector3 place)
    {
        Span<float> shares = stackalloc float[Skeleton.Count];
        var hand = Ramp(-0.014f, 0.014f, Vector3.Dot(place - Skeleton.Joint(Bone.HandL), Skeleton.ArmDirection));
        shares[(int)Bone.HandL] = hand;
        shares[(int)Bone.ForearmL] = 1 - hand;
        return BoneWeights.Of(shares);
    }

    /// <summary>Hair that hangs from the back of the head.</summary>
    public static BoneWeights Tail(Vector3 place)
    {
        Span<float> shares = stackalloc float[Skeleton.Count];
        float hangs = Ramp(1.30f, 1.24f, place.Y), second = Ramp(1.25f, 1.10f, place.Y), third = Ramp(1.08f, 0.92f, place.Y);
        shares[(int)Bone.Head] = 1 - hangs;
        shares[(int)Bone.Tail1] = hangs * (1 - second);
        shares[(int)Bone.Tail2] = hangs * second * (1 - third);
        shares[(int)Bone.Tail3] = hangs * second * third;
        return BoneWeights.Of(shares);
    }

    /// <summary>Hair that hangs beside the face.</summary>
    public static BoneWeights Side(Vector3 place)
    {
        Span<float> shares = stackalloc float[Skeleton.Count];
        float hangs = Ramp(1.26f, 1.10f, place.Y), low = Ramp(1.14f, 0.98f, place.Y);
        shares[(int)Bone.Head] = 1 - hangs;
        shares[(int)(place.X > 0 ? Bone.SideL1 : Bone.SideR1)] = hangs * (1 - low);
        shares[(int)(place.X > 0 ? Bone.SideL2 : Bone.SideR2)] = hangs * low;
        return BoneWeights.Of(shares);
    }

    private static BoneWeights OnBody(Vector3 place, bool hasNeck, bool hasAnkles)
    {
        Span<float> shares = stackalloc float[Skeleton.Count];
        var (at, isLeft) = (OnLeft(place), place.X > 0);
        var along = Vector3.Dot(at - Skeleton.Joint(Bone.ArmL), Skeleton.ArmDirection);
        var onArm = Ramp(-0.045f, 0.050f, along) * Ramp(-0.016f, 0.034f, Physique.Girl.Torso(at) - Physique.Girl.Arm(at));
        var torso = (1 - onArm) * (1 - onArm);
        shares[(int)(isLeft ? Bone.ShoulderL : Bone.ShoulderR)] = 2 * onArm * (1 - onArm);
        var forearm = Bend(shares, Even(-0.065f, 0.065f, along - Skeleton.UpperArm), onArm * onArm, isLeft ? Bone.ArmL : Bone.ArmR, isLeft ? Bone.ElbowL : Bone.ElbowR);
        shares[(int)(isLeft ? Bone.ForearmL : Bone.ForearmR)] += forearm;

        float leg = Even(0.685f, 0.555f, at.Y), left = Ramp(-0.022f, 0.022f, place.X);
        var ankle = hasAnkles ? Ramp(0.100f, 0.060f, at.Y) : 0;
        AddLeg(shares, torso * left, leg, at.Y, ankle, Bone.HipL, Bone.ThighL, Bone.KneeL, Bone.ShinL, Bone.FootL);
        AddLeg(shares, torso * (1 - left), leg, at.Y, ankle, Bone.HipR, Bone.ThighR, Bone.KneeR, Bone.ShinR, Bone.FootR);

        var trunk = torso * (1 - leg) * (1 - leg);
        float spine = Ramp(0.69f, 0.77f, at.Y), chest = Ramp(0.78f, 0.87f, at.Y), neck = hasNeck ? Ramp(0.965f, 0.995f, at.Y) : 0;
        shares[(int)Bone.Bip01] += trunk * (1 - spine);
        shares[(int)Bone.Spine] += trunk * spine * (1 - chest);
        shares[(int)Bone.Chest] += trunk * spine * chest * (1 - neck);
        shares[(int)Bone.Neck] += trunk * spine * chest * neck;
        return BoneWeights.Of(shares);
    }

    private static void AddLeg(Span<float> shares, float share, float leg, float height, float ankle, Bone hip, Bone thigh, Bone knee, Bone shin, Bone foot)
    {
        shares[(int)hip] += share * 2 * leg * (1 - leg);
        var lower = Bend(shares, Even(0.430f, 0.280f, height), share * leg * leg, thigh, knee);
        shares[(int)shin] += lower * (1 - ankle);
        shares[(int)foot] += lower * ankle;
    }

    /// <returns>The share that is left for the next bone.</returns>
    private static float Bend(Span<float> shares, float t, float share, Bone bone, Bone helper)
    {
        shares[(int)bone] += share * (1 - t) * (1 - t);
        shares[(int)helper] += share * 2 * t * (1 - t);
        return share * t * t;
    }

    private static float Even(float from, float to, float x) => Math.Clamp((x - from) / (to - from), 0, 1);
}
