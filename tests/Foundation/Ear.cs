namespace GameLib.Tests;

/// <summary>Hears by name which sounds the present world plays, all effects among them.</summary>
internal sealed class Ear : ISoundOutput
{
    public Ear()
    {
        foreach (var name in Enum.GetNames<ESOUND_EFFECT>()) SoundManager.instance.dicEffectClips[name] = new SoundClip(name, 1, 8000, 1, static () => new byte[2]);
        World.Current.Single<SoundMixer>().Output = this;
    }

    public List<string> Heard { get; } = [];

    public ISoundVoice? Start(SoundClip clip, bool isLooping, float volume, double from)
    {
        Heard.Add(clip.Name);
        return null;
    }

    public void Dispose() { }
}
