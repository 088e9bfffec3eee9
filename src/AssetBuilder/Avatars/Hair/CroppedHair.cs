namespace GameLib.AssetBuilder.Avatars;

internal static class CroppedHair
{
    /// <summary>Boyish, close to the neck, with a long soft fringe to one side.</summary>
    public static List<Piece> Pixie(HairColours colours)
    {
        var hair = new Hairdo { Taper = 2.2f };
        hair.AddScalp(0.010f, 0.026f, 560);
        BoysHair.Nape(hair, 0.85f);
        BoysHair.Layers(hair, 0.032f, 7, 6);
        hair.Pair(0.028f, 0.016f, (90, 60, 0.022f), (76, 30, 0.036f), (80, 2, 0.034f), (74, -24, 0.028f), (58, -40, 0.026f));
        Fringes.Swept(hair);
        return hair.Done(colours);
    }

    /// <summary>Combed back in a high wave, the sides short and of another shade.</summary>
    public static List<Piece> Undercut(HairColours colours)
    {
        var hair = new Hairdo { Taper = 3, FullLength = 0.24f };
        hair.AddScalp(0.012f, 0.024f, 640, 1.310f);
        BoysHair.Nape(hair, 0.8f);
        BoysHair.Layers(hair, 0.030f, 6, 2);
        hair.Pair(0.036f, 0.016f, (110, 62, 0.020f), (74, 34, 0.030f), (80, 6, 0.028f), (78, -18, 0.022f), (72, -32, 0.016f));
        (float Azimuth, float High)[] front = [(60, 0.062f), (-60, 0.064f), (45, 0.076f), (-46, 0.080f), (30, 0.088f), (-31, 0.092f), (14, 0.094f), (-16, 0.098f), (-1, 0.100f)];
        foreach (var (azimuth, high) in front)
            hair.Lock(0.038f, 0.026f, (azimuth, 17, 0.014f), (azimuth, 29, 0.046f), (azimuth * 0.96f, 44, high * 0.86f), (azimuth * 0.86f, 62, high), (azimuth < 0 ? -125 : 125, 78, high * 0.8f), (180 + azimuth * 0.7f, 50, 0.052f), (180 + azimuth * 0.6f, 24, 0.046f));
        // One strand falls into the face.
        hair.Lock(0.014f, 0.012f, (22, 50, 0.062f), (26, 40, 0.066f), (34, 24, 0.054f), (34, 8, 0.040f), (24, -4, 0.032f));
        return hair.Done(colours);
    }

    /// <summary>A smooth cap that ends in one line above the brows.</summary>
    public static List<Piece> Mushroom(HairColours colours)
    {
        var hair = new Hairdo { Taper = 5.5f };
        hair.AddScalp(0.012f, 0.020f, 560);
        BoysHair.Nape(hair, 0.8f);
        for (var i = 0; i < 18; i++)
        {
            var azimuth = i * 20f;
            var front = MathF.Max(0, MathF.Cos(azimuth * MathF.PI / 180));
            var low = -20 + 17 * front;
            hair.Lock(0.034f, 0.020f, (azimuth + 40, 84, 0.024f), (azimuth + 14, 60, 0.046f), (azimuth + 4, 34, 0.056f), (azimuth, 12 + low * 0.4f, 0.052f), (azimuth - 4, low, 0.034f));
        }
        for (var i = 0; i < 9; i++)
        {
            var azimuth = 10 + i * 40f;
            var front = MathF.Max(0, MathF.Cos(azimuth * MathF.PI / 180));
            hair.Lock(0.036f, 0.020f, (azimuth + 50, 86, 0.032f), (azimuth + 16, 64, 0.056f), (azimuth + 5, 40, 0.064f), (azimuth, 18 - 6 * (1 - front), 0.060f), (azimuth - 5, -12 + 14 * front, 0.044f));
        }
        return hair.Done(colours);
    }
}
