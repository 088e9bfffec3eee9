using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A drawing on a sheet that may be bent, for things made of light.</summary>
internal static class Card
{
    private const int Cells = 6;

    /// <param name="middle">
    /// The middle of the sheet. From there <paramref name="right"/> leads to the right edge of the drawing, and <paramref name="up"/> to
    /// its upper edge.
    /// </param>
    /// <param name="bend">How far the sheet's ends lie behind its middle.</param>
    public static Piece Make(string name, SurfaceLook look, Vector3 middle, Vector3 right, Vector3 up, Vector3 bend, Texture drawing)
    {
        var piece = new Piece(name, look) { Texture = drawing };
        var normal = Fields.Unit(Vector3.Cross(right, up));
        for (var row = 0; row <= Cells; row++)
        {
            for (var column = 0; column <= Cells; column++)
            {
                float x = column * 2f / Cells - 1, y = 1 - row * 2f / Cells;
                piece.Vertices.Add(new(middle + right * x + up * y + bend * (x * x), normal) { Uv = new((x + 1) / 2, (1 - y) / 2), Weights = BoneWeights.Of(Bone.Chest) });
            }
        }
        for (var row = 0; row < Cells; row++)
        {
            for (var column = 0; column < Cells; column++)
            {
                var a = row * (Cells + 1) + column;
                piece.Triangles.AddRange([a, a + Cells + 1, a + 1, a + 1, a + Cells + 1, a + Cells + 2]);
            }
        }
        return piece;
    }

    public static Texture Draw(int width, int height, Action<SKCanvas> draw)
    {
        using var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        draw(canvas);
        return Texture.From(picture);
    }
}
