namespace GameLib.Engine;

/// <summary>A sound as interleaved 16-bit samples, read when first asked for.</summary>
public sealed class SoundClip(string name, int channels, int sampleRate, int frames, Func<byte[]> decode)
{
    private byte[]? samples;

    public string Name { get; } = name;
    public int Channels { get; } = channels;
    public int SampleRate { get; } = sampleRate;
    public double Seconds => (double)frames / SampleRate;

    public byte[] Samples => samples ??= decode();

    /// <summary>Begins to unpack music as it is played; null for sounds that are kept whole.</summary>
    public Func<MusicReader>? Open { get; init; }

    /// <summary>Where the sound side keeps what it made of the samples.</summary>
    public IDisposable? DeviceSound { get; set; }

    /// <summary>Reads ahead what the first playing will need at once.</summary>
    public void Prepare()
    {
        if (Open == null) _ = Samples;
    }

    public void ReleaseSamples() => samples = null;
}
