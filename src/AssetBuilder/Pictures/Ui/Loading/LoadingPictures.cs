using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The dancers, places and tips of the loading screen.</summary>
internal static class LoadingPictures
{
    private static readonly Tint Fair = Tint.Of(0xFFF0E0, 0xFFD3B0, 0xF2A583, 0x7A3A34);
    private static readonly Tint Warm = Tint.Of(0xFFDDB8, 0xE8A878, 0xBE7450, 0x5C2A26);

    private static readonly (Pose Pose, Outfit Outfit, SKColor LeftLight, SKColor RightLight)[] Dancers =
    [
        (new(new(300, 190), -8, new(306, 268), new(312, 430), new(326, 500))
        {
            Left = new(new(258, 296), new(150, 250), new(92, 130)),
            Right = new(new(356, 296), new(452, 350), new(530, 280)),
            LeftLeg = new(new(258, 650), new(236, 830), 0, true),
            RightLeg = new(new(420, 610), new(540, 690), -40),
        }, new(Hair.Ponytail, Palette.Pink, Fair, Palette.Yellow, Palette.Blue, Palette.White, true, false), Palette.NeonPink, Palette.NeonCyan),
        (new(new(330, 210), 7, new(322, 290), new(312, 450), new(306, 520))
        {
            Left = new(new(268, 318), new(166, 370), new(232, 452)),
            Right = new(new(372, 316), new(474, 252), new(548, 150)),
            LeftLeg = new(new(186, 640), new(140, 820), 0, true),
            RightLeg = new(new(424, 650), new(486, 826), 0),
        }, new(Hair.Cap, Palette.Cocoa, Warm, Palette.Red, Palette.Steel, Palette.Mint, false, true), Palette.NeonCyan, Palette.NeonAmber),
        (new(new(322, 200), 0, new(322, 280), new(322, 430), new(322, 496))
        {
            Left = new(new(272, 306), new(170, 226), new(122, 104)),
            Right = new(new(372, 306), new(474, 226), new(522, 104)),
            LeftLeg = new(new(196, 560), new(122, 700), 34, true),
            RightLeg = new(new(440, 590), new(420, 760), 20),
        }, new(Hair.Buns, Palette.Purple, Fair, Palette.Mint, Palette.Pink, Palette.Yellow, true, false), new(0xFFB46BFF), Palette.NeonPink),
        (new(new(270, 206), -12, new(288, 284), new(326, 436), new(344, 506))
        {
            Left = new(new(246, 322), new(150, 400), new(84, 320)),
            Right = new(new(350, 300), new(452, 366), new(556, 366)),
            LeftLeg = new(new(262, 640), new(300, 824), 0, true),
            RightLeg = new(new(450, 640), new(524, 800), 24, true),
        }, new(Hair.Spikes, Palette.Blue, Warm, Palette.Purple, Palette.Ink, Palette.Orange, false, true), Palette.NeonAmber, new(0xFFB46BFF)),
    ];

    public static IEnumerable<PictureSource> All =>
    [
        .. Enumerable.Range(1, Dancers.Length).Select(number => new PictureSource(
            "img_loading", $"img_loading_cha_{number:00}", 640, 960, canvas => DrawDancer(canvas, number))),
        Place("img_loading_stage", ShowStage.Draw),
        Place("img_loading_street", StarSquare.Draw),
        Place("img_loading_beach", Beach.Draw),
        Place("img_loading_club", Club.Draw),
        Tip("match", ["Block_Norm1", "Block_Norm1", "Block_Norm1"]),
        Tip("line", ["Block_HCross1", "Block_VCross4"]),
        Tip("square", ["Block_Square4"]),
        Tip("rainbow", ["Block_Rainbow"]),
        Tip("mix", ["Block_FiveMatch3", "Block_Square5"]),
        new("img_loading", "icon_loading_tip_skill", 400, 300, canvas =>
        {
            Plate(canvas);
            using var disc = Shapes.Circle(200, 150, 92);
            canvas.Candy(disc, Palette.Purple, 12, 0.7f);
            Emblems.Raise(canvas, GlyphPictures.Get("dance").At(130, 80, 1.4f), Palette.Gold);
        }),
    ];

    public static void DrawDancer(SKCanvas canvas, int number)
    {
        var (pose, outfit, left, right) = Dancers[number - 1];
        Dancer.Draw(canvas, pose, outfit, left, right);
    }

    /// <summary>A framed view of one of the stages.</summary>
    private static PictureSource Place(string name, Action<SKCanvas> stage) => new("img_loading", name, 960, 560, canvas =>
    {
        using var frame = Shapes.Box(6, 6, 954, 554, 54);
        canvas.Drop(frame, new(0xFFFFC0E4), Palette.NeonPink, new(0xFF7A3BE0));
        using var window = Shapes.Box(20, 20, 940, 540, 42);
        canvas.Save();
        canvas.ClipPath(window, antialias: true);
        canvas.Translate(480 - Scenery.Width * 0.1875f, 280 - Scenery.Height * 0.1875f);
        canvas.Scale(0.375f);
        stage(canvas);
        canvas.Restore();
        canvas.Lining(window, new(0xFF1A0C40), 4, 1);
    });

    private static PictureSource Tip(string icon, string[] blocks) => new("img_loading", "icon_loading_tip_" + icon, 400, 300, canvas =>
    {
        Plate(canvas);
        var size = blocks.Length > 2 ? 0.56f : blocks.Length > 1 ? 0.8f : 1.05f;
        for (var i = 0; i < blocks.Length; i++)
            MissionPictures.Block(canvas, blocks[i], 200 + (i - (blocks.Length - 1) / 2f) * 205 * size, 150, size);
    });

    private static void Plate(SKCanvas canvas)
    {
        using var plate = Shapes.Box(4, 4, 396, 296, 44);
        PanelPictures.Ground(canvas, plate, new(0xFF6A44CC), new(0xFF3D2190), new(0xFF2B1466));
        canvas.Spot(200, 150, 170, new(0x70FFC24A));
    }
}
