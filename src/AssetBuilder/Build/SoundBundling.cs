/*
 * Makes the waves in parallel, checks their range, then adds them to the bundle in list order,
 * music as floats and other sounds as 16-bit samples.
 */
using System.Runtime.InteropServices;
using GameLib.AssetBuilder.Sounds;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Build;

/// <summary>Makes the waves of sounds and puts them into a bundle.</summary>
internal static class SoundBundling
{
    public static void AddSounds(this BundleWriter bundle, IReadOnlyList<SoundSource> sounds)
    {
        // Each task fills only its own slot, so no lock is needed, and a clipping sound throws
        // before any is added.
        var waves = new float[sounds.Count][];
        Parallel.For(0, sounds.Count, i => waves[i] = Make(sounds[i]));
        for (var i = 0; i < sounds.Count; i++)
        {
            var (name, channels) = (sounds[i].Name, sounds[i].Channels);
            if (sounds[i].IsMusic) bundle.AddMusic(name, channels, waves[i]);
            else bundle.AddSound(name, channels, SoundSource.SampleRate, ToPcm(waves[i]));
        }
    }

    private static float[] Make(SoundSource sound)
    {
        var wave = sound.Make();
        // The negated test also catches NaN; exactly 1 and -1 pass.
        var wrong = Array.FindIndex(wave, static sample => !(MathF.Abs(sample) <= 1));
        return wrong < 0 ? wave : throw new InvalidOperationException($"Sound {sound.Name} clips at sample {wrong}: {wave[wrong]}");
    }

    /// <summary>
    /// Relies on the range checked in Make: 1 becomes 32767, -1 becomes -32767, so the cast can't
    /// overflow.
    /// </summary>
    private static byte[] ToPcm(float[] wave)
    {
        var pcm = new byte[wave.Length * sizeof(short)];
        // A view of the same bytes, so writing samples fills pcm in the building machine's byte
        // order.
        var samples = MemoryMarshal.Cast<byte, short>(pcm.AsSpan());
        for (var i = 0; i < wave.Length; i++) samples[i] = (short)MathF.Round(wave[i] * short.MaxValue);
        return pcm;
    }
}
