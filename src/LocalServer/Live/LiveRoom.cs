using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>
/// Where players meet: a party or a match. One thing happens in it at a time, and nobody enters without a seat that was
/// granted.
/// </summary>
internal abstract class LiveRoom(ServerWorld world, ENetRoomType type)
{
    /// <summary>How long a client may be silent before it counts as gone. Clients send at least a ping every few seconds.</summary>
    public const int LongestSilenceSeconds = 12;

    private readonly Lock turn = new();

    /// <summary>The players who may enter, with their seats.</summary>
    private readonly Dictionary<long, int> granted = [];

    private bool isOver;

    public long Number { get; } = world.Live.NextNumber();

    public ENetRoomType Type => type;

    /// <summary>The port of the socket server to which the room belongs.</summary>
    public abstract int Port { get; }

    protected ServerWorld World => world;

    /// <summary>Runs an action under the room's lock. Returns false when the room is closed, or when the action does.</summary>
    public bool Do(Func<bool> act)
    {
        lock (turn) return !isOver && act();
    }

    /// <summary>Grants a player a seat; -1 for any free one.</summary>
    public void Grant(long player, int seat) => Do(() =>
    {
        granted[player] = seat;
        return true;
    });

    /// <summary>Whether a player has been invited and hasn't come yet.</summary>
    public bool Expects(long player) => Do(() => granted.ContainsKey(player));

    /// <summary>Whether the player is alone here, so that nobody is left behind if they go elsewhere.</summary>
    public bool HasOnly(long player) => Do(() => IsAlone(player));

    /// <summary>Grants a seat to a player who is invited by a member who may invite.</summary>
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

    /// <summary>The seat that a player was granted. The grant is used up by it.</summary>
    protected bool TakeGrant(long player, out int seat) => granted.Remove(player, out seat);
}
