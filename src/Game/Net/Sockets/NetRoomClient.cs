using GameLib.Wire;

namespace GameLib.Net;

/// <summary>The connection to the rooms where players gather for a battle.</summary>
public sealed class NetRoomClient : SockClient
{
    protected override PacketIndex Packets => PacketIndex.FromRoomServer;
}
