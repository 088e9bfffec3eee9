using Microsoft.Xna.Framework.Audio;

namespace GameLib.Engine;

/// <summary>Keeps the speakers supplied with a long piece, which another core unpacks a little ahead of what is heard.</summary>
internal sealed class MusicFeed(SoundClip clip, bool isLooping)
{
    /// <summary>In seconds: together they outlast every pause that the loop makes.</summary>
    private const double partLength = 0.5;

    private const int partsAhead = 4;

    private readonly byte[] part = new byte[(int)(partLength * clip.SampleRate) * clip.Channels * sizeof(short)];
    private MusicReader? reader;
    private Task<int>? reading;

    public DynamicSoundEffectInstance Sound { get; } = new(clip.SampleRate, clip.Channels == 2 ? AudioChannels.Stereo : AudioChannels.Mono);

    /// <summary>Whether the first part has reached the speakers.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>Hands over what is ready, and has the next part read.</summary>
    public void Step()
    {
        if (reading is { IsCompleted: false } || Sound.PendingBufferCount >= partsAhead) return;
        // The speakers take a copy, so that the same memory serves for the next part.
        if (reading?.GetAwaiter().GetResult() is { } length)
        {
            if (length == 0) return;
            Sound.SubmitBuffer(part, 0, length);
            HasBegun = true;
        }
        reading = Task.Run(Read);
    }

    private int Read() => (reader ??= clip.Open!()).Read(part, isLooping);
}
