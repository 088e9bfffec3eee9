using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

internal static class Faces
{
    public static readonly FaceStyle Violet = new(new(0xFF3A1C7A), new(0xFF9A62E8), new(0xFFFFC0F4)) { Tall = 1.04f, Lift = -1, Lip = new(0xFFE0607E) };

    public static readonly FaceStyle Azure = new(new(0xFF1B2F86), new(0xFF35A8F0), new(0xFFA4F6FF))
    {
        Tall = 0.93f,
        Wide = 0.98f,
        Lift = 3,
        Lashes = 0.2f,
        BrowWeight = 1.6f,
        Blush = 0.55f,
    };

    private const int faceCell = 512, browCell = 256;

    /// <summary>How far eyebrows shine through the fringe, in metres.</summary>
    private const float throughHair = 0.08f;

    /// <summary>The head that everybody sees, with its expressions; and the eyebrows, which show through the fringe.</summary>
    public static IReadOnlyList<Piece> Make(Physique physique, FaceStyle style)
    {
        var face = HeadShape.Make("face", physique);
        face.Texture = Sheet(faceCell, canvas => FaceDrawing.DrawSheet(canvas, style, faceCell));
        var brows = new Piece("brows", SurfaceLook.Veil)
        {
            HasMoods = true,
            Pull = throughHair,
            Vertices = [.. face.Vertices],
            Triangles = [.. face.Triangles],
            Texture = Sheet(browCell, canvas => FaceDrawing.DrawBrowSheet(canvas, style, browCell)),
        };
        return [face, brows.Keep(static place => place is { Z: > 0.03f, Y: > 1.165f and < 1.25f })];
    }

    private static Texture Sheet(int cell, Action<SKCanvas> draw)
    {
        using var sheet = new SKBitmap(cell * FaceDrawing.Columns, cell * FaceDrawing.Rows, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(sheet);
        draw(canvas);
        return Texture.From(sheet);
    }
}
