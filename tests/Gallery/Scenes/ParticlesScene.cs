/*
 * Shows six emitters side by side, one of each kind used here. Five loop without end, while the
 * tail moves to and fro and is the one that the two steps stop and start again. Show builds each
 * emitter as a scene object named after its kind.
 */
namespace GameLib.Gallery.Scenes;

public sealed class ParticlesScene : TestScene
{
    public override void Build()
    {
        var pink = Colour.Parse("#FF70C0");
        Show(-5, 1.7f, TestPictures.Star, new() { Kind = ParticleKind.Burst, Count = 20, Speed = 2.5f, Turn = 360, IsLooping = true });
        Show(-1.5f, 1.7f, TestPictures.Ball, new() { Kind = ParticleKind.Shards, Count = 10, Speed = 3, Gravity = 6, Turn = 500, Spread = 160, EndSize = 0.2f, Life = 1, IsLooping = true });
        Show(2, 1.7f, TestPictures.Glow, new() { Kind = ParticleKind.Ring, Count = 24, Speed = 2, Radius = 0.3f, Size = 0.5f, Colour = pink, IsAdditive = true, IsLooping = true });
        Show(5, 1.7f, TestPictures.Glow, new() { Kind = ParticleKind.Beam, Count = 14, Speed = 4, Size = 0.15f, EndSize = 0.05f, IsAdditive = true, IsLooping = true });
        Show(3, -1.7f, TestPictures.Glow, new()
        {
            Kind = ParticleKind.Loop,
            Count = 40,
            Speed = 1.5f,
            Spread = 40,
            Life = 1.2f,
            Size = 0.6f,
            Colour = Colour.Parse("#FF9030"),
            EndColour = Colour.Parse("#FF200000"),
            IsAdditive = true,
            IsLooping = true,
        });
        // The only recipe here that doesn't ask for looping. The emitter is kept in a variable
        // because the steps need it.
        var tail = Show(-5, -1.7f, TestPictures.Star, new() { Kind = ParticleKind.Tail, Count = 40, Speed = 0.3f, Size = 0.4f, Turn = 200 });
        tail.Object.MoveLocal(new(0, -1.7f, 0), 1).PingPong();
        Step("the tail ends", () => tail.Stop(), () => !tail.IsPlaying);
        // A tuple assigns from left to right, so the object is hidden first and then shown, all
        // within one step.
        Step("showing it starts it again", () => (tail.Object.IsShown, tail.Object.IsShown) = (false, true), () => tail.IsPlaying);
    }

    private static Particles Show(float x, float y, Picture picture, ParticleRecipe recipe) =>
        new SceneObject(recipe.Kind.ToString()) { LocalPosition = new(x, y, 0) }.Add(new Particles(recipe, picture));
}
