/*
 * Models the left hand and its glove as distance fields, negative inside, which Mesher turns into
 * triangles. Shape carries a place into the hand's own axes, joins palm, fingers, thumb and wrist
 * there, and scales the distance back to metres. The pose is chosen in Finger and Thumb alone, so
 * bare hands and gloves take the same poses.
 */
using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Hands of a drawn figure: large, with thick fingers that can be told apart from far.</summary>
internal static class Hand
{
    private static readonly Vector3 wrist = Skeleton.Joint(Bone.HandL);
    /// <summary>
    /// From the little finger to the forefinger, before scaling by the hand's size: 0.031 becomes
    /// about 0.049 m at 1.58.
    /// </summary>
    private static readonly float[] lengths = [0.022f, 0.029f, 0.031f, 0.028f];

    public static Piece Make(string name, Physique physique, HandShape shape, int triangles = 460) =>
        Part(Mesher.Mesh(new(name, SurfaceLook.Skin) { Shape = place => Shape(place, physique.HandSize, shape) },
            new(wrist.X - 0.07f, wrist.Y - 0.16f, -0.08f), new(wrist.X + 0.16f, wrist.Y + 0.08f, 0.10f), 0.0037f, triangles, 0.03f, 0.0035f))
        .Hang(Drape.Hand);

    /// <summary>Makes the hand dark between the fingers, where the surface is hollow.</summary>
    private static Piece Part(Piece hand)
    {
        const float reach = 0.006f;
        // Looks 6 mm out along the normal. Over open skin the field there is about 6 mm, a ratio
        // near 1; between fingers another surface is closer, so the ratio and the openness fall.
        foreach (ref var vertex in hand.Span) vertex.Openness = Ramp(0.45f, 0.80f, hand.Shape!(vertex.Place + vertex.Normal * reach) / reach);
        return hand;
    }

    /// <summary>Close to the skin, with a cuff at the wrist.</summary>
    public static Piece Glove(string name, HandShape shape, Paint paint) =>
        Mesher.Mesh(new(name) { Shape = place => Gloved(place, shape), Paint = paint },
            new(wrist.X - 0.08f, wrist.Y - 0.17f, -0.09f), new(wrist.X + 0.17f, wrist.Y + 0.09f, 0.11f), 0.0040f, 520, 0.03f, 0.0035f);

    /// <summary>
    /// Gloves are cut to the boy's hand, the larger of the two physiques, and 1.2 mm beyond its
    /// skin.
    /// </summary>
    private static float Gloved(Vector3 place, HandShape shape)
    {
        // The cuff fits in every sleeve.
        var cuff = Limb(place, wrist - Skeleton.ArmDirection * 0.020f, wrist + Skeleton.ArmDirection * 0.004f, 0.0290f, 0.0265f);
        var along = Vector3.Dot(place - wrist, Skeleton.ArmDirection);
        // Keeps the cuff from 0.026 m behind the wrist to 0.006 m past it. The hand is cut at
        // 0.022 m behind, so its end is hidden inside the cuff.
        cuff = Common(cuff, MathF.Abs(along + 0.010f) - 0.016f, 0.004f);
        var hand = Common(Shape(place, Physique.Boy.HandSize, shape) - 0.0012f, -0.022f - along, 0.002f);
        return Join(hand, cuff, 0.004f);
    }

    /// <summary>x runs along the fingers, y out of the palm, z towards the thumb.</summary>
    private static float Shape(Vector3 place, float size, HandShape shape)
    {
        var from = place - wrist;
        var at = new Vector3(Vector3.Dot(from, Skeleton.ArmDirection), Vector3.Dot(from, Skeleton.Palm), from.Z) / size;
        var d = Box(at, new(0.028f, 0, 0), new(0.022f, 0.0125f, 0.0205f), 0.0115f);
        // The small blend keeps the grooves between fingers; thumb and wrist get wider ones to
        // flow into the palm.
        for (var finger = 0; finger < 4; finger++) d = Join(d, Finger(at, finger, shape), 0.0023f);
        d = Join(d, Thumb(at, shape), 0.007f);
        // The place was divided by the size, so the distance must be multiplied by it to be in
        // metres again.
        return Join(d, Limb(at, new(-0.016f, 0, 0), new(0.012f, 0, 0), 0.0138f, 0.0152f), 0.012f) * size;
    }

    /// <param name="finger">From 0 for the little finger to 3 for the forefinger.</param>
    private static float Finger(Vector3 at, int finger, HandShape shape)
    {
        var z = -0.0162f + finger * 0.0108f;
        var root = new Vector3(0.046f, 0, z);
        // Pointing leaves only the forefinger straight, and the peace sign the forefinger and its
        // neighbour.
        var isCurled = shape == HandShape.Fist || shape == HandShape.Point && finger != 3 || shape == HandShape.Peace && finger < 2;
        if (isCurled)
        {
            var knuckle = new Vector3(0.054f, 0.013f, z);
            // The finger goes out to the knuckle and folds back over the palm. A plain minimum
            // keeps the crease sharp.
            return MathF.Min(Limb(at, root - new Vector3(0.004f, 0, 0), knuckle, 0.0088f, 0.0086f), Limb(at, knuckle, new(0.036f, 0.020f, z), 0.0086f, 0.0076f));
        }
        if (shape == HandShape.Heart)
        {
            // A finger that forms half a heart: it arches over to the fingers of the other hand.
            var (top, end) = (new Vector3(0.076f, 0.020f, z * 0.9f), new Vector3(0.058f, 0.044f, z * 0.8f));
            return MathF.Min(Limb(at, root - new Vector3(0.004f, 0, 0), top, 0.0084f, 0.0080f), Limb(at, top, end, 0.0080f, 0.0068f));
        }
        // Sideways shift of the tip. Open sets tips 0.0108 * 1.42 = 0.0153 apart, more than their
        // thickness of 0.0132, so gaps show; the default 0.10 leaves them touching.
        var fan = shape switch { HandShape.Peace => finger == 3 ? 0.011f : -0.006f, HandShape.Open => z * 0.42f, _ => z * 0.10f };
        var isRelaxed = shape == HandShape.Relaxed;
        var (length, bend) = (lengths[finger], isRelaxed ? 0.012f : 0.003f);
        Vector3 middle = root + new Vector3(length * 0.55f, bend * 0.3f, fan * 0.5f), tip = root + new Vector3(length * (isRelaxed ? 0.92f : 1), bend, fan);
        return MathF.Min(Limb(at, root, middle, 0.0078f, 0.0076f), Limb(at, middle, tip, 0.0076f, 0.0066f));
    }

    private static float Thumb(Vector3 at, HandShape shape)
    {
        var isTucked = shape is HandShape.Fist or HandShape.Point or HandShape.Peace;
        var joint = shape == HandShape.Heart ? new(0.002f, 0.022f, 0.014f) : new Vector3(0.028f, 0.008f, isTucked ? 0.025f : 0.031f);
        // A tucked thumb ends at y = 0.024, just beyond the curled fingertips at 0.020, so it lies
        // across them.
        var tip = isTucked ? new(0.044f, 0.024f, 0.010f) : shape switch
        {
            HandShape.Open => new(0.042f, 0.006f, 0.045f),
            HandShape.Heart => new(-0.008f, 0.044f, 0.010f),
            _ => new Vector3(0.046f, 0.012f, 0.032f),
        };
        return Join(Limb(at, new(0.010f, 0.003f, 0.012f), joint, 0.0100f, 0.0088f), Limb(at, joint, tip, 0.0088f, 0.0072f), 0.004f);
    }
}
