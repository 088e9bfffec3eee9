/*
 * Maps a share of time to a share of the way, with one formula for each Ease and no state. For
 * sine, power, exponential, circle and back curves the In form is computed directly or by a
 * helper; Out is mostly that helper mirrored as 1 - f(1 - t), and InOut joins both at half size.
 * Elastic and bounce start from their Out form instead. Unlisted values run evenly.
 */
namespace GameLib.Engine;

/// <summary>Where a movement stands after a share of its time: 0 is the start, 1 the end.</summary>
public static class Eases
{
    private const float Overshoot = 1.70158f;

    /// <summary>
    /// InOutQuad gives 0.125 at 0.25 and 0.875 at 0.75. Punch and Shake give 0 at both ends, so a
    /// movement with them finishes where it started.
    /// </summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad or Ease.InCubic or Ease.InQuart or Ease.InQuint => Power(t, Degree(ease)),
        Ease.OutQuad or Ease.OutCubic or Ease.OutQuart or Ease.OutQuint => 1 - Power(1 - t, Degree(ease)),
        Ease.InOutQuad or Ease.InOutCubic or Ease.InOutQuart or Ease.InOutQuint =>
            t < 0.5f ? Power(2 * t, Degree(ease)) / 2 : 1 - Power(2 - 2 * t, Degree(ease)) / 2,
        Ease.InExpo => InExpo(t),
        Ease.OutExpo => 1 - InExpo(1 - t),
        Ease.InOutExpo => t < 0.5f ? InExpo(2 * t) / 2 : 1 - InExpo(2 - 2 * t) / 2,
        Ease.InCirc => InCirc(t),
        Ease.OutCirc => 1 - InCirc(1 - t),
        Ease.InOutCirc => t < 0.5f ? InCirc(2 * t) / 2 : 1 - InCirc(2 - 2 * t) / 2,
        Ease.InBack => InBack(t, Overshoot),
        Ease.OutBack => 1 - InBack(1 - t, Overshoot),
        Ease.InOutBack => t < 0.5f ? InBack(2 * t, Overshoot * 1.525f) / 2 : 1 - InBack(2 - 2 * t, Overshoot * 1.525f) / 2,
        Ease.InElastic => 1 - OutElastic(1 - t),
        Ease.OutElastic => OutElastic(t),
        Ease.InOutElastic => t < 0.5f ? (1 - OutElastic(1 - 2 * t)) / 2 : (1 + OutElastic(2 * t - 1)) / 2,
        Ease.InBounce => 1 - OutBounce(1 - t),
        Ease.OutBounce => OutBounce(t),
        Ease.InOutBounce => t < 0.5f ? (1 - OutBounce(1 - 2 * t)) / 2 : (1 + OutBounce(2 * t - 1)) / 2,
        Ease.Spring => 1 - MathF.Cos(t * t * t * MathF.PI * 4.5f) * Power(1 - t, 2),
        Ease.Punch => t is <= 0 or >= 1 ? 0 : MathF.Pow(2, -8 * t) * MathF.Sin(t * MathF.Tau * 3) * (1 - t) * 1.4f,
        Ease.Shake => t is <= 0 or >= 1 ? 0 : MathF.Sin(t * MathF.Tau * 8) * (1 - t) * (1 - t),
        _ => t,
    };

    /// <summary>
    /// Compares the enum's numbers, so the members of each degree must be declared after the InOut
    /// member of the degree below.
    /// </summary>
    private static int Degree(Ease ease) => ease switch
    {
        <= Ease.InOutQuad => 2,
        <= Ease.InOutCubic => 3,
        <= Ease.InOutQuart => 4,
        _ => 5,
    };

    private static float Power(float t, int degree)
    {
        var result = t;
        for (var i = 1; i < degree; i++) result *= t;
        return result;
    }

    /// <summary>
    /// The bare formula gives about 0.001 at 0, hence the fixed ends.
    /// </summary>
    private static float InExpo(float t) => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, 10 * t - 10);

    private static float InCirc(float t) => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t));

    /// <summary>
    /// Runs below 0 at first: with 1.70158 it dips to about -0.1 near 0.42.
    /// </summary>
    private static float InBack(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    /// <summary>
    /// The bare formula would end near 1.0005, so the ends are fixed.
    /// </summary>
    private static float OutElastic(float t) =>
        t is <= 0 or >= 1 ? Math.Clamp(t, 0, 1) : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3) + 1;

    private static float OutBounce(float t)
    {
        // Strength is span squared, so the first arc reaches 1 at 1 / span. At 0.5 the second arc
        // gives 0.015625 + 0.75 = 0.765625.
        const float strength = 7.5625f, span = 2.75f;
        if (t < 1 / span) return strength * t * t;
        var (middle, floor) = t < 2 / span ? (1.5f, 0.75f) : t < 2.5f / span ? (2.25f, 0.9375f) : (2.625f, 0.984375f);
        t -= middle / span;
        return strength * t * t + floor;
    }
}
