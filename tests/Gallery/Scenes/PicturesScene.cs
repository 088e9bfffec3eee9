/*
 * Lays up to 144 pictures of the board bundle, in the order of their names, on a grid around the
 * origin.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>The pictures of the board, every second one at half its size, where it must neither flicker nor blur.</summary>
public sealed class PicturesScene : TestScene
{
    private const int Across = 16;
    private const int Rows = 9;
    private const float Cell = 0.78f;

    public override void Build()
    {
        var bundle = Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", "img_board"));
        var shown = 0;
        foreach (var name in bundle.Names<Picture>().Order(StringComparer.Ordinal).Take(Across * Rows))
        {
            var picture = bundle.Load<Picture>(name)!;
            // Shrinks a picture whose longer side exceeds a cell, but never enlarges a small one.
            var fit = MathF.Min(1, Cell * Sprite.PixelsPerUnit / MathF.Max(picture.Size.X, picture.Size.Y));
            // 7.5 and 4 are the middles of columns 0 to 15 and rows 0 to 8, so both change with
            // Across and Rows.
            var at = new Vector3((shown % Across - 7.5f) * Cell, (4 - shown / Across) * Cell, 0);
            new SceneObject(name) { LocalPosition = at, LocalScale = new Vector3(shown % 2 == 0 ? fit / 2 : fit) }.Add(new Sprite { Picture = picture });
            shown++;
        }
    }
}
