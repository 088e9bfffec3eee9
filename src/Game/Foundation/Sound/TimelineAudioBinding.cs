namespace GameLib.Foundation;

/// <summary>Has the sounds of the timeline on the same object follow the volume of the effects.</summary>
public sealed class TimelineAudioBinding : Component
{
    protected override void OnStart()
    {
        if (Object.Get<TimelinePlayer>() is { } timeline) SoundManager.SetTimelineAudioTrack(timeline);
    }
}
