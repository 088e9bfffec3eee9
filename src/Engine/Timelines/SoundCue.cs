namespace GameLib.Engine;

/// <summary>Plays a sound through the <see cref="SoundPlayer"/> on its target, or over all others where there is none.</summary>
public sealed record SoundCue(string Sound) : Clip
{
    public float Volume { get; init; } = 1;

    protected internal override void Begin(TimelinePlayer player, SceneObject? target)
    {
        var mixer = player.World.Single<SoundMixer>();
        if (target?.Get<SoundPlayer>() is not { } source)
        {
            mixer.PlayOnce(mixer.Find(Sound), Volume);
        }
        else
        {
            source.Volume = Volume;
            source.Play(mixer.Find(Sound));
        }
    }

    protected internal override void Pause(SceneObject target, bool isPaused)
    {
        if (isPaused) target.Get<SoundPlayer>()?.Pause();
        else target.Get<SoundPlayer>()?.Resume();
    }

    protected internal override void Halt(SceneObject target) => target.Get<SoundPlayer>()?.Stop();
}
