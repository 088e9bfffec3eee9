using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Avatars;

internal static class GirlsHair
{
    public static List<Piece> Ponytail(HairColours colours)
    {
        var tie = new Vector3(0, 1.288f, -0.118f);
        var hair = new Hairdo();
        BehindEars(hair);
        CheekLocks(hair);
        Fringe(hair);
        Cowlick(hair);

        hair.Swing = Drape.Tail;
        var axis = new Curve([tie, new(0, 1.20f, -0.225f), new(0, 1.05f, -0.24f), new(0, 0.85f, -0.22f)]);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 + 0.2f);
            cos = -cos;
            float longer = 0.07f * MathF.Sin(i * 2.4f + 1), wide = i % 2 == 0 ? 1.12f : 0.9f;
            hair.Loft(
            [
                tie + new Vector3(sin * 0.010f, 0.006f + 0.006f * cos, -0.006f), new(sin * 0.034f * wide, 1.322f + cos * 0.022f, -0.186f + cos * 0.020f),
                new(sin * 0.058f * wide, 1.235f, -0.262f + cos * 0.050f * wide), new(sin * 0.056f * wide, 1.09f, -0.268f + cos * 0.052f * wide),
                new(sin * 0.048f - 0.020f, 0.96f + longer * 0.5f, -0.200f + cos * 0.036f), new(sin * 0.040f + 0.006f, 0.88f + longer, -0.190f + cos * 0.034f),
                new(sin * 0.060f + 0.050f, 0.815f + longer, -0.235f + cos * 0.036f),
            ], 0.036f, 0.028f, axis);
        }
        return [TiedHair.Combed(colours, tie), hair.Finish(colours), TiedHair.Scrunchie(tie, colours.Tie)];
    }

    /// <summary>A fringe parted left of the middle; every lock ends in a hook.</summary>
    private static void Fringe(Hairdo hair)
    {
        hair.Lock(0.036f, 0.015f, (30, 84, 0.020f), (22, 56, 0.028f), (16, 34, 0.032f), (10, 16, 0.026f), (2, 4, 0.020f));
        hair.Lock(0.036f, 0.015f, (-30, 84, 0.020f), (-24, 56, 0.028f), (-28, 34, 0.032f), (-30, 16, 0.026f), (-38, 2, 0.020f));
        hair.Lock(0.042f, 0.023f, (150, 80, 0.020f), (30, 66, 0.044f), (52, 42, 0.052f), (66, 16, 0.044f), (66, -10, 0.032f), (50, -24, 0.024f));
        hair.Lock(0.040f, 0.024f, (90, 84, 0.024f), (14, 64, 0.050f), (30, 42, 0.058f), (42, 20, 0.048f), (38, -2, 0.034f), (22, -12, 0.024f));
        hair.Lock(0.038f, 0.024f, (30, 86, 0.026f), (-4, 64, 0.054f), (6, 44, 0.062f), (14, 24, 0.052f), (12, 5, 0.038f), (-2, -5, 0.026f));
        hair.Lock(0.042f, 0.024f, (240, 84, 0.024f), (-22, 64, 0.050f), (-32, 44, 0.058f), (-42, 20, 0.050f), (-40, -3, 0.034f), (-24, -13, 0.024f));
        hair.Lock(0.042f, 0.023f, (215, 80, 0.020f), (-44, 64, 0.044f), (-58, 40, 0.052f), (-70, 14, 0.044f), (-68, -12, 0.032f), (-52, -26, 0.024f));
    }

    /// <summary>A thin lock that stands up at the crown.</summary>
    private static void Cowlick(Hairdo hair) =>
        hair.Lock(0.014f, 0.011f, (60, 76, 0.020f), (50, 84, 0.048f), (-10, 84, 0.078f), (-50, 72, 0.092f), (-58, 58, 0.094f));

    /// <summary>Closes the gap between a fringe and combed hair.</summary>
    private static void BehindEars(Hairdo hair) =>
        hair.Pair(0.040f, 0.018f, (150, 62, 0.016f), (66, 66, 0.032f), (66, 36, 0.034f), (76, 6, 0.026f), (84, -20, 0.018f));

    /// <summary>Locks that curl in under the jaw, and a flick behind them.</summary>
    private static void CheekLocks(Hairdo hair)
    {
        hair.Swing = Drape.Side;
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            hair.Loft([Skull.At(side * 30, 74, 0.022f), Skull.At(side * 58, 42, 0.042f), Skull.At(side * 76, 10, 0.040f), new(side * 0.126f, 1.120f, 0.040f), new(side * 0.118f, 1.070f, 0.054f), new(side * 0.096f, 1.030f, 0.074f), new(side * 0.070f, 1.022f, 0.092f)],
                0.032f, 0.019f, facing: new(side * 0.75f, 0, 1), rootWidth: 0.6f);
            hair.Loft([Skull.At(side * 46, 66, 0.018f), Skull.At(side * 76, 30, 0.036f), Skull.At(side * 90, -4, 0.034f), new(side * 0.128f, 1.100f, 0.010f), new(side * 0.124f, 1.055f, 0.016f), new(side * 0.142f, 1.015f, 0.022f), new(side * 0.168f, 1.006f, 0.022f)],
                0.028f, 0.018f, facing: new(side, 0.1f, 0.5f), rootWidth: 0.6f);
        }
        hair.Swing = static _ => BoneWeights.Of(Bone.Head);
    }
}
