/*
 * Answers two requests with the address of the chat or room server, built by the call from that
 * server's port in the world; the requests' contents are ignored.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Requests for the addresses of the socket servers.</summary>
internal static class LiveRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetChatServerInfo.Req, FNetProtocol.GetChatServerInfo.Ack>(static (call, _) => new() { addr = call.AddressOf(call.World.Ports.Chat) })
        .On<FNetProtocol.GetGameRoomServer.Req, FNetProtocol.GetGameRoomServer.Ack>(static (call, _) => new() { addr = call.AddressOf(call.World.Ports.Rooms) });
}
