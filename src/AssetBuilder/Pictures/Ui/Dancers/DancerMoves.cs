using static GameLib.AssetBuilder.Pictures.DancerPart;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The dance of each dancer: a pose for every beat, over and over. The first is the one that stands for them in pictures.</summary>
internal static class DancerMoves
{
    /// <summary>In the air, when a turn has gone well.</summary>
    public static readonly DancerPose Leap = new(new(0, 0), 0, 0, 0, 0)
    {
        LeftArm = new(126, 26, 0),
        RightArm = new(126, 26, 0),
        LeftLeg = new(84, 92, -34),
        RightLeg = new(84, 92, -34),
        Sway = -30,
    };

    /// <summary>The play is lost: the head hangs, and the arms with it.</summary>
    public static readonly DancerPose Lost = new(new(-6, 34), -4, 5, 13, -0.7f)
    {
        LeftArm = new(7, 4, 0),
        RightArm = new(10, 6, 0),
        LeftLeg = new(34),
        RightLeg = new(30),
    };

    public static readonly DancerPose[][] All =
    [
        [ // The star: a hand to the sky, hips first.
            new(new(20, 10), 12, -9, -4, 0.5f) { LeftArm = new(62, 86, 8, HandPeace), RightArm = new(124, 42, 6), LeftLeg = new(58), RightLeg = new(52, 52, -38), Sway = 12 },
            new(new(-24, 14), -12, 8, 8, -0.6f) { LeftArm = new(40, -86, 0, HandFist), RightArm = new(92, 62, 10), LeftLeg = new(30), RightLeg = new(76), Sway = -12 },
            new(new(-18, 10), -12, 9, 5, -0.5f) { LeftArm = new(124, 42, 6), RightArm = new(58, 90, 8, HandPeace), LeftLeg = new(50, 52, -38), RightLeg = new(58), Sway = -14 },
            new(new(12, 24), 6, -4, -8, 0.3f) { LeftArm = new(44, 122, 0, HandFist), RightArm = new(52, 116, 0, HandFist), LeftLeg = new(70), RightLeg = new(44), Sway = 10 },
        ],
        [ // The cool one: low, wide, and never in a hurry.
            new(new(-18, 14), -8, 10, 5, 0.6f) { LeftArm = new(38, -88, 0, HandFist), RightArm = new(116, 40, 0, HandPeace), LeftLeg = new(44), RightLeg = new(98, 0, 6) },
            new(new(20, 12), 8, -8, -6, -0.7f) { LeftArm = new(88, -14, 0), RightArm = new(26, 34, 0, HandFist), LeftLeg = new(96, 0, 6), RightLeg = new(38) },
            new(new(0, 40), 0, 0, 5, 0.4f) { LeftArm = new(30, 24, 0, HandFist), RightArm = new(46, 124, 0), LeftLeg = new(84), RightLeg = new(84) },
            new(new(16, 8), 8, -10, -4, -0.4f) { LeftArm = new(130, 8, 0, HandFist), RightArm = new(40, -88, 0, HandFist), LeftLeg = new(78), RightLeg = new(30, 44, -32) },
        ],
        [ // The firecracker: jumps, kicks and poses.
            new(new(-10, 0), -10, 9, 7, 0.4f) { LeftArm = new(118, 34, 0), RightArm = new(50, 102, 0, HandPeace), LeftLeg = new(18), RightLeg = new(104, 88, -28), Sway = 14 },
            new(new(18, 18), 12, -8, -8, -0.5f) { LeftArm = new(40, -86, 0, HandFist), RightArm = new(40, -86, 0, HandFist), LeftLeg = new(74), RightLeg = new(36), Sway = -8 },
            new(new(10, 0), 10, -9, -7, -0.4f) { LeftArm = new(50, 102, 0, HandPeace), RightArm = new(118, 34, 0), LeftLeg = new(104, 88, -28), RightLeg = new(18), Sway = -14 },
            new(new(-14, 16), -8, 6, 6, 0.3f) { LeftArm = new(122, 32, 0), RightArm = new(122, 32, 0), LeftLeg = new(40), RightLeg = new(72, 44, -30), Sway = 8 },
        ],
        [ // The joker: arms like waves, feet all over the place.
            new(new(-20, 24), -10, 12, 8, 0.6f) { LeftArm = new(46, -80, 0, HandFist), RightArm = new(122, 30, 0, HandPeace), LeftLeg = new(28), RightLeg = new(108, 0, 8) },
            new(new(-14, 10), -8, 9, 7, 0.5f) { LeftArm = new(74, -52, 0), RightArm = new(100, 50, 0), LeftLeg = new(36), RightLeg = new(70, 50, -34) },
            new(new(20, 24), 10, -12, -4, -0.6f) { LeftArm = new(100, 50, 0), RightArm = new(74, -52, 0), LeftLeg = new(108, 0, 8), RightLeg = new(28) },
            new(new(8, 32), 4, -4, -6, -0.3f) { LeftArm = new(48, 118, 0, HandFist), RightArm = new(80, 84, 0, HandFist), LeftLeg = new(84), RightLeg = new(64) },
        ],
    ];
}
