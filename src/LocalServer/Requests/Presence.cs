using System.Collections.Concurrent;

namespace GameLib.LocalServer;

/// <summary>Knows who is online: players who sent a request a moment ago, or hold a socket of the chat.</summary>
internal sealed class Presence
{
    private const int Moment = 120;

    private readonly ConcurrentDictionary<long, long> seen = [];

    /// <summary>
    /// When each invented player last spoke in the chat. Kept in memory, since every change of the database has the whole file copied, even
    /// if nobody plays.
    /// </summary>
    public ConcurrentDictionary<long, long> Heard { get; } = [];

    /// <summary>Notes that a player is here. Returns true if that was not noted for a while.</summary>
    public bool Mark(long player, long now)
    {
        var before = seen.GetValueOrDefault(player);
        if (Math.Abs(now - before) < Moment / 2) return false;
        seen[player] = now;
        return true;
    }

    /// <summary>Notes that the player has left.</summary>
    public void Forget(long player) => seen.TryRemove(player, out _);

    public bool IsHere(long player, long now) => Math.Abs(now - seen.GetValueOrDefault(player)) < Moment;
}
