namespace GameLib.Engine;

/// <summary>Something that runs from its beginning when told to: particles, a sound, a film within a film.</summary>
public interface IPlayable
{
    void Play();
}
