namespace GameLib;

/// <summary>Plays by itself, to try levels out. It can't yet.</summary>
public sealed class PzlBotActuator : Component
{
    public void Off() { }
}
