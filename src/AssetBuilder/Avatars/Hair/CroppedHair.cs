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
        // Short hair shows the colour of roots alone.
        var hair = new Hairdo { Taper = 3, FullLength = 2 };
        hair.AddScalp(0.009f, 0.010f, 640, 1.275f, 0.02f);
        for (var i = 0; i < 9; i++)
        {
            float azimuth = 76 + i * 26, low = 5 * MathF.Sin(i * 2.1f);
            hair.Lock(0.034f, 0.012f, (azimuth, 8, 0.008f), (azimuth + 2, -12, 0.013f), (azimuth + 4, -30 + low, 0.015f), (azimuth + 8, -47 + low, 0.014f));
            hair.Lock(0.036f, 0.013f, (azimuth - 13, 46, 0.008f), (azimuth - 12, 24, 0.016f), (azimuth - 10, 4, 0.018f), (azimuth - 5, -16 + low, 0.019f));
        }
        hair.FullLength = 0.30f;
        (float Azimuth, float High)[] top = [(58, 0.046f), (-58, 0.048f), (44, 0.062f), (-45, 0.066f), (30, 0.076f), (-31, 0.082f), (15, 0.084f), (-17, 0.090f), (-1, 0.092f)];
        for (var i = 0; i < top.Length; i++)
        {
            // The long locks rise out of the short hair behind the forehead, and meet at the back.
            var (azimuth, high) = top[i];
            float root = 33 - 0.16f * MathF.Abs(azimuth), end = 10 + i * 7 % 22;
            hair.Lock(0.036f, 0.025f, (azimuth, root, 0.002f), (azimuth, root + 5, 0.034f), (azimuth * 0.97f, 50, high * 0.88f), (azimuth * 0.86f, 66, high),
                (azimuth < 0 ? -125 : 125, 78, high * 0.8f), (180 + azimuth * 0.6f, 54, 0.044f), (180 + azimuth * 0.4f, end + 16, 0.030f),
                (180 + azimuth * 0.3f, end, 0.022f));
        }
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
            hair.Lock(0.036f, 0.020f, (azimuth + 50, 86, 0.032f), (azimuth + 16, 64, 0.056f), (azimuth + 5, 40, 0.064f),
                (azimuth, 18 - 6 * (1 - front), 0.060f), (azimuth - 5, -12 + 14 * front, 0.044f));
        }
        return hair.Done(colours);
    }
}
