/*
 * Paints a dancer with Skia, as a single part around its own joint or as a whole figure in a pose.
 * For a figure, DancerRig.Place goes through the parts from back to front and hands a matrix for
 * each to the callback in Draw, which applies it and calls DrawPart. DancerPictures calls DrawPart
 * directly, once to measure a part and again to paint it, so a painter must draw the same thing on
 * every run.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Draws a dancer: one part around its joint, or all of them in a pose.</summary>
internal static class DancerFigure
{
    public static void Draw(SKCanvas canvas, DancerLook look, in DancerPose pose) =>
        DancerRig.Place(pose, (canvas, look), static (to, part, place) =>
        {
            to.canvas.Save();
            // Matrix3x2 keeps its translation in the third row, SKMatrix in the third column, so
            // the values go in transposed: a shift of (5, 7) is M31 and M32 and lands in the third
            // and sixth places.
            to.canvas.Concat(new SKMatrix(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1));
            DrawPart(to.canvas, to.look, part);
            // Concat multiplies onto the current matrix, so without this each part would inherit
            // the placement of the one before.
            to.canvas.Restore();
        });

    /// <returns>Whether this dancer has such a part.</returns>
    public static bool DrawPart(SKCanvas canvas, DancerLook look, DancerPart part)
    {
        var cel = new Cel(canvas, look.LeftLight);
        // Optional pieces give null when the look lacks them, which the caller learns from the
        // result.
        Action? draw = part switch
        {
            DancerPart.HairBack => () => look.Hair.Back(cel, look.HairTint),
            DancerPart.Tail => look.Hair.Tail is { } tail ? () => tail(cel, look.HairTint) : null,
            DancerPart.Hair => () => look.Hair.Front(cel, look.HairTint),
            DancerPart.Head => () => Faces.Head(cel, look),
            DancerPart.Eyes => () => Faces.Eyes(cel, look),
            DancerPart.EyesShut => () => Faces.Shut(cel, look),
            DancerPart.Mouth => () => Faces.Mouth(cel, look),
            DancerPart.Chest => () => look.Top.Chest(cel, look),
            DancerPart.Collar => look.Top.Collar is { } collar ? () => collar(cel, look) : null,
            DancerPart.UpperArm => () => look.Top.UpperArm(cel, look),
            DancerPart.Forearm => () => look.Top.Forearm(cel, look),
            DancerPart.HandOpen => () => Limbs.OpenHand(cel, look.Skin),
            DancerPart.HandFist => () => Limbs.Fist(cel, look.Skin),
            DancerPart.HandPeace => () => Limbs.Peace(cel, look.Skin),
            DancerPart.Hips => () => look.Bottom.Hips(cel, look),
            DancerPart.Thigh => () => look.Bottom.Thigh(cel, look),
            DancerPart.Shin => () => look.Bottom.Shin(cel, look),
            DancerPart.Skirt => look.Bottom.Skirt is { } skirt ? () => skirt(cel, look) : null,
            DancerPart.Foot => () => look.Shoe(cel),
            _ => null,
        };
        draw?.Invoke();
        return draw != null;
    }
}
