/*
 * Shows one world through two cameras: the large one that the scene already has, and a small one
 * in a corner that draws only the Map layer. The stars carry both layer bits and so appear in both
 * pictures. The steps shake the large camera, then turn the small one and bring it back.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

public sealed class CamerasScene : TestScene
{
    private const uint Map = 2;

    public override void Build()
    {
        // Taking away 5.5 centres the twelve stars, from x = -5.5 to x = 5.5.
        for (var i = 0; i < 12; i++)
            new SceneObject("Star") { LocalPosition = new(i - 5.5f, MathF.Sin(i) * 2, 0) }.Add(new Sprite { Picture = TestPictures.Star, Layers = 1 | Map });
        new SceneObject("Ball").Add(new Sprite { Picture = TestPictures.Ball });
        var small = new SceneObject("Map").Add(new Camera
        {
            HalfHeight = 7,
            Viewport = new Rect(0.7f, 0.05f, 0.27f, 0.3f),
            Depth = 1,
            Layers = Map,
            Background = Colour.Parse("#4A2A80"),
        });
        var camera = World.Current.Single<Cameras>().Find("Camera")!;
        var shake = camera.Object.Add<CameraShake>();
        Step("the large one shakes", () => shake.Play(new Vector2(0.3f), 18, 0.8f), () => !shake.IsShaking && camera.Shake == Vector2.Zero);
        Step("the small one turns", () => small.Object.TurnTo(30, 0.5f));
        Step("both return", () => small.Object.TurnTo(0, 0.5f));
    }
}
