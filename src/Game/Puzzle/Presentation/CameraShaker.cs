using System.Numerics;

namespace GameLib;

/// <summary>Shakes the camera that it sits on. Shakes add up, and leave the camera where it was.</summary>
public sealed class CameraShaker : Component
{
    /// <summary>Swings in a second at a roughness of 1; the axes swing out of step.</summary>
    private const float SwingsX = 1.7f, SwingsY = 2.3f;

    public void Shake(CameraShakeData data)
    {
        var seconds = data.fadeInTime + data.fadeOutTime;
        var last = Vector3.Zero;
        Object.Vary(0, seconds, seconds, time =>
        {
            var strength = time < data.fadeInTime ? time / data.fadeInTime
                : data.fadeOutTime <= 0 ? 0 : (seconds - time) / data.fadeOutTime;
            var turn = time * data.roughness * MathF.Tau;
            var swing = new Vector3(MathF.Sin(turn * SwingsX), MathF.Cos(turn * SwingsY), 0) * data.posInfluence * (data.magnitude * strength);
            Object.LocalPosition += swing - last;
            last = swing;
        });
    }
}
