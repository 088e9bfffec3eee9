namespace GameLib.Engine;

/// <summary>Makes sounds heard. Without one the game is silent but goes on as if they were.</summary>
public interface ISoundOutput : IDisposable
{
    /// <summary>Starts a sound, or returns null when it can't be heard.</summary>
    /// <param name="from">The place in a piece of music where it begins, in seconds.</param>
    ISoundVoice? Start(SoundClip clip, bool isLooping, float volume, double from = 0);

    /// <summary>The same for a short sound that fits the music.</summary>
    ISoundVoice? Start(SoundClip clip, float volume, SoundFit fit) => Start(clip, false, volume);

    /// <summary>How long it takes until what begins now is heard.</summary>
    float LatencySeconds => 0;
}
