namespace GameLib.Engine;

/// <summary>How a short sound is played to belong to the music.</summary>
/// <param name="Shift">In half-tones.</param>
/// <param name="Delay">In seconds.</param>
public readonly record struct SoundFit(int Shift, float Delay)
{
    /// <summary>The factor on the speed: a sound that is tuned down lasts longer.</summary>
    public float Speed => MathF.Pow(2, Shift / 12f);
}
