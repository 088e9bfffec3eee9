using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// Leads from one movement into the next: what lies between the old pose and the first new one is added to the new
/// movement and fades away, so that the new one starts at once and nothing jumps.
/// </summary>
internal sealed class PoseFade(int bones)
{
    private readonly BonePose[] gaps = new BonePose[bones];
    private float length, left;

    public void Begin(ReadOnlySpan<BonePose> old, ReadOnlySpan<BonePose> next, float seconds)
    {
        (length, left) = (seconds, seconds);
        for (var i = 0; i < gaps.Length; i++)
        {
            var turn = old[i].Turn * Quaternion.Inverse(next[i].Turn);
            gaps[i] = new BonePose(old[i].Place - next[i].Place, turn.W < 0 ? -turn : turn, old[i].Scale - next[i].Scale);
        }
    }

    public void Stop() => left = 0;

    public void Apply(Span<BonePose> pose, float delta)
    {
        if (left <= 0) return;
        left -= delta;
        var share = Math.Clamp(left / length, 0, 1);
        share *= share * (3 - 2 * share);
        for (var i = 0; i < gaps.Length; i++)
        {
            ref var bone = ref pose[i];
            bone.Place += gaps[i].Place * share;
            bone.Turn = Quaternion.Slerp(Quaternion.Identity, gaps[i].Turn, share) * bone.Turn;
            bone.Scale += gaps[i].Scale * share;
        }
    }
}
