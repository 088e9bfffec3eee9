using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// Signs for the target of a skill in a battle royal: a heap of obstacles for the player with the most, a single one for the player with
/// the fewest, and a crown for the leader.
/// </summary>
internal static class RoyalSkillPictures
{
    private const int Size = 128;

    public static IEnumerable<PictureSource> All =>
    [
        new("img_ui", "royal_most", Size, Size, static canvas =>
        {
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(30, -1), (-1, 58), (61, 58)]) Block(canvas, x, y, 0.34f);
        }),
        new("img_ui", "royal_fewest", Size, Size, static canvas => Block(canvas, 14, 16, 0.5f)),
        new("img_ui", "royal_first", Size, Size, static canvas =>
        {
            using var crown = GlyphPictures.Get("crown").At(4, 0, 1.2f);
            canvas.Solid(crown, Palette.Gold, 5);
        }),
    ];

    private static void Block(SKCanvas canvas, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        Impediments.Draw(canvas, Palette.Silver);
        canvas.Restore();
    }
}
