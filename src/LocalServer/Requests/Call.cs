using Microsoft.AspNetCore.Http;

namespace GameLib.LocalServer;

/// <summary>A request while it is answered, inside its transaction.</summary>
internal sealed class Call(ServerWorld world, long player, string address, Database? store = null)
{
    /// <summary>The asking player's number, 0 before sign-in.</summary>
    public long Player { get; internal set; } = player;

    /// <summary>The time in seconds since 1970. It doesn't change during a call.</summary>
    public long Now { get; } = world.Clock.GetUtcNow().ToUnixTimeSeconds();

    public ServerWorld World { get; } = world;

    public Database Store { get; } = store ?? world.Store;

    public GameRules Rules => World.Rules;

    /// <summary>Host and port under which the client reaches this server.</summary>
    public string Address { get; } = address;

    /// <summary>The name or address under which the client reaches this machine.</summary>
    public string Host => new HostString(Address).Host;

    /// <summary>Headers of the answer besides those that every answer has.</summary>
    public Dictionary<string, string> Headers { get; } = [];

    /// <summary>
    /// Whether the game mistakes this answer for something other than what was done. It is then told of no change, and fetches all there
    /// are.
    /// </summary>
    public bool IsMisleading { get; set; }

    /// <summary>Called after the transaction is committed, for example to tell other players.</summary>
    public event Action? Kept;

    internal void Finish() => Kept?.Invoke();
}
