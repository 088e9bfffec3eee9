/*
 * Lists the loading screen's pictures, each as a name, a size and a function that draws it when
 * asked. Place frames a stage scene, Tip sets blocks in a row, and the tips share the ground that
 * Plate paints. The ground has to come first, since the rest is painted over it.
 */
using SkiaSharp;
using Posters = GameLib.AssetBuilder.Avatars.Posters;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The dancers, places and tips of the loading screen.</summary>
internal static class LoadingPictures
{
    public static IEnumerable<PictureSource> All =>
    [
        .. Enumerable.Range(1, Posters.Count).Select(number => new PictureSource(
            "img_loading", $"img_loading_cha_{number:00}", Posters.Width, Posters.Height, canvas => Posters.Draw(canvas, number))),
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
            // At 1.4 the glyph's point (50, 50) lands on (200, 150), the middle of the disc.
            Emblems.Raise(canvas, GlyphPictures.Get("dance").At(130, 80, 1.4f), Palette.Gold);
        }),
    ];

    /// <summary>A framed view of one of the stages. In the films of adverts the camera is so near that the frame isn't seen.</summary>
    private static PictureSource Place(string name, Action<SKCanvas> stage) => new PictureSource("img_loading", name, 960, 560, canvas =>
    {
        using var frame = Shapes.Box(6, 6, 954, 554, 54);
        canvas.Drop(frame, new(0xFFFFC0E4), Palette.NeonPink, new(0xFF7A3BE0));
        using var window = Shapes.Box(20, 20, 940, 540, 42);
        canvas.Save();
        canvas.ClipPath(window, antialias: true);
        // Centres the scene: 0.1875 is half of the scale 0.375, so the two must change together. A
        // scene 2000 wide becomes 750 wide and starts at 480 - 375 = 105.
        canvas.Translate(480 - Scenery.Width * 0.1875f, 280 - Scenery.Height * 0.1875f);
        canvas.Scale(0.375f);
        stage(canvas);
        canvas.Restore();
        // Drawn after the clip is lifted and over the stage, so that its dark rim covers the cut
        // edge.
        canvas.Lining(window, new(0xFF1A0C40), 4, 1);
    }).Finer(2);

    private static PictureSource Tip(string icon, string[] blocks) => new("img_loading", "icon_loading_tip_" + icon, 400, 300, canvas =>
    {
        Plate(canvas);
        // More blocks are drawn smaller, to fit the width of 400. Three at 0.56 stand 114.8 apart,
        // at 85.2, 200 and 314.8; two at 0.8 stand at 118 and 282.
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
