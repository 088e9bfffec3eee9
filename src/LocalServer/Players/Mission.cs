using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>A mission of a player: what it asks for, how far it is, and what was handed out for it.</summary>
/// <param name="Rewarded">The sum of the tracks whose reward was handed out: 1 for the first, and 2 for the second, which only some missions have.</param>
internal readonly record struct Mission(int Id, int Step, EMissionType Kind, int Count, int Goal, int Rewarded)
{
    /// <summary>A <see cref="MissionState"/>.</summary>
    public int State => StateOf(1);

    public int StateOf(int track) => (Rewarded & track) != 0 ? MissionState.Rewarded : Count >= Goal ? MissionState.RewardReady : MissionState.Open;
}
