namespace GameLib.AssetBuilder.Pictures;

/// <summary>Around the picture on a tall screen: lamps above it, the audience below.</summary>
internal static class FramePictures
{
    /// <summary>The pictures lie aside from the play and are drawn at single size.</summary>
    private const float Scale = 0.5f;

    public static IEnumerable<PictureSource> All =>
    [
        new("img_ui", "frame_lamps", (int)(Scenery.Width * Scale), 90, canvas =>
        {
            canvas.Scale(Scale);
            canvas.Truss(40, Palette.Violet, 9);
        }),
        new("img_ui", "frame_audience", (int)(Scenery.Width * Scale), 130, canvas =>
        {
            canvas.Scale(Scale);
            canvas.Crowd(11, 110, 1.15f, new(0xFF1C1044), Palette.NeonPink.WithAlpha(190));
        }),
    ];
}
