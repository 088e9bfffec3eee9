using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Where the sockets are found.</summary>
internal static class LiveRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetChatServerInfo.Req, FNetProtocol.GetChatServerInfo.Ack>(static (call, _) => new() { addr = call.AddressOf(call.World.Ports.Chat) })
        .On<FNetProtocol.GetGameRoomServer.Req, FNetProtocol.GetGameRoomServer.Ack>(static (call, _) => new() { addr = call.AddressOf(call.World.Ports.Rooms) });
}
