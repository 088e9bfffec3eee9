using System.Numerics;

namespace GameLib.Tests;

/// <summary>Whatever fills the window stays below three flashes a second, however hurried the player is.</summary>
public sealed class EyeCareTests : IDisposable
{
    private const float Frame = 1 / 30f;

    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void LightOverTheWindowComesSeldomAndNeverAsWhite()
    {
        var cover = new SceneObject("Flash").Add(new DrawGroup());
        cover.Object.Add<GentleLight>();
        var (before, flashes) = (0f, 0);
        for (var frame = 0; frame < 120; frame++)
        {
            // Flashes as often as when a player turns over six cards a second.
            cover.Tint = cover.Tint with { W = frame % 5 < 2 ? 1 : 0 };
            world.Step(Frame);
            Assert.InRange(cover.Tint.W, 0, EyeCare.Brightest);
            if (cover.Tint.W > 0.1f && before <= 0.1f) flashes++;
            before = cover.Tint.W;
        }
        Assert.InRange(flashes, 3, 8);
    }

    [Fact]
    public void ManyBlowsShakeTheCameraNoMoreOftenThanOne()
    {
        var camera = new SceneObject("Camera").Add(new Camera());
        var shake = camera.Object.Add<CameraShake>();
        var side = 0;
        var turns = 0;
        var farthest = 0f;
        for (var frame = 0; frame < 60; frame++)
        {
            shake.Play(new Vector2(0.1f, 0), 18, 0.2f);
            world.Step(Frame);
            farthest = MathF.Max(farthest, MathF.Abs(camera.Shake.X));
            var now = MathF.Sign(MathF.Round(camera.Shake.X, 3));
            if (now != 0 && now != side) (side, turns) = (now, turns + 1);
        }
        Assert.InRange(farthest, 0.05f, 0.1f);
        // The camera swings to one side and the other about twice a second.
        Assert.InRange(turns, 3, 8);
    }
}
