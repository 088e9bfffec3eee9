namespace GameLib;

/// <summary>The one player of sound. Silent as yet; it remembers the last effect asked for.</summary>
public sealed class SoundManager : SingleComponent<SoundManager>
{
    public ESOUND_EFFECT? LastEffect { get; private set; }

    public static void PlayOneShot(ESOUND_EFFECT sound) => instance.LastEffect = sound;
}
