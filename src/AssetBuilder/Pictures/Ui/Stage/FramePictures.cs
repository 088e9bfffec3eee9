namespace GameLib.AssetBuilder.Pictures;

/// <summary>Around the picture on a tall screen: lamps above it, the audience below.</summary>
internal static class FramePictures
{
    /// <summary>How large the pictures are, as a share of the backdrop in whose coordinates they are drawn.</summary>
    private const float Scale = 0.5f;

    /// <summary>How much finer the pictures are than their size. They lie aside from the play, and needn't be as fine as others.</summary>
    private const float Fineness = 1.5f;

    public static IEnumerable<PictureSource> All =>
    [
        new PictureSource("img_ui", "frame_lamps", (int)(Scenery.Width * Scale), (int)(180 * Scale), canvas =>
        {
            canvas.Scale(Scale);
            canvas.Truss(40, Palette.Violet, 9);
        }).Finer(Fineness),
        // One side of a curtain that has been drawn open.
        new("img_ui", "curtain", 120, 720, static canvas =>
        {
            // The curtain only frames what lies before it, so it is as dark as the night.
            for (var fold = 0; fold < 3; fold++)
                canvas.Run(Shapes.Box(fold * 40, 0, fold * 40 + 40, 720), new(fold * 40, 0), new(fold * 40 + 40, 0), new(0xFF1C0E44), new(0xFF56308E), new(0xFF241250));
            canvas.Run(Shapes.Box(0, 0, 120, 720), new(0, 0), new(0, 720), new(0x90100420), new(0x00100420), new(0xB0100420));
        }),
        new PictureSource("img_ui", "frame_audience", (int)(Scenery.Width * Scale), (int)(260 * Scale), canvas =>
        {
            canvas.Scale(Scale);
            canvas.Crowd(11, 110, 1.15f, new(0xFF1C1044), Palette.NeonPink.WithAlpha(190));
        }).Finer(Fineness),
    ];
}
