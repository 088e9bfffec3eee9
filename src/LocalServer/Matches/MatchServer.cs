using Microsoft.AspNetCore.Connections;

namespace GameLib.LocalServer;

/// <summary>Where duels and battle royals are played.</summary>
internal sealed class MatchServer(World world)
{
    public Task Serve(ConnectionContext connection) => new MatchClient(world, connection).Run();
}
