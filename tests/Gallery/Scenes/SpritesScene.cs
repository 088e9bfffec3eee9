/*
 * Shows sprites that are flipped, tinted, turned, stretched or without a picture, beside a group
 * of balls and a drawable that paints panels, fills and partly filled pictures. The steps then
 * change order, opacity, share and visibility, and the last one undoes all but the share.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

public sealed class SpritesScene : TestScene
{
    public override void Build()
    {
        var ball = Show(TestPictures.Ball, -4.5f, 2);
        var star = Show(TestPictures.Star, -4.2f, 2.2f);
        // The star overlaps the ball's place, 0.3 to the right and 0.2 up, so its order decides
        // which one covers the other.
        star.Order = -1;
        Show(TestPictures.Star, -2.5f, 2).IsFlippedY = true;
        Show(TestPictures.Star, -1, 2).Tint = Colour.Parse("#FF5FA2");
        Show(TestPictures.Star, 0.5f, 2).Object.Angle = 20;
        Show(TestPictures.Ball, 2, 2).Size = new Vector2(1.5f, 0.5f);
        Show(null, 3, 2);

        var shapes = new SceneObject("Shapes").Add<Shapes>();
        var group = new SceneObject("Group").Add<DrawGroup>();
        for (var i = 0; i < 5; i++)
            new SceneObject("In group", group.Object) { LocalPosition = new(3.6f + i * 0.5f, 2, 0) }.Add(new Sprite { Picture = TestPictures.Ball });

        Step("the star comes to the front", () => star.Order = 1);
        // The fade ends at 0.2; the condition leaves a little room for rounding.
        Step("the group fades as one", () => group.FadeTo(0.2f, 0.5f), () => group.Tint.W < 0.21f);
        Step("the gauges fill", () => shapes.Object.Vary(0, 1, 0.8f, share => shapes.Share = share), () => shapes.Share == 1);
        Step("the ball hides", () => ball.Object.IsShown = false);
        Step("all returns", () =>
        {
            ball.Object.IsShown = true;
            star.Order = -1;
            group.Tint = Vector4.One;
        });
    }

    /// <summary>
    /// A null picture is allowed: the object is then named "nothing" and the sprite is added all
    /// the same.
    /// </summary>
    private static Sprite Show(Picture? picture, float x, float y) =>
        new SceneObject(picture?.Name ?? "nothing") { LocalPosition = new(x, y, 0) }.Add(new Sprite { Picture = picture });

    private sealed class Shapes : Drawn
    {
        public float Share { get; set; } = 0.65f;

        public override void Draw(DrawList list)
        {
            list.DrawPanel(TestPictures.Panel, new Rect(-5.5f, -0.8f, 3, 1.4f), 0.01f);
            list.DrawPanel(TestPictures.Panel, new Rect(-2, -0.5f, 0.5f, 0.3f), 0.01f);
            list.Fill(new Rect(-1, -0.8f, 1, 1), Colour.Parse("#FFB54A"));
            list.Draw(TestPictures.Star, new Rect(0.5f, -0.8f, 3, 1), new Rect(0.25f, 0, 3, 1));
            var x = -5.5f;
            // One ball for each value of the enum, 1.2 wide and 1.6 apart, so a new value widens
            // the row by itself.
            foreach (var from in Enum.GetValues<FillFrom>())
            {
                list.DrawShare(TestPictures.Ball, new Rect(x, -2.8f, 1.2f, 1.2f), from, Share);
                x += 1.6f;
            }
        }
    }
}
