using System.Numerics;

namespace GameLib.Engine;

/// <summary>Shakes the camera beside it, ever more weakly.</summary>
public sealed class CameraShake : Component, ILateUpdated
{
    /// <summary>Swings a second.</summary>
    private const float pace = 18;

    private float strength;
    private float seconds;
    private float elapsed;

    public bool IsShaking => elapsed < seconds;

    /// <param name="strength">How far it moves at first, in units.</param>
    public void Play(float strength, float seconds)
    {
        // A weaker shake must not calm a stronger one.
        if (IsShaking && this.strength * (1 - elapsed / this.seconds) > strength) return;
        (this.strength, this.seconds, elapsed) = (strength, seconds, 0);
    }

    public void LateUpdate()
    {
        if (Object.Get<Camera>() is not { } camera) return;
        if (!IsShaking)
        {
            camera.Shake = Vector2.Zero;
            return;
        }
        elapsed += World.Clock.Delta;
        var left = strength * MathF.Max(0, 1 - elapsed / seconds);
        // Two waves that never quite meet look like chance, and repeat exactly.
        var phase = elapsed * pace * MathF.Tau;
        camera.Shake = new Vector2(MathF.Sin(phase) * left, MathF.Sin(phase * 1.37f + 1) * left);
    }

    protected override void OnHide()
    {
        elapsed = seconds;
        if (Object.Get<Camera>() is { } camera) camera.Shake = Vector2.Zero;
    }
}
