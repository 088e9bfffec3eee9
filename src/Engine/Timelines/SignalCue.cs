namespace GameLib.Engine;

/// <summary>Tells the player's listeners that a moment has come.</summary>
public sealed record SignalCue(string Signal) : Clip
{
    protected internal override void Begin(TimelinePlayer player, SceneObject? target) => player.Raise(Signal);
}
