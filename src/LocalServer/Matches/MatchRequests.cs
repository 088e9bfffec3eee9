/*
 * Tells clients which host and port the chat and room sockets use, refuses requests for a duel
 * server or a place in the duel queue, and reads one-on-one wins and losses from the player's
 * "duel" note.
 */
namespace GameLib.LocalServer;

/// <summary>Where the sockets are found.</summary>
internal static class MatchRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetChatServerInfo.Req, FNetProtocol.GetChatServerInfo.Ack>((call, _) => new() { addr = AddressOf(call, call.World.Ports.Chat) })
        .On<FNetProtocol.GetGameRoomServer.Req, FNetProtocol.GetGameRoomServer.Ack>((call, _) => new() { addr = AddressOf(call, call.World.Ports.Rooms) })
        .On<FNetProtocol.GetMatchDuelServer.Req, FNetProtocol.GetMatchDuelServer.Ack>((_, _) => throw new Refusal(ApiError.Refused))
        .On<FNetProtocol.DuelQueueRegist.Req, FNetProtocol.DuelQueueRegist.Ack>((_, _) => throw new Refusal(ApiError.Refused))
        .On<FNetProtocol.GetOneVsOneRecord.Req, FNetProtocol.GetOneVsOneRecord.Ack>(Record);

    private static FNetProtocol.GetOneVsOneRecord.Ack Record(Call call, FNetProtocol.GetOneVsOneRecord.Req request)
    {
        var record = call.Note<SDualRecord>("duel");
        return new() { win = record.win, lose = record.lose };
    }

    /// <summary>
    /// Keeps what stands before the first colon of the call's address and appends the port:
    /// "host:80" with port 9000 gives "host:9000".
    /// </summary>
    private static string AddressOf(Call call, int port) => $"{call.Address.Split(':')[0]}:{port}";
}
