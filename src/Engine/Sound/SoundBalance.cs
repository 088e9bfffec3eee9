namespace GameLib.Engine;

/// <summary>
/// Keeps the sum of all sounds below what speakers can do, and turns the music down under more important effects. It knows the loudness of
/// each effect beforehand, so it can act before the effect is heard.
/// </summary>
internal sealed class SoundBalance
{
    /// <summary>All sounds are played at this share of their level. When many sound together, the speakers' limiter takes the rest away.</summary>
    private const float Headroom = 0.85f;

    /// <summary>The share that remains of the music under a more important effect: 3.6 dB less.</summary>
    private const float Dip = 0.66f;

    /// <summary>How fast the music makes way for a more important effect.</summary>
    private const float FallSeconds = 0.04f;

    /// <summary>How fast the music comes back.</summary>
    private const float RiseSeconds = 0.35f;

    /// <summary>How fast effects come back to their full level.</summary>
    private const float RecoverSeconds = 0.12f;

    /// <summary>The room for all effects together, as a sum of their levels, beside music at its loudest.</summary>
    private const float Room = 1;

    private float music = 1, effects = 1;

    public float Music => music * Headroom;

    public float Effects => effects * Headroom;

    /// <param name="sum">The levels of all effects until the next frame.</param>
    /// <param name="isLed">Whether one of them is more important than the music.</param>
    public void Step(float sum, bool isLed, float seconds)
    {
        music = isLed ? MathF.Max(Dip, music - (1 - Dip) * seconds / FallSeconds) : MathF.Min(1, music + (1 - Dip) * seconds / RiseSeconds);
        effects = MathF.Min(Limit(sum), effects + seconds / RecoverSeconds);
    }

    /// <summary>Makes room at once for an effect that begins.</summary>
    public void Expect(float sum) => effects = MathF.Min(effects, Limit(sum));

    /// <summary>Leaves a single effect almost as it is, and keeps the sum of many within the room.</summary>
    private static float Limit(float sum) => sum < 0.01f ? 1 : Room * MathF.Tanh(sum / Room) / sum;
}
