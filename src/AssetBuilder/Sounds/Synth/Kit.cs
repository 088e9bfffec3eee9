namespace GameLib.AssetBuilder.Sounds;

/// <summary>Several instruments struck as one, each with its delay in seconds and its own pitch: snares, claps, whole drums.</summary>
public sealed record Kit(params (Instrument Instrument, float Pitch, float At)[] Strokes) : Instrument
{
    public override Wave Play(float pitch, float seconds)
    {
        var samples = Array.Empty<float>();
        foreach (var (instrument, own, at) in Strokes)
        {
            var wave = instrument.Play(own, seconds).Left;
            var start = (int)(at * SoundSource.SampleRate);
            if (samples.Length < start + wave.Length)
                Array.Resize(ref samples, start + wave.Length);
            var gain = Level.ToGain(instrument.Volume);
            for (var i = 0; i < wave.Length; i++)
                samples[start + i] += wave[i] * gain;
        }
        return new Wave(samples);
    }
}
