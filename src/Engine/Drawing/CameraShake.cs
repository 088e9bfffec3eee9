using System.Numerics;

namespace GameLib.Engine;

/// <summary>Shakes the camera on the same object: it is thrown aside, swings back once, and rests.</summary>
public sealed class CameraShake : Component, ILateUpdated
{
    private Vector2 reach;
    private float seconds, slowing, elapsed;

    public bool IsShaking => elapsed < seconds;

    /// <summary>Starts a shake. While the camera swings, further ones add nothing: they would make everything on the screen flicker.</summary>
    /// <param name="reach">How far the camera is thrown, in units.</param>
    /// <param name="swings">How fast it is thrown, as the number of whole swings that would fit into a second. The way back is slower.</param>
    /// <param name="seconds">Until the camera rests.</param>
    public void Play(Vector2 reach, float swings, float seconds)
    {
        if (IsShaking) return;
        this.reach = reach;
        this.seconds = MathF.Max(seconds, EyeCare.SwingSeconds);
        elapsed = 0;
        // A quarter of the swing is done when it is farthest out.
        slowing = MathF.Min(1, MathF.Log(0.25f) / MathF.Log(0.25f / (swings * this.seconds)));
    }

    public void LateUpdate()
    {
        if (Object.Get<Camera>() is not { } camera) return;
        if (IsShaking) elapsed += World.Clock.Delta;
        var share = IsShaking ? elapsed / seconds : 1;
        camera.Shake = reach * MathF.Sin(MathF.Pow(share, slowing) * MathF.Tau) * (1 - share);
    }

    protected override void OnHide()
    {
        elapsed = seconds;
        if (Object.Get<Camera>() is { } camera) camera.Shake = Vector2.Zero;
    }
}
