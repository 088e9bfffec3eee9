/*
 * Writes interleaved samples as 16-bit PCM behind a 44-byte header, replacing an existing file.
 */
namespace GameLib.AssetBuilder.Sounds;

public static class WaveFile
{
    public static void Write(string path, float[] samples, int channels)
    {
        using var file = new BinaryWriter(File.Create(path));
        var bytes = samples.Length * 2;
        file.Write("RIFF"u8);
        // Bytes that follow this field: 36 of header, then the samples.
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels);
        file.Write(SoundSource.SampleRate);
        file.Write(SoundSource.SampleRate * channels * 2);
        file.Write((short)(channels * 2));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes);
        // Clamped first, as a value beyond 1 would not fit a short.
        foreach (var sample in samples)
            file.Write((short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }
}
