namespace GameLib.AssetBuilder.Sounds;

/// <summary>How loud a note is over its life. Times in seconds; <paramref name="Sustain"/> is the share of the peak that a held note keeps.</summary>
public readonly record struct Envelope(float Attack, float Decay, float Sustain, float Release)
{
    private const float Silence = 0.001f;

    /// <summary>The level at each sample of a note held for <paramref name="seconds"/>, release included. Ends at exactly 0.</summary>
    public float[] Over(float seconds)
    {
        var held = Math.Max(1, (int)(seconds * SoundSource.SampleRate));
        var released = Math.Max(64, (int)(Release * SoundSource.SampleRate));
        var levels = new float[held + released];
        var rise = 1 / Math.Max(1, Attack * SoundSource.SampleRate);
        var decay = Falloff(Decay);
        var level = 0f;
        var rising = true;
        for (var i = 0; i < held; i++)
        {
            if (rising)
            {
                level += rise;
                rising = level < 1;
                level = Math.Min(level, 1);
            }
            else
            {
                level = Sustain + (level - Sustain) * decay;
            }
            levels[i] = level;
        }

        var release = Falloff(Release);
        for (var i = 0; i < released; i++)
        {
            level *= release;
            levels[held + i] = level * Math.Min(1, (released - 1 - i) / 32f);
        }
        return levels;
    }

    /// <summary>The factor per sample that brings a level down by 60 dB in the given time.</summary>
    public static float Falloff(float seconds) =>
        MathF.Pow(Silence, 1 / Math.Max(1, seconds * SoundSource.SampleRate));
}
