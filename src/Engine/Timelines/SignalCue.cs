namespace GameLib.Engine;

/// <summary>Tells the listeners of <see cref="TimelinePlayer.Signals"/> that a moment has come.</summary>
public sealed record SignalCue(string Signal) : Clip
{
    protected internal override void Begin(TimelinePlayer player, SceneObject? target) => player.Raise(Signal);
}
