using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

internal static class GirlsHair
{
    /// <summary>A fringe parted left of the middle; every lock ends in a hook.</summary>
    public static void Fringe(Hairdo hair)
    {
        hair.Lock(0.036f, 0.015f, (30, 84, 0.020f), (22, 56, 0.028f), (16, 34, 0.032f), (10, 16, 0.026f), (2, 4, 0.020f));
        hair.Lock(0.036f, 0.015f, (-30, 84, 0.020f), (-24, 56, 0.028f), (-28, 34, 0.032f), (-30, 16, 0.026f), (-38, 2, 0.020f));
        hair.Lock(0.042f, 0.023f, (150, 80, 0.020f), (30, 66, 0.044f), (52, 42, 0.052f), (66, 16, 0.044f), (66, -10, 0.032f), (50, -24, 0.024f));
        hair.Lock(0.040f, 0.024f, (90, 84, 0.024f), (14, 64, 0.050f), (30, 42, 0.058f), (42, 20, 0.048f), (38, -2, 0.034f), (22, -12, 0.024f));
        hair.Lock(0.038f, 0.024f, (30, 86, 0.026f), (-4, 64, 0.054f), (6, 44, 0.062f), (14, 24, 0.052f), (12, 5, 0.038f), (-2, -5, 0.026f));
        hair.Lock(0.042f, 0.024f, (240, 84, 0.024f), (-22, 64, 0.050f), (-32, 44, 0.058f), (-42, 20, 0.050f), (-40, -3, 0.034f), (-24, -13, 0.024f));
        hair.Lock(0.042f, 0.023f, (215, 80, 0.020f), (-44, 64, 0.044f), (-58, 40, 0.052f), (-70, 14, 0.044f), (-68, -12, 0.032f), (-52, -26, 0.024f));
    }

    public static Hairdo Ponytail()
    {
        var hair = new Hairdo();
        hair.AddScalp(0.016f, 0.014f);
        Fringe(hair);
        return hair;
    }
}
