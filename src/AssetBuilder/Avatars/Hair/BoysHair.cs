/*
 * Builds six hairdos, each by filling a new Hairdo with a scalp and locks and letting Done turn it
 * into pieces in the colours asked for. A lock's points run from root to tip as azimuth and
 * elevation in degrees and a distance off the head, with azimuth 0 in the middle of the face and
 * 180 at the back. Layers, Nape and Fringe add shared groups of locks to the hairdo they are
 * handed, so callers run them before Done. Sines and remainders of the loop index vary the locks,
 * without random numbers.
 */
namespace GameLib.AssetBuilder.Avatars;

/// <summary>The boys' hairdos. The numbers of a lock are explained at <see cref="Hairdo.Lock"/>.</summary>
internal static class BoysHair
{
    /// <summary>Layers that swirl round the crown, and a fringe of hooks.</summary>
    public static List<Piece> Tousled(HairColours colours)
    {
        var hair = new Hairdo();
        hair.AddScalp(0.007f, 0.030f);
        Nape(hair);
        for (var i = 0; i < 7; i++)
        {
            // Seven locks go round the back from azimuth 84 to 258, and low shifts their ends by
            // up to 9 degrees so that they form no straight edge.
            float azimuth = 84 + i * 29, low = 9 * MathF.Sin(i * 2.1f + 1);
            // Halving the azimuth and adding 90 gathers the roots towards 180: the lock at 84
            // starts at 132, the one at 258 at 219.
            hair.Lock(0.045f, 0.026f, (azimuth * 0.5f + 90, 62, 0.018f), (azimuth, 32, 0.034f), (azimuth + 6, low, 0.038f), (azimuth + 18, -28 + low, 0.050f));
        }
        for (var i = 0; i < 7; i++)
        {
            // low is -8 or 8 in turn, so the tips end at elevation -12 or 4.
            float azimuth = 70 + i * 33, low = i % 2 * 16 - 8;
            hair.Lock(0.049f, 0.028f, (180, 86, 0.028f), (azimuth - 6, 60, 0.044f), (azimuth, 32 + low * 0.5f, 0.052f), (azimuth + 9, 12 + low, 0.056f), (azimuth + 22, -4 + low, 0.062f));
        }
        hair.Pair(0.034f, 0.020f, (72, 60, 0.022f), (82, 24, 0.038f), (84, -8, 0.034f), (76, -30, 0.026f), (64, -46, 0.024f));
        hair.Pair(0.022f, 0.015f, (80, 40, 0.030f), (90, 10, 0.044f), (97, -12, 0.048f), (106, -23, 0.056f));
        Fringe(hair);
        // The distance grows all the way to the tip, so this lock and the next stand away from the
        // layers beneath.
        hair.Lock(0.024f, 0.016f, (165, 78, 0.036f), (100, 80, 0.060f), (52, 68, 0.078f), (40, 58, 0.094f));
        hair.Lock(0.022f, 0.015f, (195, 74, 0.036f), (-110, 74, 0.060f), (-84, 60, 0.080f), (-80, 48, 0.098f));
        return hair.Done(colours);
    }

    /// <summary>A soft wave, parted in the middle, that leaves the forehead free.</summary>
    public static List<Piece> Waves(HairColours colours)
    {
        var hair = new Hairdo { Taper = 2.6f };
        hair.AddScalp(0.008f, 0.026f);
        Nape(hair);
        // The first row's tips end 0.040 + 5 * 0.002 = 0.050 off the head, the second row's at
        // 0.068.
        Layers(hair, 0.040f, 8, 5);
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            hair.Lock(0.038f, 0.020f, (side * 20, 80, 0.020f), (side * 22, 56, 0.030f), (side * 40, 34, 0.034f), (side * 54, 14, 0.028f), (side * 62, -4, 0.022f));
            hair.Lock(0.036f, 0.021f, (side * 130, 80, 0.026f), (side * 62, 60, 0.044f), (side * 76, 32, 0.054f), (side * 86, 6, 0.050f), (side * 80, -18, 0.042f), (side * 84, -34, 0.036f));
            hair.Lock(0.038f, 0.024f, (side * 100, 84, 0.028f), (side * 26, 62, 0.056f), (side * 46, 46, 0.070f), (side * 66, 24, 0.062f),
                (side * 66, 2, 0.046f), (side * 78, -14, 0.044f), (side * 72, -26, 0.034f));
            // At elevation 62 the two front locks are only 14 degrees apart, then they bow out to
            // 54 on either side; that makes the parting and clears the forehead.
            hair.Lock(0.034f, 0.024f, (side * 70, 86, 0.030f), (side * 7, 62, 0.062f), (side * 20, 48, 0.078f), (side * 42, 34, 0.070f),
                (side * 54, 14, 0.052f), (side * 46, -2, 0.038f), (side * 56, -14, 0.034f));
        }
        // Stands outside the loop and so has no twin, which breaks the symmetry.
        hair.Lock(0.016f, 0.012f, (20, 84, 0.034f), (4, 62, 0.066f), (-4, 44, 0.072f), (2, 26, 0.054f), (10, 14, 0.040f));
        return hair.Done(colours);
    }

    /// <summary>Short at the sides; the fringe bows over one eyebrow like a comma.</summary>
    public static List<Piece> Comma(HairColours colours)
    {
        var hair = new Hairdo { Taper = 2.4f };
        hair.AddScalp(0.012f, 0.024f, 640);
        // At 0.8 a nape tip at elevation -62 moves up to -49.6 and stands off 0.024 instead of
        // 0.030.
        Nape(hair, 0.8f);
        Layers(hair, 0.034f, 8, 3);
        hair.Pair(0.034f, 0.016f, (110, 62, 0.020f), (82, 34, 0.030f), (84, 6, 0.028f), (80, -18, 0.022f), (76, -32, 0.016f));
        hair.Lock(0.036f, 0.022f, (200, 80, 0.026f), (-44, 62, 0.048f), (-62, 38, 0.056f), (-70, 12, 0.046f), (-66, -8, 0.034f), (-56, -20, 0.026f));
        hair.Lock(0.040f, 0.025f, (200, 84, 0.028f), (-24, 64, 0.056f), (-44, 46, 0.070f), (-58, 22, 0.060f), (-54, 0, 0.042f), (-40, -12, 0.028f));
        // The azimuth swings from 0 out to -40 and back to -24; that return at the tip makes the
        // bow of the comma.
        hair.Lock(0.040f, 0.026f, (160, 86, 0.030f), (0, 64, 0.062f), (-18, 50, 0.080f), (-38, 30, 0.070f), (-40, 9, 0.048f), (-24, -4, 0.030f));
        hair.Lock(0.038f, 0.025f, (100, 86, 0.030f), (22, 62, 0.062f), (12, 50, 0.080f), (-10, 34, 0.074f), (-22, 15, 0.052f), (-8, 1, 0.032f));
        hair.Lock(0.040f, 0.023f, (100, 80, 0.026f), (40, 62, 0.052f), (54, 40, 0.062f), (64, 16, 0.050f), (62, -4, 0.036f), (54, -14, 0.026f));
        hair.Lock(0.030f, 0.021f, (80, 82, 0.028f), (34, 58, 0.058f), (34, 44, 0.070f), (40, 26, 0.060f), (46, 8, 0.042f), (42, -4, 0.030f));
        return hair.Done(colours);
    }

    /// <summary>A cloud of tight curls.</summary>
    public static List<Piece> Curls(HairColours colours)
    {
        var hair = new Hairdo { Taper = 2.8f };
        hair.AddScalp(0.022f, 0.030f, 640, 1.255f);
        for (var i = 0; i < 96; i++)
        {
            // Evenly spread over the scalp, each a small hook that turns its own way.
            float height = 1 - 1.42f * (i + 0.5f) / 96, azimuth = i * 137.508f % 360, elevation = MathF.Asin(height) * 180 / MathF.PI;
            // Brings 300 to -60, so that the absolute value below measures the way from the middle
            // of the face.
            if (azimuth > 180) azimuth -= 360;
            // The free area is highest in the middle: below elevation 16 at azimuth 0, below 8 at
            // 50, and none from 72 on.
            var isFace = MathF.Abs(azimuth) < 72 && elevation < 16 - MathF.Abs(azimuth) * 0.16f;
            if (isFace) continue;
            // A degree of azimuth gets shorter with the cosine of the elevation, so wide grows to
            // keep the curls equally big: 16 degrees at elevation 0, 32 at 60. The floor of 0.35
            // holds it below 46 near the crown, where the cosine nears zero.
            float turn = i % 2 == 0 ? 1 : -1, wide = 16 / MathF.Max(0.35f, MathF.Cos(elevation * MathF.PI / 180)), off = 0.036f + 0.008f * MathF.Sin(i * 5.1f);
            // The root lies deepest, at off - 0.012, and the tip farthest out, at off + 0.020, so
            // the hook closes over its own start instead of running into it.
            hair.Lock(0.019f, 0.017f, (azimuth - turn * wide * 0.5f, elevation + 9, off - 0.012f),
                (azimuth + turn * wide * 0.3f, elevation + 10, off + 0.010f), (azimuth + turn * wide * 0.7f, elevation - 3, off + 0.016f),
                (azimuth, elevation - 12, off + 0.014f), (azimuth - turn * wide * 0.5f, elevation - 5, off + 0.016f), (azimuth - turn * wide * 0.1f, elevation + 2, off + 0.020f));
        }
        return hair.Done(colours);
    }

    /// <summary>Swept up from the forehead, tips like flames.</summary>
    public static List<Piece> Spikes(HairColours colours)
    {
        var hair = new Hairdo { Taper = 1.9f };
        hair.AddScalp(0.012f, 0.026f, 640, 1.275f);
        Nape(hair);
        for (var i = 0; i < 7; i++)
        {
            float azimuth = 84 + i * 32, low = i % 2 * 10;
            hair.Lock(0.044f, 0.026f, (azimuth * 0.4f + 108, 66, 0.020f), (azimuth, 36, 0.040f), (azimuth, 10, 0.050f), (azimuth + 4, -10 + low, 0.078f));
        }
        for (var i = 0; i < 7; i++)
        {
            float azimuth = 66 + i * 38, low = i % 2 * 12;
            hair.Lock(0.044f, 0.028f, (180, 84, 0.026f), (azimuth, 62, 0.050f), (azimuth, 42, 0.066f), (azimuth + 5, 28 + low, 0.108f));
        }
        hair.Pair(0.030f, 0.018f, (74, 56, 0.024f), (80, 24, 0.038f), (82, -6, 0.034f), (72, -28, 0.026f), (60, -40, 0.024f));
        (float Azimuth, float Tip, float High)[] front = [(62, 52, 0.080f), (44, 66, 0.092f), (-62, 44, 0.088f), (26, 78, 0.098f),
            (-44, 58, 0.104f), (8, 84, 0.104f), (-26, 70, 0.112f), (-9, 80, 0.110f)];
        foreach (var (azimuth, tip, high) in front)
        {
            // Roots sit lower towards the sides: elevation 31.7 at azimuth 8, 23.1 at 62. Locks
            // below azimuth 20 lean to the negative side, so 8 ends at -23.6, while 26, 44 and 62
            // all end at 150, behind the crown.
            hair.Lock(0.040f, 0.027f, (azimuth, 33 - 0.16f * MathF.Abs(azimuth), 0.002f), (azimuth - 2, 38 - 0.16f * MathF.Abs(azimuth), 0.040f),
                (azimuth - 5, 48, 0.070f), (azimuth - 12, 60, high - 0.016f), (azimuth < 20 ? azimuth * 1.3f - 34 : 150, tip, high));
        }
        // This strand and the next come down over the forehead that the swept-up locks leave bare.
        hair.Lock(0.024f, 0.018f, (-8, 40, 0.040f), (-14, 32, 0.056f), (-22, 18, 0.052f), (-20, 4, 0.040f), (-10, -4, 0.032f));
        hair.Lock(0.020f, 0.016f, (24, 40, 0.040f), (28, 30, 0.054f), (34, 16, 0.048f), (32, 4, 0.036f), (24, -3, 0.030f));
        return hair.Done(colours);
    }

    /// <summary>Short layers over long, thin hair at the neck, with tips in another colour.</summary>
    public static List<Piece> Wolf(HairColours colours)
    {
        var hair = new Hairdo { FullLength = 0.36f, Taper = 2.2f };
        hair.AddScalp(0.008f, 0.028f);
        // Swing belongs to the whole hairdo, so it is set just before the locks it is meant for.
        hair.Swing = Drape.Tail;
        for (var i = 0; i < 7; i++) hair.Fall(118 + i * 20.6f, 0.018f, 0.965f + 0.03f * MathF.Sin(i * 2.3f), 0.030f, 0.018f, 0.030f, 0.010f, i * 1.4f);
        hair.Swing = Drape.Side;
        foreach (var side in (ReadOnlySpan<float>)[1, -1]) hair.Fall(side * 92, 0.024f, 1.015f, 0.026f, 0.016f, 0.022f, 0.006f, side, 150 * side);
        // Back to stiff before the layers and the fringe, which lie on the head and should not
        // hang like the strands before them.
        hair.Swing = Hairdo.Stiff;
        Layers(hair, 0.036f, 10, 8);
        Fringe(hair);
        hair.Lock(0.024f, 0.016f, (165, 78, 0.036f), (100, 80, 0.060f), (52, 68, 0.078f), (40, 58, 0.094f));
        return hair.Done(colours);
    }

    /// <summary>Two rows of locks over the back of the head.</summary>
    public static void Layers(Hairdo hair, float off, float jitter, float flick)
    {
        for (var i = 0; i < 7; i++)
        {
            float azimuth = 86 + i * 31, low = jitter * MathF.Sin(i * 2.1f + 1);
            // flick counts steps of 0.002 by which a tip stands out beyond off: 0.036 with a flick
            // of 8 gives 0.052.
            hair.Lock(0.045f, 0.024f, (azimuth * 0.5f + 90, 64, 0.018f), (azimuth, 34, off - 0.004f), (azimuth + 4, 4 + low, off), (azimuth + 10, -24 + low, off + flick * 0.002f));
        }
        for (var i = 0; i < 7; i++)
        {
            // low is -jitter or 0.6 * jitter in turn: a jitter of 10 gives -10 or 6, and tips at
            // elevation -14 or 2.
            float azimuth = 72 + i * 34, low = i % 2 * jitter * 1.6f - jitter;
            hair.Lock(0.049f, 0.026f, (180, 86, 0.028f), (azimuth - 4, 62, off + 0.006f), (azimuth, 36 + low * 0.5f, off + 0.014f),
                (azimuth + 7, 14 + low, off + 0.018f), (azimuth + 16, -4 + low, off + 0.018f + flick * 0.002f));
        }
    }

    /// <summary>
    /// Five locks down the neck. The length scales the elevation of the two lower points and the
    /// tip's distance, but leaves the roots where they are.
    /// </summary>
    public static void Nape(Hairdo hair, float length = 1)
    {
        for (var i = 0; i < 5; i++)
        {
            // turn runs from -2 to 2, so the locks spread from the middle one: at the third point
            // the outer two have moved from 122 to 116 and from 238 to 244.
            float azimuth = 122 + i * 29, turn = i - 2;
            hair.Lock(0.040f, 0.018f, (azimuth, 30, 0.014f), (azimuth, -4, 0.018f), (azimuth + turn * 3, -40 * length, 0.018f),
                (azimuth + turn * 7 + 6, (-62 + 4 * MathF.Sin(i * 2)) * length, 0.030f * length));
        }
    }

    public static void Fringe(Hairdo hair)
    {
        // The first two locks stay within 0.032 of the head and cover the forehead beneath the
        // hooks, which reach 0.062 and more.
        hair.Lock(0.038f, 0.016f, (30, 84, 0.022f), (26, 56, 0.030f), (22, 34, 0.032f), (18, 16, 0.026f), (8, 6, 0.020f));
        hair.Lock(0.038f, 0.016f, (-30, 84, 0.022f), (-14, 56, 0.030f), (-16, 34, 0.032f), (-20, 16, 0.026f), (-30, 2, 0.020f));
        hair.Lock(0.042f, 0.024f, (130, 82, 0.028f), (46, 68, 0.054f), (66, 44, 0.062f), (80, 18, 0.052f), (82, -8, 0.038f), (74, -24, 0.030f));
        hair.Lock(0.040f, 0.024f, (90, 86, 0.030f), (26, 66, 0.058f), (42, 44, 0.066f), (52, 24, 0.054f), (48, 4, 0.038f), (30, -8, 0.026f));
        // The jump from 230 to -44 is a short way, because the root lies close to the crown.
        hair.Lock(0.042f, 0.024f, (230, 82, 0.028f), (-44, 68, 0.054f), (-68, 44, 0.062f), (-82, 18, 0.052f), (-84, -8, 0.038f), (-76, -24, 0.030f));
        hair.Lock(0.044f, 0.026f, (270, 86, 0.032f), (-10, 68, 0.060f), (-34, 48, 0.070f), (-52, 25, 0.058f), (-50, 4, 0.040f), (-32, -9, 0.026f));
        // Stands off 0.074 at its highest, more than the rest of the fringe, so it lies on top
        // where locks cross.
        hair.Lock(0.040f, 0.025f, (300, 87, 0.034f), (14, 68, 0.062f), (-4, 50, 0.074f), (-22, 28, 0.064f), (-20, 6, 0.044f), (2, -6, 0.028f));
    }
}
