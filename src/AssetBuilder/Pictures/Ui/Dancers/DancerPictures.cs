using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The parts of each dancer, cut out around their joints, for the game to move.</summary>
internal static class DancerPictures
{
    private const float Reach = 320, PixelsPerPoint = 2 * DancerRig.UnitsPerPoint;

    public static IEnumerable<PictureSource> All { get; } =
    [
        .. from number in Enumerable.Range(1, DancerLooks.All.Length)
           from part in Enum.GetValues<DancerPart>()
           let picture = Cut(number, part)
           where picture != null
           select picture,
    ];

    /// <returns>Null if this dancer has no such part.</returns>
    private static PictureSource? Cut(int number, DancerPart part)
    {
        var look = DancerLooks.All[number - 1];
        using var recorder = new SKPictureRecorder();
        // With a tree of what it drew, the recorder knows how far that reaches.
        var isDrawn = DancerFigure.DrawPart(recorder.BeginRecording(new(-Reach, -Reach, Reach, Reach), true), look, part);
        using var drawn = recorder.EndRecording();
        if (!isDrawn) return null;
        var box = drawn.CullRect;
        var (width, height) = ((int)MathF.Ceiling(box.Width * PixelsPerPoint), (int)MathF.Ceiling(box.Height * PixelsPerPoint));
        return new($"img_dancer_{number}", part.ToString(), width, height, canvas =>
        {
            canvas.Scale(PixelsPerPoint);
            canvas.Translate(-box.Left, -box.Top);
            DancerFigure.DrawPart(canvas, look, part);
        })
        {
            Pivot = new(-box.Left * PixelsPerPoint / width, 1 + box.Top * PixelsPerPoint / height),
        };
    }
}
