/*
 * Draws a ball and two stars for each of eight material settings, from none at all to additive
 * blending. The second and third columns hold the same Material object, so the step that takes its
 * Grey from 1 to 0 gives both their colours back at once.
 */
namespace GameLib.Gallery.Scenes;

public sealed class MaterialsScene : TestScene
{
    public override void Build()
    {
        var shared = new Material { Grey = 1 };
        Material?[] materials =
        [
            null, shared, shared, new() { Strength = 0.6f }, new() { Flash = 0.6f }, new() { Flash = 0.8f, FlashColour = Colour.Parse("#FF3060") },
            new() { Tint = Colour.Parse("#80FF80") }, new() { Blend = Blend.Add },
        ];
        for (var i = 0; i < materials.Length; i++)
        {
            // The eight columns run from -5.2 to -5.2 + 7 * 1.45 = 4.95.
            var x = -5.2f + i * 1.45f;
            new SceneObject("Ball") { LocalPosition = new(x, 1.2f, 0) }.Add(new Sprite { Picture = TestPictures.Ball, Material = materials[i] });
            new SceneObject("Star") { LocalPosition = new(x, 0, 0) }.Add(new Sprite { Picture = TestPictures.Star, Material = materials[i] });
            // Lies partly over the star before it, which shows how a material treats what is
            // beneath.
            new SceneObject("Star") { LocalPosition = new(x + 0.2f, -0.2f, 0) }.Add(new Sprite { Picture = TestPictures.Star, Material = materials[i] });
        }
        Step("what shares the grey material gets its colours back", () => new SceneObject().Vary(1, 0, 0.8f, grey => shared.Grey = grey), () => shared.Grey == 0);
    }
}
