/*
 * Holds the ready-made face styles and builds the pieces that show one of them on a head. Make
 * takes the head for a physique, gives it the sheet of expressions as its texture, and cuts three
 * eyebrow pieces from the same surface. These share one eyebrow sheet and differ in how far they
 * are pulled towards the viewer and in their setting of the hood switch.
 */
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

internal static class Faces
{
    /// <summary>
    /// The three colours are Deep, Iris and Shine, in that order. Features that a style doesn't
    /// name keep the defaults of FaceStyle.
    /// </summary>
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

    public static readonly FaceStyle Honey = new(new(0xFF6A2418), new(0xFFE8962C), new(0xFFFFE98A))
    {
        Tall = 0.92f,
        Wide = 1.05f,
        Lift = 7,
        Lashes = 1.2f,
        BrowWeight = 1.2f,
        Blush = 0.8f,
        Lip = new(0xFFE04A62),
    };

    /// <summary>
    /// A negative Lift drops the outer corners of the eyes, and turns the resting brows to 6 + 6 =
    /// 12 degrees.
    /// </summary>
    public static readonly FaceStyle Jade = new(new(0xFF0F4A4C), new(0xFF3DBE7C), new(0xFFD8FF9A))
    {
        Lift = -6,
        Lashes = 0.6f,
        HasFreckles = true,
        Brow = new(0xFF8A5440),
    };

    public static readonly FaceStyle Rose = new(new(0xFF7A1440), new(0xFFF0568E), new(0xFFFFC8DC))
    {
        Tall = 1.02f,
        Lift = 3,
        Lashes = 1.4f,
        Blush = 1.3f,
        HasBeautySpot = true,
        Lip = new(0xFFF0405E),
    };

    public static readonly FaceStyle Amber = new(new(0xFF5A2414), new(0xFFC97A2C), new(0xFFFFE28A))
    {
        Tall = 0.80f,
        Wide = 1.02f,
        Lift = 7,
        Lashes = 0,
        BrowWeight = 1.9f,
        Blush = 0.35f,
        Brow = new(0xFF4A2A2A),
    };

    public static readonly FaceStyle Moss = new(new(0xFF143F38), new(0xFF4CB48A), new(0xFFE0FFB0))
    {
        Tall = 0.90f,
        Lift = -4,
        Lashes = 0.1f,
        BrowWeight = 1.5f,
        Blush = 0.9f,
        HasFreckles = true,
        Brow = new(0xFF7A4A34),
    };

    public static readonly FaceStyle Slate = new(new(0xFF25234A), new(0xFF7A78B8), new(0xFFD8DCFF))
    {
        Tall = 0.82f,
        Wide = 0.98f,
        Lift = 5,
        Lashes = 0.2f,
        BrowWeight = 1.6f,
        Blush = 0.4f,
        HasBeautySpot = true,
        Brow = new(0xFF35304E),
    };

    /// <summary>
    /// Pixels along a cell's side. A cell spans 0.26 m, so a pixel is about half a millimetre on
    /// the face and one on the brows.
    /// </summary>
    private const int FaceCell = 512, BrowCell = 256;

    /// <summary>How far eyebrows on the skin are pulled towards the viewer, in metres.</summary>
    private const float OnSkin = 0.005f;

    /// <summary>How far eyebrows are pulled towards the viewer to shine through the fringe, in metres.</summary>
    private const float ThroughHair = 0.08f;

    /// <summary>How far eyebrows are pulled towards the viewer under a hood, in metres. If it were more, they would lie on its trim.</summary>
    private const float UnderHood = 0.03f;

    /// <summary>The head with its expressions. The eyebrows are pieces of their own, since they show through the fringe.</summary>
    public static IReadOnlyList<Piece> Make(Physique physique, FaceStyle style)
    {
        var face = HeadShape.Make(physique);
        face.Texture = Sheet(FaceCell, canvas => FaceDrawing.DrawSheet(canvas, style, FaceCell));
        // Brows have the same grid of cells as faces, so the head's texture coordinates, being
        // fractions of a sheet, fit both despite the different cell sizes.
        var drawing = Sheet(BrowCell, canvas => FaceDrawing.DrawBrowSheet(canvas, style, BrowCell));
        return [face, Brows("brows", OnSkin), Brows("shining_brows", ThroughHair).Switched(BodySwitch.Hood, 0), Brows("hooded_brows", UnderHood).Switched(BodySwitch.Hood, 1)];

        Piece Brows(string name, float pull)
        {
            // The lists are copied, so that cutting a brow piece down leaves the face's own lists
            // whole.
            var brows = new Piece(name, SurfaceLook.Veil) { HasMoods = true, Pull = pull, Vertices = [.. face.Vertices], Triangles = [.. face.Triangles], Texture = drawing };
            // Resting brows are drawn about 45 * 1.09 = 49 thousandths above the eyes, near 1.197
            // m, which lies inside this band. Brows moved beyond it would be cut off.
            return brows.Keep(static place => place is { Z: > 0.03f, Y: > 1.165f and < 1.25f });
        }
    }

    private static Texture Sheet(int cell, Action<SKCanvas> draw)
    {
        using var sheet = new SKBitmap(cell * FaceDrawing.Columns, cell * FaceDrawing.Rows, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(sheet);
        draw(canvas);
        // The texture must be made before the method returns, because bitmap and canvas are
        // disposed then.
        return Texture.From(sheet);
    }
}
