/*
 * Moves one labelled ball per ease three units to the right and back, so that the curves can be
 * compared side by side.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

public sealed class TweensScene : TestScene
{
    public override void Build()
    {
        var eases = Enum.GetValues<Ease>();
        // Rounded up, so the left column takes the odd one: five eases make three rows, and the
        // fourth starts the right column.
        var rows = (eases.Length + 1) / 2;
        var balls = new List<SceneObject>();
        for (var i = 0; i < eases.Length; i++)
        {
            var at = new Vector3(i < rows ? -6.2f : 0.3f, 3.2f - i % rows * (6.4f / rows), 0);
            var label = new SceneObject("Name") { LocalPosition = at }.Add(new WorldText { Pivot = new(0, 0.5f) });
            (label.Layout.Text, label.Layout.Size) = (eases[i].ToString(), 18);
            var ball = new SceneObject("Ball") { LocalPosition = at + new Vector3(2, 0, 0), LocalScale = new Vector3(0.5f) };
            ball.Add(new Sprite { Picture = TestPictures.Ball });
            balls.Add(ball);
        }
        Step("each ease on its way", () =>
        {
            for (var i = 0; i < balls.Count; i++) balls[i].MoveLocal(balls[i].LocalPosition + new Vector3(3, 0, 0), 0.9f).Ease(eases[i]);
        });
        Step("and back", () =>
        {
            // Balls left of 0.5 belong to the left column. Fixed targets bring them back to where
            // they began, without drift.
            foreach (var ball in balls) ball.MoveLocal(ball.LocalPosition with { X = ball.LocalPosition.X > 0.5f ? 2.3f : -4.2f }, 0.9f);
        });
    }
}
