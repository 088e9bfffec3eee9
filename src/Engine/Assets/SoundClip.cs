using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>A sound as interleaved 16-bit samples, read when first asked for.</summary>
public sealed class SoundClip(string name, int channels, int sampleRate, int frames, Func<byte[]> decode)
{
    /// <summary>For how many parts of each second the loudness is known.</summary>
    private const int PeaksPerSecond = 50;

    private byte[]? samples;
    private float[] peaks = [];

    public string Name { get; } = name;
    public int Channels { get; } = channels;
    public int SampleRate { get; } = sampleRate;
    public double Seconds => (double)frames / SampleRate;

    public byte[] Samples => samples ??= Measure(decode());

    /// <summary>Opens a reader that unpacks music while it plays; null for sounds that are kept whole.</summary>
    public Func<MusicReader>? Open { get; init; }

    /// <summary>The copy of the samples that the sound device has.</summary>
    public IDisposable? DeviceSound { get; set; }

    /// <summary>Reads the samples in advance, unless the sound is unpacked while it plays.</summary>
    public void Prepare()
    {
        if (Open == null) _ = Samples;
    }

    public void ReleaseSamples() => samples = null;

    /// <summary>The highest sample of a part, from 0 to 1; 0 until the samples have been read.</summary>
    public float PeakBetween(double from, double to)
    {
        var highest = 0f;
        var last = Math.Min((int)(to * PeaksPerSecond), peaks.Length - 1);
        for (var i = Math.Max(0, (int)(from * PeaksPerSecond)); i <= last; i++) highest = MathF.Max(highest, peaks[i]);
        return highest;
    }

    private byte[] Measure(byte[] read)
    {
        var values = MemoryMarshal.Cast<byte, short>(read);
        var length = Math.Max(1, SampleRate * Channels / PeaksPerSecond);
        var measured = new float[(values.Length + length - 1) / length];
        for (var i = 0; i < values.Length; i++) measured[i / length] = MathF.Max(measured[i / length], MathF.Abs(values[i] / 32768f));
        peaks = measured;
        return read;
    }
}
