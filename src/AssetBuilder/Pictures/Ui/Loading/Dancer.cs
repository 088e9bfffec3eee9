/*
 * Builds a dancer from a pose's joints and an outfit, mostly out of tapered limbs joined into
 * larger shapes. Draw first collects the body parts from back to front and unites them with the
 * head into one silhouette. The silhouette gets the halo and the thick outline, then the parts are
 * painted over it, then the head, and last the light from both sides, clipped to the silhouette.
 * Clothes are wider limbs along the same joints as the skin, so both have to follow the same
 * points.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Draws a dancer in flat shapes with a dark outline, lit by neon from both sides.</summary>
internal static class Dancer
{
    /// <summary>
    /// HeadShape and DrawHead both use this, so that the silhouette and the painted head stay the
    /// same size.
    /// </summary>
    private const float HeadScale = 1.16f;

    public static void Draw(SKCanvas canvas, Pose pose, Outfit wear, SKColor leftLight, SKColor rightLight)
    {
        var chest = Between(pose.Left.Shoulder, pose.Right.Shoulder, 0.5f);
        // The widths given to Limb are radii, so the chest is 112 across. The top ends halfway
        // between waist and hip and is painted after the bottom, which hides the waistband beneath
        // it.
        var top = Limb(pose.Left.Shoulder, pose.Right.Shoulder, 28, 28)
            .Plus(Limb(Between(chest, pose.Waist, 0.2f), pose.Waist, 56, 45)).Plus(Limb(pose.Waist, Between(pose.Waist, pose.Hip, 0.5f), 45, 49))
            .Plus(Sleeve(pose.Left, wear)).Plus(Sleeve(pose.Right, wear));
        // The sign picks the side of the hip, -1 for the viewer's left. It must match the one
        // given to BareLeg below, or the skin shows beside the cloth.
        var bottom = Limb(pose.Waist, pose.Hip, 44, 53).Plus(Trouser(pose, pose.LeftLeg, -1, wear)).Plus(Trouser(pose, pose.RightLeg, 1, wear));
        (SKPath Shape, Tint Tint)[] parts =
        [
            (Limb(pose.Neck, pose.Head, 19, 20), wear.Skin),
            (BareArm(pose.Left), wear.Skin),
            (BareArm(pose.Right), wear.Skin),
            (BareLeg(pose, pose.LeftLeg, -1), wear.Skin),
            (BareLeg(pose, pose.RightLeg, 1), wear.Skin),
            .. Shoe(pose.LeftLeg, wear),
            .. Shoe(pose.RightLeg, wear),
            (bottom, wear.Bottom),
            (top, wear.Top),
        ];

        // One union of all the shapes keeps the halo and the thick outline round the figure as a
        // whole instead of round each limb.
        var whole = parts.Aggregate(HeadShape(pose, wear), (sum, part) => sum.Plus(part.Shape));
        canvas.Halo(whole, leftLight.WithAlpha(200), 16);
        // Goes down before the parts, which then cover whatever of this line lies inside the
        // figure.
        canvas.Stroke(whole, new(0xFF1A0C40), 17);
        // The array order is the painting order: clothes hide the skin under them, and the top
        // hides the upper edge of the bottom.
        foreach (var (shape, tint) in parts)
            Part(canvas, shape, tint);
        // The star moves 0.4 of the way sideways from chest to waist, to follow a leaning body:
        // with the chest at 300 and the waist at 330 it sits at 312.
        using var star = Shapes.Star(0, 0, 27, 13, 5, 4).At(chest.X + (pose.Waist.X - chest.X) * 0.4f, chest.Y + 52, 1, pose.Tilt);
        canvas.Fill(star, SKColors.White.WithAlpha(225));
        // The head comes after the arms, so a hand raised to the face disappears behind it.
        DrawHead(canvas, pose, wear);

        canvas.Save();
        // Keeps the light of both edges from spilling onto the background.
        canvas.ClipPath(whole, antialias: true);
        canvas.InnerEdge(whole, leftLight.WithAlpha(210), 9, 3, 4);
        canvas.InnerEdge(whole, rightLight.WithAlpha(210), -9, 3, 4);
        canvas.Restore();
    }

    private static SKPath BareArm(Pose.Arm arm) =>
        Limb(arm.Shoulder, arm.Elbow, 23, 19).Plus(Limb(arm.Elbow, arm.Hand, 19, 15)).Plus(Hand(arm));

    /// <summary>
    /// A sleeve has to be wider than the arm along its whole length. The long one is 25 at its end
    /// where the arm is 16.6; the short one stops halfway to the elbow and flares to 32.
    /// </summary>
    private static SKPath Sleeve(Pose.Arm arm, Outfit wear) => wear.Sleeves
        ? Limb(arm.Shoulder, arm.Elbow, 29, 27).Plus(Limb(arm.Elbow, Between(arm.Elbow, arm.Hand, 0.6f), 27, 25))
        : Limb(arm.Shoulder, Between(arm.Shoulder, arm.Elbow, 0.5f), 29, 32);

    /// <summary>
    /// The legs start beside and a little below the middle of the hip, 44 apart.
    /// </summary>
    private static SKPoint HipJoint(Pose pose, float side) => new(pose.Hip.X + side * 22, pose.Hip.Y + 10);

    private static SKPath BareLeg(Pose pose, Pose.Leg leg, float side) =>
        Limb(HipJoint(pose, side), leg.Knee, 38, 28).Plus(Limb(leg.Knee, leg.Ankle, 28, 20));

    private static SKPath Trouser(Pose pose, Pose.Leg leg, float side, Outfit wear)
    {
        var hip = HipJoint(pose, side);
        // Shorts end 0.45 of the way to the knee, trousers 0.82 of the way from knee to ankle.
        // Both are wider there than BareLeg, so the leg comes out of the cloth.
        return wear.Shorts
            ? Limb(hip, Between(hip, leg.Knee, 0.45f), 45, 44)
            : Limb(hip, leg.Knee, 45, 35).Plus(Limb(leg.Knee, Between(leg.Knee, leg.Ankle, 0.82f), 35, 34));
    }

    private static (SKPath, Tint)[] Shoe(Pose.Leg leg, Outfit wear)
    {
        // The scaling acts first, so a shoe is mirrored before it is turned. A positive angle
        // therefore lowers a toe that points right and lifts one that points left.
        var place = SKMatrix.CreateTranslation(leg.Ankle.X, leg.Ankle.Y + 8)
            .PreConcat(SKMatrix.CreateRotationDegrees(leg.ToeDegrees))
            .PreConcat(SKMatrix.CreateScale(leg.ToeLeft ? -1.12f : 1.12f, 1.12f));
        var shoe = Outline.Svg("M-30 -26 L18 -26 C26 -8 62 -10 72 12 C76 24 70 30 62 30 L-28 30 C-38 30 -38 -14 -30 -26 Z");
        // The sole follows the shoe because it is painted over its lower edge, from 20 to 30 in
        // the shoe's own measure.
        return [(shoe.Placed(place), wear.Shoes), (Shapes.Box(-35, 20, 74, 34, 7).Placed(place), Palette.White)];
    }

    private static SKPath Hand(Pose.Arm arm)
    {
        var way = arm.Hand - arm.Elbow;
        // The hand is drawn pointing right and turned to carry on the forearm. A hand straight
        // above its elbow gives -90 degrees, so the fingers point up; if both joints coincide,
        // Atan2 gives 0 and they point right.
        var degrees = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        return Shapes.Ellipse(8, 0, 19, 16).Plus(Outline.Pen("M16 -7 L34 -11 M18 0 L38 0 M16 7 L33 10 M4 -10 L14 -26", 11)).At(arm.Hand.X, arm.Hand.Y, 1, degrees);
    }

    /// <summary>
    /// Must move, turn and scale as DrawHead does. Anything added to the painted head gets the side
    /// light only where it lies within this union.
    /// </summary>
    private static SKPath HeadShape(Pose pose, Outfit wear) =>
        Shapes.Ellipse(0, 0, 62, 66).Plus(BackHair(wear.Hair)).Plus(FrontHair(wear.Hair)).At(pose.Head.X, pose.Head.Y, HeadScale, pose.Tilt);

    private static void DrawHead(SKCanvas canvas, Pose pose, Outfit wear)
    {
        canvas.Save();
        canvas.Translate(pose.Head.X, pose.Head.Y);
        canvas.RotateDegrees(pose.Tilt);
        canvas.Scale(HeadScale);
        // The order builds the head from the back: hair behind, ears, face, features, then the
        // hair or cap that falls over the forehead.
        Part(canvas, BackHair(wear.Hair), wear.HairColor);
        Part(canvas, Shapes.Ellipse(-56, 10, 13, 16).Plus(Shapes.Ellipse(56, 10, 13, 16)), wear.Skin);
        Part(canvas, Outline.Svg("M-56 -10 C-56 -70 56 -70 56 -10 C58 34 32 66 0 66 C-32 66 -58 34 -56 -10 Z"), wear.Skin);
        using var eyes = Shapes.Ellipse(-23, 10, 8, 12).Plus(Shapes.Ellipse(23, 10, 8, 12));
        canvas.Fill(eyes, Palette.Night);
        // Both glints sit 3 to the right of and 5 above the middle of their eye. They are not
        // mirrored, so the light seems to come from one side.
        using var glints = Shapes.Circle(-20, 5, 3.4f).Plus(Shapes.Circle(26, 5, 3.4f));
        canvas.Fill(glints, SKColors.White);
        using var brows = Outline.Pen("M-34 -11 C-28 -17 -20 -17 -15 -13 M15 -13 C20 -17 28 -17 34 -11", 5);
        canvas.Fill(brows, wear.HairColor.Line);
        using var smile = Outline.Svg("M-15 33 C-6 38 6 38 15 33 C14 52 -14 52 -15 33 Z").Grown(1.5f);
        canvas.Fill(smile, new(0xFFC02A50));
        // SrcOver tints the cheeks; the default Plus would add the colour to the skin and make it
        // brighter.
        canvas.Spot(-38, 30, 15, new(0x80FF6A90), SKBlendMode.SrcOver);
        canvas.Spot(38, 30, 15, new(0x80FF6A90), SKBlendMode.SrcOver);
        Part(canvas, FrontHair(wear.Hair), wear.Hair == Hair.Cap ? wear.Shoes : wear.HairColor);
        if (wear.Hair == Hair.Spikes)
        {
            // This hair also wears a band over the head with a pad at each ear, painted last so
            // that it lies on top of the hair.
            Part(canvas, Outline.Pen("M-62 6 C-64 -84 64 -84 62 6", 11), Palette.White);
            Part(canvas, Shapes.Box(-78, -12, -50, 36, 13).Plus(Shapes.Box(50, -12, 78, 36, 13)), wear.Shoes);
        }
        canvas.Restore();
    }

    private static void Part(SKCanvas canvas, SKPath shape, Tint tint)
    {
        // The thin line is drawn first and the fill covers its inner side. It separates
        // neighbouring parts inside the silhouette, where the thick outline does not show.
        canvas.Stroke(shape, tint.Line.Mix(Palette.Night, 0.4f), 6);
        canvas.Fade(shape, tint.Light.Mix(tint.Base, 0.5f), tint.Base, tint.Dark);
    }

    /// <summary>
    /// Spikes takes the default arm here and in FrontHair, so a new kind of hair without arms of
    /// its own would be drawn as spikes.
    /// </summary>
    private static SKPath BackHair(Hair hair) => hair switch
    {
        Hair.Ponytail => Outline.Svg("M20 -50 C70 -96 132 -72 138 -18 C142 24 172 40 184 34 C168 70 112 66 96 30 C84 0 74 -18 40 -24 Z").Grown(3),
        Hair.Buns => Shapes.Circle(-50, -58, 32).Plus(Shapes.Circle(50, -58, 32)).Plus(Shapes.Box(-66, -40, 66, 40, 40)),
        Hair.Cap => Shapes.Box(-64, -30, 64, 38, 34),
        _ => Shapes.Box(-60, -40, 60, 20, 30),
    };

    private static SKPath FrontHair(Hair hair) => hair switch
    {
        Hair.Ponytail => Outline.Svg("M-62 8 C-76 -92 76 -92 62 8 C56 -14 46 -28 32 -36 C4 -18 -34 -20 -48 -22 C-56 -14 -60 -4 -62 8 Z").Grown(2),
        Hair.Buns => Outline.Svg("M-62 10 C-74 -90 74 -90 62 10 C58 -8 52 -20 44 -28 C30 -18 14 -20 0 -34 C-14 -20 -30 -18 -44 -28 C-52 -20 -58 -8 -62 10 Z").Grown(2),
        Hair.Cap => Outline.Svg("M-62 -20 C-64 -88 62 -90 62 -24 C92 -26 116 -14 118 -4 C92 -10 20 -14 -62 -8 Z").Grown(3),
        _ => Outline.Svg("M-62 4 C-72 -30 -66 -56 -48 -62 L-54 -90 L-20 -76 L-8 -108 L18 -78 L48 -98 L48 -64 L74 -62 L60 -38 C66 -22 64 -8 62 4 C56 -16 48 -26 38 -30 L22 -16 L10 -32 L-12 -14 L-24 -32 L-44 -16 C-52 -12 -58 -6 -62 4 Z").Grown(2),
    };

    /// <summary>A limb that tapers from one joint to the next.</summary>
    private static SKPath Limb(SKPoint from, SKPoint to, float thick, float thin)
    {
        var way = to - from;
        // Joints that coincide would otherwise divide by zero; the two circles still draw the
        // joint.
        var length = MathF.Max(way.Length, 0.01f);
        var across = new SKPoint(-way.Y / length, way.X / length);
        // Corners lie at right angles to the limb. From (0, 0) to (0, 100) with 20 and 10 they are
        // (-20, 0), (-10, 100), (10, 100) and (20, 0). The circles round the ends and hide the
        // seam to the next limb.
        return Shapes.Polygon(0,
                new(from.X + across.X * thick, from.Y + across.Y * thick), new(to.X + across.X * thin, to.Y + across.Y * thin),
                new(to.X - across.X * thin, to.Y - across.Y * thin), new(from.X - across.X * thick, from.Y - across.Y * thick))
            .Plus(Shapes.Circle(from.X, from.Y, thick)).Plus(Shapes.Circle(to.X, to.Y, thin));
    }

    private static SKPoint Between(SKPoint from, SKPoint to, float part) =>
        new(from.X + (to.X - from.X) * part, from.Y + (to.Y - from.Y) * part);
}
