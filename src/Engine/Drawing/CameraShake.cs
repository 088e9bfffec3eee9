using System.Numerics;

namespace GameLib.Engine;

/// <summary>Shakes the camera beside it: it swells up, then dies away.</summary>
public sealed class CameraShake : Component, ILateUpdated
{
    private Vector2 reach;
    private float swings, rise, fall, elapsed;

    public bool IsShaking => elapsed < rise + fall;

    /// <param name="reach">How far it moves along each axis at its height, in units.</param>
    /// <param name="swings">Swings a second.</param>
    /// <param name="rise">Seconds until its height.</param>
    /// <param name="fall">Seconds from there to rest.</param>
    public void Play(Vector2 reach, float swings, float rise, float fall)
    {
        // A weaker shake must not calm a stronger one.
        if (IsShaking && (this.reach * Strength).LengthSquared() > reach.LengthSquared()) return;
        (this.reach, this.swings, this.rise, this.fall, elapsed) = (reach, swings, rise, fall, 0);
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
        // Two waves of unrelated lengths look random but are repeatable.
        var phase = elapsed * swings * MathF.Tau;
        camera.Shake = new Vector2(MathF.Sin(phase), MathF.Sin(phase * 1.37f + 1)) * reach * Strength;
    }

    protected override void OnHide()
    {
        elapsed = rise + fall;
        if (Object.Get<Camera>() is { } camera) camera.Shake = Vector2.Zero;
    }

    private float Strength => elapsed < rise ? elapsed / rise : MathF.Max(0, 1 - (elapsed - rise) / fall);
}
