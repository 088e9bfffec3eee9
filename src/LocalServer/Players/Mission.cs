using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>A mission of a player: what it asks for, how far it is, and what was handed out for it.</summary>
/// <param name="Rewarded">0 nothing yet, 1 rewarded; missions with a second track set the 2 for that.</param>
internal readonly record struct Mission(int Id, int Step, EMissionType Kind, int Count, int Goal, int Rewarded)
{
    /// <summary>A <see cref="MissionState"/>.</summary>
    public int State => StateOf(1);

    public int StateOf(int track) => (Rewarded & track) != 0 ? MissionState.Rewarded : Count >= Goal ? MissionState.RewardReady : MissionState.Open;
}
