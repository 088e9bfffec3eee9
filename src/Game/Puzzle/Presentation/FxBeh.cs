namespace GameLib;

/// <summary>A pooled effect.</summary>
public sealed class FxBeh : Component
{
    public EFxType fxType { get; internal set; }

    /// <summary>The turn in radians with which the particles are born.</summary>
    public void Turn(float radians) => Object.Angle = radians * 180 / MathF.PI;

    /// <summary>Shows the effect and starts its particles.</summary>
    public void Play() => Object.IsShown = true;
}
