using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// Ten places to dance at, in the order of the worlds, wide enough to be cropped from 4:3 to 21:9,
/// and loose layers of light that the game moves in front of them.
/// </summary>
internal static class StagePictures
{
    public static IEnumerable<PictureSource> All =>
    [
        Stage("stage_01", Studio.Draw),
        Stage("stage_02", Theatre.Draw),
        Stage("stage_03", StreetCourt.Draw),
        Stage("stage_04", ShowStage.Draw),
        Stage("stage_05", Beach.Draw),
        Stage("stage_06", Club.Draw),
        Stage("stage_07", Arena.Draw),
        Stage("stage_08", FunFair.Draw),
        Stage("stage_09", StarSquare.Draw),
        Stage("stage_10", GoldenHall.Draw),
        new("img_stage", "stage_beam", 512, 1024, canvas =>
        {
            using var blur = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(10, 6) };
            canvas.SaveLayer(blur);
            canvas.Beam(256, 10, 0, 990, 190, SKColors.White.WithAlpha(170));
            canvas.Beam(256, 10, 0, 900, 90, SKColors.White.WithAlpha(90));
            canvas.Restore();
        }),
        new("img_stage", "stage_bokeh", 128, 128, canvas =>
        {
            using var disc = Shapes.Circle(64, 64, 54);
            canvas.Fill(disc, SKColors.White.WithAlpha(90));
            canvas.Lining(disc, SKColors.White.WithAlpha(190), 7, 4);
        }),
        new("img_stage", "stage_crowd", Scenery.Width, 360, canvas =>
            canvas.Crowd(5, 110, 1.15f, new(0xFF1C1044), Palette.NeonPink.WithAlpha(190))),
    ];

    /// <summary>Each has a bundle to itself, since a play needs only one.</summary>
    private static PictureSource Stage(string name, Action<SKCanvas> draw) =>
        new($"img_{name}", name, Scenery.Width, Scenery.Height, draw);
}
