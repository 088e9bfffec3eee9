using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>The pictures of the board, each second one at half its size, where it must neither flicker nor blur.</summary>
public sealed class PicturesScene : TestScene
{
    private const int across = 16;
    private const int rows = 9;
    private const float cell = 0.78f;

    public override void Build()
    {
        var bundle = Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", "img_board"));
        var shown = 0;
        foreach (var name in bundle.Names<Picture>().Order(StringComparer.Ordinal).Take(across * rows))
        {
            var picture = bundle.Load<Picture>(name)!;
            var fit = MathF.Min(1, cell * Sprite.PixelsPerUnit / MathF.Max(picture.Size.X, picture.Size.Y));
            var at = new Vector3((shown % across - 7.5f) * cell, (4 - shown / across) * cell, 0);
            new SceneObject(name) { LocalPosition = at, LocalScale = new Vector3(shown % 2 == 0 ? fit / 2 : fit) }.Add(new Sprite { Picture = picture });
            shown++;
        }
    }
}
