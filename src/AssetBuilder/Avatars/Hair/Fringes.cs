/*
 * Adds one of three fringes to a hairdo that its caller has begun, for the girls' styles and the
 * pixie cut. Each fringe starts with a thin layer close to the forehead and lays hooked locks over
 * it, whose azimuth swings out and turns back at the tip. Nothing here sets Swing, so a caller
 * that has used a drape goes back to stiff first.
 */
namespace GameLib.AssetBuilder.Avatars;

/// <summary>Fringes of hooked locks over a short under-layer.</summary>
internal static class Fringes
{
    /// <summary>Opens left of the middle.</summary>
    public static void Parted(Hairdo hair)
    {
        hair.Lock(0.036f, 0.015f, (30, 84, 0.020f), (22, 56, 0.028f), (16, 34, 0.032f), (10, 16, 0.026f), (2, 4, 0.020f));
        hair.Lock(0.036f, 0.015f, (-30, 84, 0.020f), (-24, 56, 0.028f), (-28, 34, 0.032f), (-30, 16, 0.026f), (-38, 2, 0.020f));
        hair.Lock(0.042f, 0.023f, (150, 80, 0.020f), (30, 66, 0.044f), (52, 42, 0.052f), (66, 16, 0.044f), (66, -10, 0.032f), (50, -24, 0.024f));
        hair.Lock(0.040f, 0.024f, (90, 84, 0.024f), (14, 64, 0.050f), (30, 42, 0.058f), (42, 20, 0.048f), (38, -2, 0.034f), (22, -12, 0.024f));
        // The opening lies between this lock and the next: at elevation 44 they are at azimuth 6
        // and -32, wider apart than other neighbours, and they bow away from each other.
        hair.Lock(0.038f, 0.024f, (30, 86, 0.026f), (-4, 64, 0.054f), (6, 44, 0.062f), (14, 24, 0.052f), (12, 5, 0.038f), (-2, -5, 0.026f));
        hair.Lock(0.042f, 0.024f, (240, 84, 0.024f), (-22, 64, 0.050f), (-32, 44, 0.058f), (-42, 20, 0.050f), (-40, -3, 0.034f), (-24, -13, 0.024f));
        hair.Lock(0.042f, 0.023f, (215, 80, 0.020f), (-44, 64, 0.044f), (-58, 40, 0.052f), (-70, 14, 0.044f), (-68, -12, 0.032f), (-52, -26, 0.024f));
    }

    /// <summary>Falls straight to the brows, its tips turned in a little.</summary>
    public static void Straight(Hairdo hair)
    {
        // The under-layer: five locks at azimuth -44 to 44, with roots spread 1.4 times as wide,
        // so 44 starts at 61.6.
        for (var i = 0; i < 5; i++)
        {
            var azimuth = -44 + i * 22;
            hair.Lock(0.034f, 0.014f, (azimuth * 1.4f, 80, 0.020f), (azimuth, 50, 0.030f), (azimuth, 26, 0.032f), (azimuth, 8, 0.026f), (azimuth - 3, -2, 0.020f));
        }
        hair.Pair(0.036f, 0.021f, (150, 80, 0.020f), (54, 62, 0.042f), (64, 36, 0.050f), (70, 10, 0.044f), (68, -14, 0.034f), (56, -26, 0.026f));
        (float Azimuth, float Tip, float Width)[] locks = [(-49, -12, 0.037f), (46, -10, 0.038f), (-27, -5, 0.037f), (23, -8, 0.038f), (-3, -4, 0.036f)];
        foreach (var (azimuth, tip, width) in locks)
        {
            // Turns each tip towards the middle: 46 ends at 37 and -27 at -18, while -3 passes the
            // middle and ends at 6.
            var hook = azimuth > 0 ? -9 : 9;
            // Tripling the azimuth sends the roots far round the crown, 46 to 138, which is a
            // short way at elevation 84.
            hair.Lock(width, 0.022f, (azimuth * 3, 84, 0.024f), (azimuth * 0.9f, 62, 0.047f), (azimuth, 40, 0.056f), (azimuth * 1.04f, 20, 0.049f),
                (azimuth * 1.02f, tip + 9, 0.036f), (azimuth + hook, tip - 2, 0.024f));
        }
    }

    /// <summary>Combed from a parting high on the left over to the right.</summary>
    public static void Swept(Hairdo hair)
    {
        // The under-layer already follows the comb, from azimuth 40 across the forehead to -40, so
        // that gaps between the hooks show hair running the same way.
        hair.Lock(0.040f, 0.016f, (40, 80, 0.020f), (26, 52, 0.030f), (6, 34, 0.034f), (-16, 22, 0.028f), (-40, 10, 0.020f));
        hair.Lock(0.040f, 0.016f, (40, 74, 0.020f), (48, 46, 0.030f), (52, 28, 0.032f), (56, 10, 0.026f), (60, -6, 0.020f));
        hair.Lock(0.038f, 0.022f, (90, 80, 0.022f), (46, 62, 0.046f), (62, 38, 0.054f), (72, 12, 0.046f), (70, -14, 0.034f), (56, -30, 0.026f));
        hair.Lock(0.032f, 0.020f, (70, 82, 0.024f), (36, 60, 0.050f), (48, 38, 0.056f), (56, 16, 0.046f), (54, -4, 0.034f), (42, -14, 0.024f));
        hair.Lock(0.040f, 0.022f, (200, 80, 0.022f), (-40, 66, 0.046f), (-62, 42, 0.056f), (-74, 14, 0.048f), (-72, -14, 0.036f), (-58, -32, 0.026f));
        hair.Lock(0.042f, 0.024f, (130, 84, 0.024f), (6, 68, 0.052f), (-22, 52, 0.064f), (-46, 28, 0.058f), (-56, 2, 0.042f), (-46, -18, 0.026f));
        hair.Lock(0.040f, 0.024f, (100, 84, 0.026f), (20, 64, 0.054f), (2, 48, 0.066f), (-20, 28, 0.060f), (-32, 7, 0.042f), (-24, -9, 0.026f));
        // This lock and the one at 36 start 6 degrees apart at elevation 60 and then separate, to
        // 22 and 48; that is the parting.
        hair.Lock(0.032f, 0.021f, (80, 82, 0.028f), (30, 60, 0.054f), (22, 44, 0.064f), (8, 28, 0.058f), (-4, 10, 0.042f), (0, -4, 0.026f));
    }
}
