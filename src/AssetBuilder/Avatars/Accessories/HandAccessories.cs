using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Worn on the hands or held in them. What is held runs from the little finger to the thumb.</summary>
internal static class HandAccessories
{
    private static readonly Vector3 palm = Skeleton.Joint(Bone.HandL) + Skeleton.ArmDirection * 0.055f;

    /// <summary>How far what is held leans towards the finger tips, in radians: upright, its upper end would seem to lie on the wrist of a stretched arm.</summary>
    public const float Lean = 0.55f;

    /// <summary>Gloves for every shape that hands take.</summary>
    public static List<Piece> Gloves(Dyes dyes)
    {
        var pieces = new List<Piece>();
        foreach (var shape in Enum.GetValues<HandShape>())
        {
            var left = Painting.Bake(Hand.Glove("glove_" + shape, shape, Paint), 420);
            left.Hang(Drape.Hand);
            pieces.Add(left.Switched(BodySwitch.LeftHand, (int)shape));
            pieces.Add(left.Mirrored(left.Name + "_r").Switched(BodySwitch.RightHand, (int)shape));
        }
        return pieces;

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var from = place - Skeleton.Joint(Bone.HandL);
            float along = Vector3.Dot(from, Skeleton.ArmDirection), under = Vector3.Dot(from, Skeleton.Palm);
            if (along < -0.004f) return along < -0.014f ? dyes.Trimming : Colours.Matt(dyes.Second);
            // Three seams on the back of the hand.
            var seam = MathF.Abs(from.Z) < 0.0022f || MathF.Abs(MathF.Abs(from.Z) - 0.013f) < 0.0022f;
            return under < 0 && along is > 0.020f and < 0.058f && seam ? dyes.Trimming : Colours.Matt(dyes.Main);
        }
    }

    public static List<Piece> Microphone(Dyes dyes) =>
    [
        Held("mic", at => Join(Limb(at, new(0, 0, -0.062f), new(0, 0, 0.086f), 0.0105f, 0.0160f), Ellipsoid(at, new(0, 0, 0.106f), new(0.0265f, 0.0265f, 0.0275f)), 0.003f), at =>
        {
            if (at.Z < 0.086f) return at.Z is > 0.074f or < -0.054f ? dyes.Trimming : Colours.Matt(dyes.Main);
            var mesh = MathF.Sin(MathF.Atan2(at.X, at.Y) * 9) * MathF.Sin(at.Z * 480);
            return new(Vector3.Lerp(dyes.Light, dyes.Second, mesh > 0.1f ? 0.55f : 0), 0.15f);
        }, 900),
    ];

    /// <summary>A heart that glows in a clear ball, as fans wave it.</summary>
    public static List<Piece> LightStick(Dyes dyes) =>
    [
        Held("stick", at => Join(Limb(at, new(0, 0, -0.048f), new(0, 0, 0.052f), 0.0115f, 0.0115f),
            Common(Limb(at, new(0, 0, 0.052f), new(0, 0, 0.064f), 0.022f, 0.024f), MathF.Abs(at.Z - 0.058f) - 0.008f, 0.003f), 0.004f),
            at => at.Z > 0.048f || MathF.Abs(at.Z + 0.030f) < 0.004f ? dyes.Trimming : Colours.Matt(dyes.Main), 460),
        Held("heart", at =>
        {
            var side = new Vector3(MathF.Abs(at.X), at.Y, at.Z);
            var heart = Join(Limb(side, new(0, 0, 0.070f), new(0.0200f, 0, 0.112f), 0.012f, 0.0225f), Limb(side, new(0, 0, 0.072f), new(0, 0, 0.104f), 0.013f, 0.016f), 0.010f);
            return Common(heart, MathF.Abs(at.Y) - 0.020f, 0.014f);
        }, at => new(Vector3.Lerp(dyes.Second, Vector3.One, 0.55f * Ramp(0.016f, 0.004f, Length(at.X + 0.014f, at.Z - 0.118f))), 0.9f), 620),
    ];

    /// <param name="shape">The thing's shape, with x and y across it and z towards the thumb.</param>
    /// <param name="wide">How far it reaches to any side.</param>
    public static Piece Held(string name, Func<Vector3, float> shape, Func<Vector3, Vector4> paint, int triangles, float wide = 0.06f)
    {
        var middle = palm + Skeleton.Palm * 0.022f;
        var (sin, cos) = MathF.SinCos(Lean);
        wide += 0.16f * sin;
        return Painting.Bake(Mesher.Mesh(new(name) { Shape = place => shape(To(place)), Paint = (place, _) => paint(To(place)) },
            middle - new Vector3(wide, wide, 0.085f), middle + new Vector3(wide, wide, 0.16f), 0.0036f, triangles, 0.03f, 0.003f),
            800).Hang(static _ => BoneWeights.Of(Bone.HandL)).Switched(BodySwitch.EmptyHands, 0);

        Vector3 To(Vector3 place)
        {
            var from = place - middle;
            var along = Vector3.Dot(from, Skeleton.ArmDirection);
            return new(along * cos - from.Z * sin, Vector3.Dot(from, Skeleton.Palm), from.Z * cos + along * sin);
        }
    }
}
