using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Places of the story, and the moves that an avatar can learn.</summary>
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
        Move("icon_dance_basic_1", 1, Palette.Pink),
        Move("icon_dance_basic_2", 2, Palette.Blue),
        Move("icon_dance_basic_3", 3, Palette.Purple),
        Move("icon_emotion_wave", 4, Palette.Orange),
        Move("icon_emotion_bow", 1, Palette.Blue),
        Move("icon_emotion_heart", 2, Palette.Pink),
        Move("icon_stage_swim", 3, Palette.Blue, "anim_ingame_middle_01"),
        Move("icon_stage_sprinkler", 4, Palette.Purple, "anim_ingame_middle_01"),
        Move("icon_stage_wave", 1, Palette.Orange, "anim_ingame_middle_01"),
    ];

    private static PictureSource Background(string place, Action<SKCanvas> draw) =>
        new("img_story", "bg_story_" + place, Scenery.Width / 2, Scenery.Height / 2, canvas =>
        {
            canvas.Scale(0.5f);
            draw(canvas);
        });

    private static PictureSource Move(string name, int dancer, Tint tint, string clips = "anim_basic") => new("img_motion_" + clips, name, 200, 200, canvas =>
    {
        using var disc = Shapes.Circle(100, 100, 92);
        canvas.Drop(disc, tint.Base, tint.Dark, tint.Line);
        canvas.Lining(disc, tint.Light.WithAlpha(160), 5, 1);
        canvas.Translate(38, 7);
        canvas.Scale(0.194f);
        LoadingPictures.DrawDancer(canvas, dancer);
    });
}
