/*
 * Paints a cap and a pair of headphones in layers, where later shapes cover earlier ones.
 * BackwardCap is in skull coordinates and ends the front hair of CapTuft; AroundNeck is passed to
 * a hoodie and is placed for the chest, where DancerRig has the neck at (0, -112).
 */
namespace GameLib.AssetBuilder.Pictures;

/// <summary>Hats, headphones and whatever else is worn on the hair.</summary>
internal static class Headwear
{
    public static void BackwardCap(Cel cel, Tint cloth, Tint trim)
    {
        using var cap = Outline.Svg("M-98 -38 C-108 -140 108 -140 98 -38 C60 -56 -60 -56 -98 -38 Z").Grown(2);
        cel.Part(cap, cloth, 12);
        cel.Mark("M0 -114 L0 -56 M-8 -114 C-46 -100 -58 -76 -60 -50 M8 -114 C46 -100 58 -76 60 -50", cloth.Line.WithAlpha(130), 3);
        using var opening = Outline.Svg("M-34 -52 C-34 -92 34 -92 34 -52 C12 -55 -12 -55 -34 -52 Z");
        cel.Canvas.Fill(opening, cloth.Line);
        // Follows the cap's lower edge and is drawn after it to cover that edge; change both
        // curves together.
        using var band = Outline.Svg("M-99 -36 C-60 -56 60 -56 99 -36 L97 -22 C60 -40 -60 -40 -97 -22 Z").Grown(2);
        cel.Part(band, trim, 5);
        using var button = Shapes.Ellipse(0, -116, 11, 7);
        cel.Part(button, trim, 3);
    }

    /// <summary>Headphones that rest on the shoulders.</summary>
    public static void AroundNeck(Cel cel, Tint shell, Tint pad)
    {
        using var bow = Outline.Pen("M-40 -104 C-30 -66 30 -66 40 -104", 11);
        cel.Part(bow, shell, 3);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Built around (0, 0) and then moved, so that it tilts about its own middle. Side
            // mirrors both place and tilt, and the light below must keep the same angle.
            using var cushion = Shapes.Ellipse(0, 0, 15, 21).At(side * 33, -88, 1, side * -24);
            cel.Part(cushion, shell, 4);
            using var light = Shapes.Ellipse(0, 0, 8, 13).At(side * 34, -88, 1, side * -24);
            cel.Canvas.Fill(light, pad.Base);
        }
    }
}
