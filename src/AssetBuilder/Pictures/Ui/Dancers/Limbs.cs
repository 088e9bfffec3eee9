/*
 * Builds arms, legs and cuffs as paths and paints three kinds of hand straight onto a cel. The
 * paths are centred on x 0, with y growing downwards from the joint, and the caller draws and
 * disposes them. The hand methods instead enlarge the cel's canvas and paint at once. They leave
 * the enlarged scale in place for whatever is drawn next on that canvas.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The tapered shapes of arms and legs, hanging down from their joint, and the hands.</summary>
internal static class Limbs
{
    /// <summary>
    /// Applies to the hands only: the 33 units of the fist's height come out as about 38.
    /// </summary>
    private const float HandSize = 1.14f;

    /// <summary>Smooth from one joint to the next, with a little muscle.</summary>
    public static SKPath Taper(float length, float top, float end, float bulge = 1.08f) => Outline.Svg(FormattableString.Invariant(
        $"M{-top} 0 C{-top * bulge} {length * 0.35f} {-end * bulge} {length * 0.65f} {-end} {length} A{end} {end} 0 0 0 {end} {length} C{end * bulge} {length * 0.65f} {top * bulge} {length * 0.35f} {top} 0 A{top} {top} 0 0 0 {-top} 0 Z"));

    /// <summary>A band around a limb.</summary>
    public static SKPath Cuff(float y, float half, float height, float round = 5) => Shapes.Box(-half, y, half, y + height, round);

    public static void OpenHand(Cel cel, Tint skin)
    {
        cel.Canvas.Scale(HandSize);
        using var hand = Shapes.Ellipse(0, 14, 14, 15).Plus(Outline.Pen("M-9 20 L-15 37 M-3 22 L-5 43 M5 22 L6 42 M10 18 L17 34", 9.5f)).Plus(Outline.Pen("M8 10 L24 15", 10));
        cel.Part(hand, skin, -5);
    }

    public static void Fist(Cel cel, Tint skin)
    {
        cel.Canvas.Scale(HandSize);
        using var hand = Shapes.Box(-16, 0, 16, 33, 13);
        cel.Part(hand, skin, -5);
        cel.Mark("M-7 22 L-7 30 M1 22 L1 31 M9 22 L9 30 M15 13 C8 12 2 15 0 18", Cel.Ink(skin).WithAlpha(170), 2.4f);
    }

    public static void Peace(Cel cel, Tint skin)
    {
        cel.Canvas.Scale(HandSize);
        // The fingers go first so that the palm, which reaches down to y 29, covers their roots at
        // y 20.
        using var fingers = Outline.Pen("M-5 20 L-14 49 M5 20 L10 50", 10.5f);
        cel.Part(fingers, skin, -4);
        using var hand = Shapes.Box(-15, 0, 15, 29, 12);
        cel.Part(hand, skin, -5);
        cel.Mark("M14 12 C7 14 0 17 -6 21 M3 23 L3 28 M9 21 L9 27", Cel.Ink(skin).WithAlpha(170), 2.4f);
    }
}
