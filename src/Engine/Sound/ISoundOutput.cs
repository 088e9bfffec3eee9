namespace GameLib.Engine;

/// <summary>Makes sounds heard. Without one the game is silent but goes on as if they were.</summary>
public interface ISoundOutput : IDisposable
{
    /// <summary>Starts a sound, or returns null when it can't be heard.</summary>
    ISoundVoice? Start(SoundClip clip, bool isLooping, float volume);
}
