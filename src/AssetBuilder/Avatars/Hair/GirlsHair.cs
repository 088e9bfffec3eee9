/*
 * Builds six hairdos for girls, each from a new Hairdo that gathers locks and is turned into
 * pieces by Done, which also takes ready-made parts such as scrunchies and buns. Styles with all
 * their hair tied up pass combed hair to Done where the others call AddScalp. Locks on the head
 * are given by azimuth, elevation and distance, while tails are lofted through positions in
 * metres, with Y up and the face towards positive Z. Swing is state of the hairdo: it is set
 * before the locks it is meant for and goes back to stiff before a fringe that follows hanging
 * hair.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

internal static class GirlsHair
{
    /// <summary>
    /// Factors for azimuth and X that mirror a lock; 1 is the side of positive X.
    /// </summary>
    private static readonly float[] sides = [1, -1];

    /// <summary>
    /// One tail from the back of the head, made of eight locks round a common axis, with the rest
    /// combed towards the tie.
    /// </summary>
    public static List<Piece> Ponytail(HairColours colours)
    {
        // The combed hair, the scrunchie and the tail's root all start from here. The tail's other
        // points are fixed positions, so moving the tie alone bends the tail instead of carrying
        // it along.
        var tie = new Vector3(0, 1.288f, -0.118f);
        var hair = new Hairdo { FullLength = 0.42f };
        BehindEars(hair);
        CheekLocks(hair);
        Fringes.Parted(hair);
        Cowlick(hair);

        // Must come after CheekLocks, which leaves Swing stiff.
        hair.Swing = Drape.Tail;
        var axis = new Curve([tie, new(0, 1.20f, -0.225f), new(0, 1.05f, -0.24f), new(0, 0.85f, -0.22f)]);
        for (var i = 0; i < 8; i++)
        {
            // Places the locks 45 degrees apart on a ring; the extra 0.2 radians keeps them from
            // lying exactly on the middle plane.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 + 0.2f);
            // longer is added to Y, so a positive value lifts the end: the first lock gets about
            // 0.059 and ends at 0.874 instead of 0.815. wide sets neighbours in and out by turns.
            float longer = 0.07f * MathF.Sin(i * 2.4f + 1), wide = i % 2 == 0 ? 1.12f : 0.9f;
            // At the tie cos moves a lock up, farther down it moves it back, so the ring tips over
            // with the tail as that turns from pointing backwards to hanging. The last X offsets,
            // -0.020, 0.006 and 0.050, sweep the end to one side.
            hair.Loft(
            [
                tie + new Vector3(sin * 0.010f, 0.006f + 0.006f * cos, -0.006f), new(sin * 0.034f * wide, 1.322f + cos * 0.022f, -0.186f - cos * 0.020f),
                new(sin * 0.058f * wide, 1.235f, -0.262f - cos * 0.050f * wide), new(sin * 0.056f * wide, 1.09f, -0.268f - cos * 0.052f * wide),
                new(sin * 0.048f - 0.020f, 0.96f + longer * 0.5f, -0.200f - cos * 0.036f), new(sin * 0.040f + 0.006f, 0.88f + longer, -0.190f - cos * 0.034f),
                new(sin * 0.060f + 0.050f, 0.815f + longer, -0.235f - cos * 0.036f),
            ], 0.036f, 0.028f, axis);
        }
        return hair.Done(colours, TiedHair.Combed(colours, tie), TiedHair.Scrunchie(tie, colours.Tie));
    }

    /// <summary>Long waves down the back and over the collarbones.</summary>
    public static List<Piece> Waves(HairColours colours)
    {
        var hair = new Hairdo { FullLength = 0.50f, Taper = 3.4f };
        hair.AddScalp(0.012f, 0.016f);
        hair.Swing = Drape.Tail;
        // The inner row, from azimuth 116 to 244; the next row reaches farther round, from 100 to
        // 260, and lies farther out to cover it.
        for (var i = 0; i < 7; i++) hair.Fall(116 + i * 21.3f, 0.022f, 0.83f + i % 2 * 0.03f, 0.046f, 0.026f, 0.02f, 0.036f, i * 1.3f);
        for (var i = 0; i < 8; i++) hair.Fall(100 + i * 22.8f, 0.040f, 0.86f + i % 2 * 0.05f, 0.042f, 0.028f, 0.03f, 0.046f, i * 1.7f + 0.8f);
        hair.Swing = Drape.Side;
        foreach (var side in sides)
        {
            // The values chosen by side differ, so the waves on the left and right are not mirror
            // images.
            hair.Fall(side * 88, 0.034f, 0.93f, 0.036f, 0.024f, 0.010f, 0.036f, side > 0 ? 0.5f : 2.4f, 150 * side);
            hair.Fall(side * 74, 0.040f, 0.98f, 0.030f, 0.021f, 0.012f, 0.034f, side > 0 ? 1.8f : 3.6f, 120 * side);
        }
        hair.Swing = Hairdo.Stiff;
        Fringes.Swept(hair);
        return hair.Done(colours);
    }

    /// <summary>Two high tails that curl at the ends.</summary>
    public static List<Piece> TwinTails(HairColours colours)
    {
        // Only X is negated, so both ties have the same height and depth.
        Vector3 left = new(0.102f, 1.270f, -0.060f), right = left with { X = -left.X };
        var hair = new Hairdo { FullLength = 0.40f };
        BehindEars(hair);
        // Smaller size makes these locks narrower and thinner, but leaves them as long.
        CheekLocks(hair, 0.7f);
        Fringes.Straight(hair);
        Cowlick(hair);
        hair.Swing = Drape.Side;
        foreach (var side in sides)
        {
            var tie = side > 0 ? left : right;
            // Each tail has its own axis, shared by its seven locks. All points are relative to
            // the tie, so moving the tie moves the whole tail.
            var axis = new Curve([tie, tie + new Vector3(side * 0.080f, -0.05f, -0.04f), tie + new Vector3(side * 0.095f, -0.20f, -0.045f), tie + new Vector3(side * 0.100f, -0.36f, -0.04f)]);
            for (var i = 0; i < 7; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7 + 0.4f);
                float longer = 0.05f * MathF.Sin(i * 2.6f), wide = i % 2 == 0 ? 1.1f : 0.92f;
                // Over the last two steps X grows from 0.095 to 0.165 while the height falls by
                // only 0.085, so the ends curl outwards; side mirrors that for the other tail.
                hair.Loft(
                [
                    tie + new Vector3(side * 0.004f, sin * 0.008f, cos * 0.009f), tie + new Vector3(side * 0.052f, 0.034f + sin * 0.020f, cos * 0.026f - 0.020f),
                    tie + new Vector3(side * (0.100f + sin * 0.034f * wide), -0.040f, cos * 0.044f * wide - 0.045f),
                    tie + new Vector3(side * (0.108f + sin * 0.046f * wide), -0.15f, cos * 0.050f * wide - 0.045f),
                    tie + new Vector3(side * (0.095f + sin * 0.036f), -0.26f + longer, cos * 0.040f - 0.045f),
                    tie + new Vector3(side * (0.115f + sin * 0.026f), -0.335f + longer, cos * 0.032f - 0.040f),
                    tie + new Vector3(side * (0.165f + sin * 0.020f), -0.345f + longer, cos * 0.028f - 0.034f),
                ], 0.031f, 0.024f, axis);
            }
        }
        return hair.Done(colours, TiedHair.Combed(colours, left, right), TiedHair.Scrunchie(left, colours.Tie, 0.95f), TiedHair.Scrunchie(right, colours.Tie, 0.95f));
    }

    /// <summary>Chin-long, curling in all round.</summary>
    public static List<Piece> Bob(HairColours colours)
    {
        var hair = new Hairdo { FullLength = 0.34f, Taper = 3.2f };
        hair.AddScalp(0.012f, 0.020f);
        for (var i = 0; i < 8; i++)
        {
            var azimuth = 104 + i * 21.7f;
            // The distance grows to 0.052 and drops to 0.020 at the tip, which turns the ends in
            // towards the neck.
            hair.Lock(0.046f, 0.022f, (180, 82, 0.020f), (azimuth, 48, 0.034f), (azimuth, 14, 0.046f), (azimuth + 3, -18, 0.052f), (azimuth + 6, -44, 0.042f), (azimuth + 8, -57, 0.020f));
        }
        for (var i = 0; i < 7; i++)
        {
            float azimuth = 96 + i * 28, odd = i % 2 * 5;
            // The outer row ends at elevation -48 or -53, above the inner row's -57, so the lower
            // edge is stepped.
            hair.Lock(0.050f, 0.025f, (180, 86, 0.030f), (azimuth, 56, 0.046f), (azimuth, 24, 0.060f), (azimuth - 2, -8, 0.066f), (azimuth - 4, -34 - odd, 0.058f), (azimuth - 8, -48 - odd, 0.032f));
        }
        hair.Pair(0.044f, 0.023f, (120, 80, 0.026f), (74, 52, 0.046f), (80, 22, 0.056f), (80, -8, 0.056f), (72, -34, 0.046f), (54, -48, 0.030f));
        hair.Pair(0.030f, 0.018f, (90, 78, 0.024f), (62, 50, 0.044f), (69, 18, 0.050f), (69, -12, 0.046f), (60, -33, 0.036f), (44, -42, 0.026f));
        Fringes.Straight(hair);
        Cowlick(hair);
        return hair.Done(colours);
    }

    /// <summary>A ball of hair above each ear, the rest framing the face.</summary>
    public static List<Piece> Buns(HairColours colours)
    {
        Vector3 left = new(0.080f, 1.312f, -0.042f), right = left with { X = -left.X };
        var hair = new Hairdo { FullLength = 0.42f };
        BehindEars(hair);
        CheekLocks(hair);
        Fringes.Parted(hair);
        // A list, because the number of parts grows in the loop: the combed hair, then a scrunchie
        // and a bun for each side.
        var parts = new List<Piece> { TiedHair.Combed(colours, left, right) };
        foreach (var tie in (Vector3[])[left, right])
        {
            parts.Add(TiedHair.Scrunchie(tie, colours.Tie, 1.15f));
            // Moves the bun 0.040 outwards from the tie, along the line from the middle of the
            // skull, so it sits on the head at the same angle on both sides.
            parts.Add(TiedHair.Bun(colours, tie + Unit(tie - Skull.Centre) * 0.040f, 0.049f));
        }
        return hair.Done(colours, [.. parts]);
    }

    /// <summary>Straight to the waist, with a tail gathered high at the back of the crown.</summary>
    public static List<Piece> HalfUp(HairColours colours)
    {
        var tie = new Vector3(0, 1.318f, -0.090f);
        var hair = new Hairdo { FullLength = 0.56f, Taper = 2.8f };
        hair.AddScalp(0.012f, 0.014f);
        hair.Swing = Drape.Tail;
        // Nine locks from azimuth 102 to 258, evenly about the back, alternately 0.022 and 0.034
        // off the head so that neighbours overlap instead of colliding.
        for (var i = 0; i < 9; i++) hair.Fall(102 + i * 19.5f, 0.022f + 0.012f * (i % 2), 0.76f + 0.035f * MathF.Sin(i * 2.2f), 0.040f, 0.020f, 0.030f, 0.006f, i);
        var axis = new Curve([tie, tie + new Vector3(0, -0.02f, -0.09f), tie + new Vector3(0, -0.18f, -0.12f), tie + new Vector3(0, -0.36f, -0.11f)]);
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            // cos places a lock at the back or front of the ring and also sets its end: the
            // rearmost ends 0.41 below the tie, the foremost 0.35.
            hair.Loft(
            [
                tie + new Vector3(sin * 0.008f, 0.004f, cos * 0.006f), tie + new Vector3(sin * 0.028f, 0.046f + cos * 0.010f, -0.052f - cos * 0.018f),
                tie + new Vector3(sin * 0.044f, -0.020f, -0.110f - cos * 0.034f),
                tie + new Vector3(sin * 0.046f, -0.15f, -0.135f - cos * 0.034f), tie + new Vector3(sin * 0.036f, -0.28f, -0.120f - cos * 0.026f),
                tie + new Vector3(sin * 0.050f, -0.38f - 0.03f * cos, -0.140f - cos * 0.020f),
            ], 0.032f, 0.024f, axis);
        }
        hair.Swing = Drape.Side;
        foreach (var side in sides)
        {
            hair.Fall(side * 84, 0.034f, 0.86f, 0.030f, 0.020f, 0.006f, 0.004f, 0, 150 * side);
            hair.Fall(side * 70, 0.038f, 0.985f, 0.026f, 0.018f, -0.010f, 0.002f, 0, 120 * side);
        }
        // Without this the fringe would take the drape of the strands at the sides.
        hair.Swing = Hairdo.Stiff;
        Fringes.Straight(hair);
        // The hairdo has a scalp of its own, so only the scrunchie is added and no combed hair.
        return hair.Done(colours, TiedHair.Scrunchie(tie, colours.Tie, 1.1f));
    }

    /// <summary>A thin lock that stands up at the crown.</summary>
    public static void Cowlick(Hairdo hair) =>
        hair.Lock(0.014f, 0.011f, (60, 76, 0.020f), (50, 84, 0.048f), (-10, 84, 0.078f), (-50, 72, 0.092f), (-58, 58, 0.094f));

    /// <summary>Closes the gap between a fringe and combed hair.</summary>
    public static void BehindEars(Hairdo hair) =>
        hair.Pair(0.040f, 0.018f, (150, 62, 0.016f), (66, 66, 0.032f), (66, 36, 0.034f), (76, 6, 0.026f), (84, -20, 0.018f));

    /// <summary>Locks that curl in under the jaw, and a flick behind them.</summary>
    public static void CheekLocks(Hairdo hair, float size = 1)
    {
        // Overwrites whatever Swing the caller had set.
        hair.Swing = Drape.Side;
        foreach (var side in sides)
        {
            // The first three points follow the skull, the others are fixed positions: X shrinks
            // from 0.126 to 0.070 while Z grows to 0.092, which brings the tip forward under the
            // jaw.
            hair.Loft([Skull.At(side * 30, 74, 0.022f), Skull.At(side * 58, 42, 0.042f), Skull.At(side * 76, 10, 0.040f), new(side * 0.126f, 1.120f, 0.040f),
                new(side * 0.118f, 1.070f, 0.054f), new(side * 0.096f, 1.030f, 0.074f), new(side * 0.070f, 1.022f, 0.092f)],
                0.032f * size, 0.019f * size, facing: new(side * 0.75f, 0, 1), rootWidth: 0.6f);
            // Here X grows from 0.124 to 0.168 at the end, so this lock flicks outwards, behind
            // the one before.
            hair.Loft([Skull.At(side * 46, 66, 0.018f), Skull.At(side * 76, 30, 0.036f), Skull.At(side * 90, -4, 0.034f), new(side * 0.128f, 1.100f, 0.010f),
                new(side * 0.124f, 1.055f, 0.016f), new(side * 0.142f, 1.015f, 0.022f), new(side * 0.168f, 1.006f, 0.022f)],
                0.028f * size, 0.018f * size, facing: new(side, 0.1f, 0.5f), rootWidth: 0.6f);
        }
        // Callers go on with a fringe or a bun, so the drape must not stay set; those that add a
        // tail set their own Swing afterwards.
        hair.Swing = Hairdo.Stiff;
    }
}
