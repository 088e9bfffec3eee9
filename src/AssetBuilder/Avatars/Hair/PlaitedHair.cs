/*
 * Builds the piece lists of five hairstyles from swept strands. A style method sets up a Hairdo,
 * adds fringe, locks and hanging strands to it, and ends with Done, which returns the list
 * together with separately made pieces such as ties, bun or combed shell. The Hairdo carries state
 * between the calls: Swing and FullLength are set ahead of the strands they are meant for, so the
 * order of statements matters. Braid and TwinBraids share Plait, which sets FullLength itself.
 * Places are in metres, with +X to the head's left and +Z towards the nose.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Plaits, ringlets, knots and cords.</summary>
internal static class PlaitedHair
{
    /// <summary>
    /// Factors that mirror X, left first. Plait also uses them to tell its two interleaved rows of
    /// strands apart.
    /// </summary>
    private static readonly float[] sides = [1, -1];

    /// <summary>One thick plait down the back with a long ribbon at its end.</summary>
    public static List<Piece> Braid(HairColours colours)
    {
        // One point serves as the start of the plait and as the place where the grooves of the
        // combed shell meet, so the two stay joined when it moves.
        var tie = new Vector3(0, 1.150f, -0.132f);
        var hair = new Hairdo { FullLength = 0.30f, Taper = 2.6f };
        GirlsHair.BehindEars(hair);
        GirlsHair.CheekLocks(hair, 0.8f);
        Fringes.Parted(hair);
        hair.Swing = Drape.Tail;
        // The plait's last point is also the middle of the bow, which therefore covers the place
        // where the tuft begins.
        Vector3 end = new(0, 0.780f, -0.190f);
        Plait(hair, [tie, new(0, 1.090f, -0.175f), new(0, 0.930f, -0.190f), end], 0.036f, 11);
        var ribbon = Ribbon(end, colours.Tie);
        return hair.Done(colours, TiedHair.Combed(colours, tie), ribbon);
    }

    /// <summary>Two plaits before the shoulders.</summary>
    public static List<Piece> TwinBraids(HairColours colours)
    {
        var hair = new Hairdo { FullLength = 0.30f, Taper = 2.6f };
        GirlsHair.BehindEars(hair);
        Fringes.Straight(hair);
        GirlsHair.Cowlick(hair);
        hair.Swing = Drape.Side;
        List<Piece> ties = [];
        // These have to match the first point of the plaits below, since the shell's grooves run
        // to them.
        Vector3 left = new(0.120f, 1.130f, -0.022f), right = left with { X = -left.X };
        foreach (var side in sides)
        {
            Vector3 Place(float x, float y, float z) => new(side * x, y, z);
            Plait(hair, [Place(0.120f, 1.130f, -0.022f), Place(0.142f, 1.060f, 0.030f), Place(0.124f, 0.960f, 0.098f), Place(0.112f, 0.865f, 0.112f)], 0.026f, 9);
            // Sits 3 mm below the plait's last point. Scrunchie hangs its piece on the head bone,
            // so it is hung again here with the same drape as the plait that it closes.
            ties.Add(TiedHair.Scrunchie(Place(0.112f, 0.862f, 0.112f), colours.Tie, 0.62f).Hang(Drape.Side));
        }
        return hair.Done(colours, [TiedHair.Combed(colours, left, right), .. ties]);
    }

    /// <summary>Ringlets like corkscrews on both sides, tied high with ribbons.</summary>
    public static List<Piece> Ringlets(HairColours colours)
    {
        Vector3 left = new(0.100f, 1.266f, -0.070f), right = left with { X = -left.X };
        var hair = new Hairdo { FullLength = 0.60f, Taper = 5 };
        GirlsHair.BehindEars(hair);
        GirlsHair.CheekLocks(hair, 0.6f);
        Fringes.Straight(hair);
        hair.Swing = Drape.Side;
        hair.Fine();
        foreach (var side in sides)
        {
            // Three ringlets a side: x and z are offsets from the tie, but low is the absolute
            // height of the lower end.
            foreach (var (x, z, low) in (ReadOnlySpan<(float, float, float)>)[(0.066f, -0.026f, 0.900f), (0.102f, -0.060f, 0.850f), (0.056f, -0.092f, 0.915f)])
            {
                var tie = new Vector3(side * left.X, left.Y, left.Z);
                Vector3 top = tie + new Vector3(side * x, -0.020f, z), end = new(top.X + side * 0.010f, low, top.Z);
                // The path leaves the tie, rises 30 mm at 60% of the way outwards, then drops
                // through seven even points, i / 6 running from 0 to 1 so that both ends are
                // included. The first ringlet falls from 1.246 to 0.900, about 58 mm between
                // points.
                hair.Ringlet([tie, tie + new Vector3(side * x * 0.6f, 0.030f, z * 0.6f), .. Enumerable.Range(0, 7).Select(i => Vector3.Lerp(top, end, i / 6f))], 0.036f, 9);
            }
        }
        return hair.Done(colours, TiedHair.Combed(colours, left, right), TiedHair.Scrunchie(left, colours.Tie, 1.1f), TiedHair.Scrunchie(right, colours.Tie, 1.1f));
    }

    /// <summary>Combed up to a knot, with loose strands before the ears.</summary>
    public static List<Piece> Topknot(HairColours colours)
    {
        var tie = new Vector3(0, 1.326f, -0.062f);
        var hair = new Hairdo { FullLength = 0.30f, Taper = 2.4f };
        hair.Pair(0.030f, 0.016f, (150, 62, 0.016f), (60, 60, 0.028f), (66, 32, 0.030f), (74, 4, 0.026f), (78, -24, 0.024f), (68, -44, 0.030f));
        hair.Lock(0.030f, 0.018f, (60, 74, 0.020f), (22, 54, 0.034f), (30, 36, 0.040f), (44, 16, 0.034f), (50, -6, 0.028f), (42, -20, 0.024f));
        hair.Lock(0.024f, 0.016f, (-60, 74, 0.020f), (-14, 54, 0.034f), (-26, 38, 0.040f), (-40, 20, 0.034f), (-44, 4, 0.028f), (-36, -6, 0.024f));
        hair.Lock(0.015f, 0.012f, (20, 78, 0.020f), (4, 54, 0.034f), (2, 36, 0.038f), (10, 20, 0.032f), (6, 8, 0.026f));
        // A short tail springs out of the knot, low enough for the hat that belongs to it.
        hair.Swing = Drape.Tail;
        // Five strands fan out at steps of 72 degrees: sin spreads them sideways, cos up and down.
        // They share a root 16 mm above the middle of the bun, well inside its radius of 36 mm, so
        // the bun hides where they begin.
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            hair.Loft([tie + new Vector3(0, 0.046f, -0.014f), tie + new Vector3(sin * 0.022f, 0.072f + cos * 0.006f, -0.030f),
                tie + new Vector3(sin * 0.038f, 0.044f + cos * 0.010f, -0.072f), tie + new Vector3(sin * 0.044f, -0.010f + cos * 0.020f, -0.104f)],
                0.024f, 0.018f, facing: new(sin, 0.6f, -0.6f));
        }
        hair.Swing = Hairdo.Stiff;
        return hair.Done(colours, TiedHair.Combed(colours, tie), TiedHair.Scrunchie(tie, colours.Tie, 0.95f), TiedHair.Bun(colours, tie + new Vector3(0, 0.030f, -0.014f), 0.036f));
    }

    /// <summary>Thick cords, half of them tied back.</summary>
    public static List<Piece> Cords(HairColours colours)
    {
        var hair = new Hairdo { FullLength = 0.34f, Taper = 6 };
        // The other styles cover the scalp with TiedHair.Combed. This one has no such shell, so
        // the Hairdo gets a scalp of its own under the cords.
        hair.AddScalp(0.010f, 0.020f, 640, 1.310f);
        hair.Swing = Drape.Tail;
        // Eleven cords from azimuth 102 to 258, even about the back of the head at 180. The
        // remainder alternates two values, and the sines vary the cords without random numbers, so
        // that each build gives the same hair.
        for (var i = 0; i < 11; i++) hair.Fall(102 + i * 15.6f, 0.018f + 0.012f * (i % 2), 1.000f - 0.045f * MathF.Sin(i * 2.1f), 0.0165f, 0.0165f, 0.022f, 0.010f, i * 1.9f);
        hair.Swing = Hairdo.Stiff;
        // Thirteen upper cords from azimuth 78 to 282, again centred on 180. They start together
        // near the crown and end at elevations between -34 and -18.
        for (var i = 0; i < 13; i++)
        {
            var azimuth = 78 + i * 17;
            hair.Lock(0.0170f, 0.0175f, (180, 84, 0.022f), (azimuth, 56, 0.034f), (azimuth, 26, 0.042f), (azimuth + 3, -2, 0.042f), (azimuth + 5, -26 - 8 * MathF.Sin(i * 2.7f), 0.040f));
        }
        // Twelve front cords, 13 degrees apart. Tips are near eye level in the middle and sink to
        // about -44 at the sides, which leaves the face open. The root lies at 160 for the left
        // and 200 for the right, so a cord stays on its own side of the crown.
        foreach (var (azimuth, tip) in (ReadOnlySpan<(float, float)>)[(74, -44), (61, -30), (48, -16), (35, -8), (22, 0), (9, -4), (-4, 2), (-17, -3), (-30, -10), (-43, -14), (-56, -26), (-69, -42)])
            hair.Lock(0.0180f, 0.0190f, (azimuth < 0 ? 200 : 160, 84, 0.024f), (azimuth * 0.8f, 62, 0.046f), (azimuth, 42, 0.056f), (azimuth + 2, 18, 0.050f), (azimuth + 5, tip, 0.034f));
        return hair.Done(colours);
    }

    /// <summary>Strands that lie over each other by turns.</summary>
    private static void Plait(Hairdo hair, Vector3[] way, float wide, int turns)
    {
        // Lays two rows of short strands along the curve, half a turn apart, so that each covers
        // the end of the one before. A strand covers 1.95 steps (-0.75 to 1.20), and the length
        // set below is 4 steps, hence the half. That length replaces the one the caller chose.
        var curve = new Curve(way);
        // Each strand runs through half of the colours.
        hair.FullLength = curve.Length / turns * 4;
        for (var i = 0; i < turns; i++)
        {
            foreach (var side in sides)
            {
                // With 11 turns t runs from 0 to 10.5 / 11.5 = 0.91. It stops short of 1 because a
                // strand reaches 1.2 steps further down. The size shrinks with t, to about 65% at
                // the last strand.
                float t = (i + (side > 0 ? 0 : 0.5f)) / (turns + 0.5f), size = wide * (1 - 0.38f * t);
                // The outward direction is level and points away from an upright axis at X = 0, Z
                // = -0.02, so a plait before the shoulder faces forwards and outwards. A curve
                // that touched this axis would leave no direction to normalise.
                Vector3 along = curve.Along(t), back = Unit(curve.At(t) - new Vector3(0, curve.At(t).Y, -0.02f)), across = Unit(Vector3.Cross(along, back));
                var step = curve.Length / turns;
                // Local frame of a strand: x and off count in strand sizes, down in steps along
                // the curve. Only x is mirrored by side.
                Vector3 At(float x, float down, float off) => curve.At(t) + across * (side * x * size) + along * (down * step) + back * (off * size);
                // Starts at the outer edge, bulges, and crosses the middle where it stands out
                // furthest, ending on the other side.
                hair.Loft([At(0.75f, -0.75f, -0.35f), At(0.95f, -0.1f, 0.15f), At(0.45f, 0.55f, 0.50f), At(-0.45f, 1.20f, 0.25f)], size * 0.72f, size * 0.58f, facing: back, rootWidth: 0.85f);
                // The same path with off and facing reversed gives the side of the plait that is
                // turned to the body.
                hair.Loft([At(0.75f, -0.75f, 0.35f), At(0.95f, -0.1f, -0.15f), At(0.45f, 0.55f, -0.50f), At(-0.45f, 1.20f, -0.25f)], size * 0.72f, size * 0.58f, facing: -back, rootWidth: 0.85f);
            }
        }
        hair.Fine();
        // A tuft below the tie.
        foreach (var side in sides)
            hair.Loft([way[^1], way[^1] + new Vector3(side * 0.014f, -0.030f, 0), way[^1] + new Vector3(side * 0.006f, -0.075f, 0)], wide * 0.5f, wide * 0.36f, facing: way[^1] with { Y = 0 });
    }

    /// <summary>
    /// Meshes a bow with two tails round the plait's end. Paint compares the absolute X with 10 mm
    /// to darken the middle, which relies on an end at X = 0, as Braid passes.
    /// </summary>
    private static Piece Ribbon(Vector3 end, Vector3 colour)
    {
        // The box has to hold the whole shape: the tails reach about 0.113 below the end, within
        // the 0.13 allowed.
        return Painting.Bake(Mesher.Mesh(new(TiedHair.Tie)
        {
            Shape = Shape,
            Paint = (place, _) =>
            new(Vector3.Lerp(colour, colour * 0.8f, MathF.Abs(place.X) < 0.010f ? 1 : 0), 0.1f)
        }, end - new Vector3(0.08f, 0.13f, 0.05f),
            end + new Vector3(0.08f, 0.05f, 0.05f), 0.0046f, 620, 0.03f, 0.003f), Garment.Density * 0.5f).Hang(Drape.Tail);

        float Shape(Vector3 place)
        {
            var at = OnLeft(place - end);
            // A limb cut by a slab 20 mm thick, centred 16 mm behind the end, makes a flat loop
            // instead of a round one. The tail gets a slab of 10 mm.
            var bow = Common(Limb(at, new(0.008f, 0, 0), new(0.046f, 0.012f, 0), 0.008f, 0.020f), MathF.Abs(at.Z + 0.016f) - 0.010f, 0.006f);
            var tail = Common(Limb(at, new(0.006f, 0, 0), new(0.028f, -0.100f, 0), 0.007f, 0.013f), MathF.Abs(at.Z + 0.016f) - 0.005f, 0.003f);
            return Join(Join(bow, tail, 0.003f), Ellipsoid(at, new(0, 0, -0.004f), new(0.019f, 0.016f, 0.021f)), 0.003f);
        }
    }
}
