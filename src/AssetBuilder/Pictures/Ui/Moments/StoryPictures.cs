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
    ];

    private static PictureSource Background(string place, Action<SKCanvas> draw) =>
        new("img_story", "bg_story_" + place, Scenery.Width / 2, Scenery.Height / 2, canvas =>
        {
            canvas.Scale(0.5f);
            draw(canvas);
        });
}
