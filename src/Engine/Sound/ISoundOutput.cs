namespace GameLib.Engine;

/// <summary>Plays sounds. Without an output the game is silent, but goes on as if they were heard.</summary>
public interface ISoundOutput : IDisposable
{
    /// <summary>Starts a sound, or returns null when it can't be heard.</summary>
    /// <param name="from">The place in a piece of music where it begins, in seconds.</param>
    ISoundVoice? Start(SoundClip clip, bool isLooping, float volume, double from = 0);

    /// <summary>Starts a short sound that is fitted to the music, or returns null when it can't be heard.</summary>
    ISoundVoice? Start(SoundClip clip, float volume, SoundFit fit) => Start(clip, false, volume);

    /// <summary>How long it takes until a sound that starts now is heard.</summary>
    float LatencySeconds => 0;
}
