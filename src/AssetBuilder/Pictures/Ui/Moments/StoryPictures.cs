using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Places of the story.</summary>
internal static class StoryPictures
{
    public static IEnumerable<PictureSource> All =>
    [
        Background("studio", Studio.Draw),
        Background("stage", ShowStage.Draw),
        Background("theatre", Theatre.Draw),
        Background("street", StreetCourt.Draw),
        Background("beach", Beach.Draw),
        Background("club", Club.Draw),
        Background("park", FunFair.Draw),
        Background("square", StarSquare.Draw),
        new("img_story", "frame_tv", Scenery.Width / 2, Scenery.Height / 2, Television),
    ];

    /// <summary>The frame of a screen, with the glass's shine and a red light while it's on air.</summary>
    private static void Television(SKCanvas canvas)
    {
        const float width = Scenery.Width / 2f, height = Scenery.Height / 2f, edge = 34;
        using var glass = Shapes.Box(edge, edge, width - edge, height - edge, 44);
        using var frame = Shapes.Box(-20, -20, width + 20, height + 20);
        using var bezel = frame.Op(glass, SKPathOp.Difference);
        canvas.InnerEdge(glass, new SKColor(0xB0080420), 0, 0, 26);
        canvas.Fill(bezel, Palette.Ink.Dark);
        canvas.Bevel(bezel, 7);
        canvas.Stroke(glass, Palette.Lilac.WithAlpha(120), 3);
        using var shine = Shapes.Polygon(12, new(edge + 30, edge + 20), new(edge + 250, edge + 20), new(edge + 90, height * 0.62f), new(edge + 30, height * 0.62f));
        canvas.Fade(shine, SKColors.White.WithAlpha(34), SKColors.White.WithAlpha(4));
        using var light = Shapes.Circle(width - 60, 18, 6);
        canvas.Glow(light, Palette.Alert, 10);
        canvas.Fill(light, Palette.Alert);
    }

    private static PictureSource Background(string place, Action<SKCanvas> draw) =>
        new("img_story", "bg_story_" + place, Scenery.Width / 2, Scenery.Height / 2, canvas =>
        {
            canvas.Scale(0.5f);
            draw(canvas);
        });
}
