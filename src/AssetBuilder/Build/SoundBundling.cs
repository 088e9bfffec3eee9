using System.Runtime.InteropServices;
using GameLib.AssetBuilder.Sounds;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Build;

/// <summary>Makes the waves of sounds and puts them into a bundle.</summary>
internal static class SoundBundling
{
    public static void AddSounds(this BundleWriter bundle, IReadOnlyList<SoundSource> sounds)
    {
        var samples = new byte[sounds.Count][];
        Parallel.For(0, sounds.Count, i => samples[i] = ToPcm(sounds[i]));
        for (var i = 0; i < sounds.Count; i++) bundle.AddSound(sounds[i].Name, sounds[i].Channels, SoundSource.SampleRate, samples[i]);
    }

    private static byte[] ToPcm(SoundSource sound)
    {
        var wave = sound.Make();
        var pcm = new byte[wave.Length * sizeof(short)];
        var samples = MemoryMarshal.Cast<byte, short>(pcm.AsSpan());
        for (var i = 0; i < wave.Length; i++)
        {
            if (!(MathF.Abs(wave[i]) <= 1)) throw new InvalidOperationException($"Sound {sound.Name} clips at sample {i}: {wave[i]}");
            samples[i] = (short)MathF.Round(wave[i] * short.MaxValue);
        }
        return pcm;
    }
}
