/*
 * Builds three windows, each a mask with 36 sprites as its children: one straight, one turned, one
 * in the shape of a star. The turned window holds a second mask with a light of its own, to show
 * masks within masks. The steps then vary the size of the first window and lay a veil over the
 * scene.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

public sealed class MasksScene : TestScene
{
    public override void Build()
    {
        var straight = Window(-4, 0, null);
        var turned = Window(0, 25, null);
        Window(4, 0, TestPictures.Star).Object.LocalPosition += new Vector3(0, 1.6f, 0);
        var inner = new SceneObject("Inner", turned.Object) { Angle = 20 }.Add(new Mask { Area = new Rect(-0.8f, -0.8f, 1.6f, 1.6f) });
        new SceneObject("Light", inner.Object) { LocalScale = new Vector3(8) }.Add(new Sprite { Picture = TestPictures.Ball, Tint = new Vector4(1, 0.5f, 0.5f, 0.7f) });
        // The size is half a side: the square grows from 2 to 3.2 across and stays centred,
        // because its corner moves out by as much as the half side grows.
        Step("the windows open", () => straight.Object.Vary(1, 1.6f, 0.8f, size => straight.Area = new Rect(-size, -size, 2 * size, 2 * size)));
        Step("and a veil falls", static () => new SceneObject("Curtain").Add(new Canvas()).Box.AddBlocker());
    }

    private static Mask Window(float x, float angle, Picture? shape)
    {
        var mask = new SceneObject("Window") { LocalPosition = new(x, 0, 0), Angle = angle }.Add(new Mask { Area = new Rect(-1.5f, -1.5f, 3, 3), Shape = shape });
        for (var i = 0; i < 36; i++)
        {
            // Column i % 6 and row i / 6 run from 0 to 5, which gives places from -1.625 to 1.625.
            // The mask ends at 1.5, so the outermost sprites are cut.
            var at = new Vector3(i % 6 - 2.5f, i / 6 - 2.5f, 0) * 0.65f;
            new SceneObject("Ball", mask.Object) { LocalPosition = at, Angle = i * 10 }.Add(new Sprite { Picture = i % 2 == 0 ? TestPictures.Ball : TestPictures.Star });
        }
        return mask;
    }
}
