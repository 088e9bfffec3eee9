using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>
/// Where players meet: a party or a match. One thing happens in it at a time, and nobody enters without a seat that was
/// granted.
/// </summary>
internal abstract class LiveRoom(ServerWorld world, ENetRoomType type)
{
    /// <summary>Clients send something every few seconds, if only a ping.</summary>
    public const int LongestSilenceSeconds = 12;

    private readonly Lock turn = new();

    /// <summary>The players who may enter, with their seats.</summary>
    private readonly Dictionary<long, int> granted = [];

    private bool isOver;

    public long Number { get; } = world.Live.NextNumber();

    public ENetRoomType Type => type;

    /// <summary>Where its server listens.</summary>
    public abstract int Port { get; }

    protected ServerWorld World => world;

    /// <summary>Runs an action under the room's lock. False when the room is closed, or when the action returns false.</summary>
    public bool Do(Func<bool> act)
    {
        lock (turn) return !isOver && act();
    }

    /// <summary>Grants a player a seat; -1 for any.</summary>
    public void Grant(long player, int seat) => Do(() =>
    {
        granted[player] = seat;
        return true;
    });

    /// <summary>Whether a player has been invited and hasn't come yet.</summary>
    public bool Expects(long player) => Do(() => granted.ContainsKey(player));

    /// <summary>Whether nobody would be left behind if a player went elsewhere.</summary>
    public bool HasOnly(long player) => Do(() => IsAlone(player));

    /// <summary>Grants a seat to whoever is invited by a player who may do so.</summary>
    public bool Invite(long host, long guest, int seat) => Do(() =>
    {
        if (!CanInvite(host, seat)) return false;
        granted[guest] = seat;
        return true;
    });

    /// <summary>Takes an unused seat back.</summary>
    public virtual void Withdraw(long player) => Do(() => granted.Remove(player));

    public virtual void Open()
    {
    }

    public virtual void Close()
    {
        lock (turn) isOver = true;
        world.Live.Remove(this);
    }

    protected abstract bool CanInvite(long host, int seat);

    protected abstract bool IsAlone(long player);

    protected void WithdrawAll() => granted.Clear();

    /// <summary>The seat that a player was granted. It serves for one entry.</summary>
    protected bool TakeGrant(long player, out int seat) => granted.Remove(player, out seat);
}
