namespace GameLib.AssetBuilder.Avatars;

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
            float azimuth = 84 + i * 29, low = 9 * MathF.Sin(i * 2.1f + 1);
            hair.Lock(0.045f, 0.026f, (azimuth * 0.5f + 90, 62, 0.018f), (azimuth, 32, 0.034f), (azimuth + 6, low, 0.038f), (azimuth + 18, -28 + low, 0.056f));
        }
        for (var i = 0; i < 7; i++)
        {
            float azimuth = 70 + i * 33, low = i % 2 * 16 - 8;
            hair.Lock(0.049f, 0.028f, (180, 86, 0.028f), (azimuth - 6, 60, 0.044f), (azimuth, 32 + low * 0.5f, 0.052f), (azimuth + 9, 12 + low, 0.058f), (azimuth + 22, -4 + low, 0.074f));
        }
        hair.Pair(0.034f, 0.020f, (72, 60, 0.022f), (82, 24, 0.038f), (84, -8, 0.034f), (76, -30, 0.026f), (64, -46, 0.024f));
        hair.Pair(0.022f, 0.015f, (80, 40, 0.030f), (90, 10, 0.044f), (97, -12, 0.050f), (106, -23, 0.069f));
        Fringe(hair);
        hair.Lock(0.024f, 0.016f, (165, 78, 0.036f), (100, 80, 0.060f), (52, 68, 0.078f), (40, 58, 0.094f));
        hair.Lock(0.022f, 0.015f, (195, 74, 0.036f), (-110, 74, 0.060f), (-84, 60, 0.080f), (-80, 48, 0.098f));
        return [hair.Finish(colours)];
    }

    private static void Nape(Hairdo hair)
    {
        for (var i = 0; i < 5; i++)
        {
            float azimuth = 122 + i * 29, turn = i - 2;
            hair.Lock(0.040f, 0.018f, (azimuth, 30, 0.014f), (azimuth, -4, 0.018f), (azimuth + turn * 3, -40, 0.018f), (azimuth + turn * 7 + 6, -62 + 4 * MathF.Sin(i * 2), 0.030f));
        }
    }

    private static void Fringe(Hairdo hair)
    {
        hair.Lock(0.038f, 0.016f, (30, 84, 0.022f), (26, 56, 0.030f), (22, 34, 0.032f), (18, 16, 0.026f), (8, 6, 0.020f));
        hair.Lock(0.038f, 0.016f, (-30, 84, 0.022f), (-14, 56, 0.030f), (-16, 34, 0.032f), (-20, 16, 0.026f), (-30, 2, 0.020f));
        hair.Lock(0.042f, 0.024f, (130, 82, 0.028f), (42, 68, 0.054f), (60, 44, 0.062f), (72, 16, 0.052f), (68, -12, 0.036f), (46, -30, 0.026f));
        hair.Lock(0.040f, 0.024f, (90, 86, 0.030f), (26, 66, 0.058f), (42, 44, 0.066f), (52, 20, 0.054f), (44, -4, 0.036f), (20, -14, 0.026f));
        hair.Lock(0.042f, 0.024f, (230, 82, 0.028f), (-40, 68, 0.054f), (-62, 44, 0.062f), (-74, 16, 0.052f), (-70, -12, 0.036f), (-48, -30, 0.026f));
        hair.Lock(0.044f, 0.026f, (270, 86, 0.032f), (-10, 68, 0.060f), (-34, 48, 0.070f), (-52, 22, 0.058f), (-46, -3, 0.038f), (-24, -14, 0.026f));
        hair.Lock(0.040f, 0.025f, (300, 87, 0.034f), (14, 68, 0.062f), (-4, 50, 0.074f), (-22, 28, 0.064f), (-20, 6, 0.044f), (2, -6, 0.028f));
    }
}
