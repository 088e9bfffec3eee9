/*
 * Plays one short effect by passing each call on to the shared speakers, until the first Stop
 * releases the source and turns later calls into no-ops.
 */
namespace GameLib.Engine;

/// <summary>A short sound on one source of the speakers.</summary>
internal sealed class EffectVoice(Speakers speakers, uint source) : ISoundVoice
{
    /// <summary>
    /// Null at first, so that even an initial 0 is passed on.
    /// </summary>
    private float? volume;
    private bool isStopped;

    public float Volume
    {
        set
        {
            if (volume == value || isStopped) return;
            volume = value;
            speakers.SetVolume(source, value);
        }
    }

    public void Pause()
    {
        if (!isStopped) speakers.Pause(source);
    }

    public void Resume()
    {
        if (!isStopped) speakers.Play(source);
    }

    public void Stop()
    {
        if (isStopped) return;
        isStopped = true;
        speakers.Release(source);
    }
}
