/*
 * Checks music after packing: first a tone that is packed and read back here, then the finished
 * songs in their bundles. Samples are 16 bits with two channels in turn, so a frame is two samples
 * or four bytes.
 */
using System.Runtime.InteropServices;
using GameLib.AssetBuilder.Sounds;

namespace GameLib.Tests;

public class MusicTests
{
    /// <summary>A tone that repeats itself without a jump. Its length isn't a multiple of a packet's.</summary>
    [Fact]
    public void MusicComesBackAsItWasAndGoesRoundWithoutASeam()
    {
        const int frames = 48_123, rounds = 3;
        var tone = new float[frames * 2];
        // Exactly 441 waves fit into the length, so the end meets the start. The second channel is
        // shifted by 1 radian, which would reveal swapped channels.
        for (var i = 0; i < tone.Length; i++) tone[i] = 0.5f * MathF.Sin(MathF.Tau * 441 * (i / 2) / frames + i % 2);
        var reader = new MusicReader(PackedMusic.Pack(tone, 2), 2, frames);

        var heard = new short[tone.Length * rounds];
        var bytes = MemoryMarshal.AsBytes(heard.AsSpan());
        // Pieces of 7000 bytes make reads stop and resume in the middle of the music and across
        // its end.
        for (var at = 0; at < bytes.Length; at += 7000) reader.Read(bytes[at..Math.Min(at + 7000, bytes.Length)], isLooping: true);

        var worst = heard.Select((sample, i) => MathF.Abs(sample / 32768f - tone[i % tone.Length])).Max();
        Assert.InRange(worst, 0, 0.02f);
        // The last round ends here. Without a loop, nothing follows.
        Assert.Equal(0, reader.Read(new byte[8], isLooping: false));

        // Music that begins in the middle sounds the same there.
        foreach (var place in (double[])[0.9, 0, 0.03, 0.99])
        {
            var from = (int)Math.Round(reader.Seek(place) * PackedMusic.SampleRate);
            // Seeking may land up to 960 frames early but never late, and returns where it really
            // landed.
            Assert.InRange(place * PackedMusic.SampleRate - from, 0, 960);
            var part = new short[3000];
            reader.Read(MemoryMarshal.AsBytes(part.AsSpan()), isLooping: true);
            // Compared with what was heard before, not with the tone, so the loss from packing
            // cancels out and the limit can be much tighter.
            Assert.InRange(part.Select((sample, i) => MathF.Abs(sample - heard[from * 2 + i]) / 32768).Max(), 0, 0.001f);
        }
    }

    [Fact]
    public void EverySongShipsAsLoudAsItWasMixed() => Parallel.ForEach(Setlist.Songs(), song =>
    {
        var bundle = Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", song.Name.ToLowerInvariant()));
        var clip = bundle.Load<SoundClip>(song.Name)!;
        var samples = MemoryMarshal.Cast<byte, short>(clip.Samples).ToArray().Select(static sample => sample / 32768f).ToArray();

        // Half the samples belong to each channel; the lengths must agree to three decimals.
        Assert.Equal(clip.Seconds, samples.Length / 2.0 / clip.SampleRate, 3);
        Assert.InRange(Level.OfPiece(samples, 2), -16.5f, -15.5f);
        Assert.True(samples.Max(MathF.Abs) < 0.99f, $"{song.Name} clips");
    });
}
