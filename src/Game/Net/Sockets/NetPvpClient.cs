using GameLib.Wire;

namespace GameLib.Net;

/// <summary>The connection to duels and battles.</summary>
public sealed class NetPvpClient : SockClient
{
    protected override PacketIndex Packets => PacketIndex.FromPvpServer;
}
