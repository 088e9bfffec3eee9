using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Requests to enter a duel or its queue.</summary>
internal static class DuelRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetMatchDuelServer.Req, FNetProtocol.GetMatchDuelServer.Ack>(Open)
        .On<FNetProtocol.DuelQueueRegist.Req, FNetProtocol.DuelQueueRegist.Ack>(Queue)
        .On<FNetProtocol.GetOneVsOneRecord.Req, FNetProtocol.GetOneVsOneRecord.Ack>(Record);

    /// <summary>Opens a duel against a friend or an invented player. Ranked duels are only held between players who queue.</summary>
    private static FNetProtocol.GetMatchDuelServer.Ack Open(Call call, FNetProtocol.GetMatchDuelServer.Req request)
    {
        var type = (ENetRoomType)request.DuelType;
        Refusal.Unless(type is ENetRoomType.Duel_Friendly or ENetRoomType.Duel_Npc);
        var match = call.World.Duels.Make(type);
        call.Kept += () => call.World.Duels.Open(call.Player, match);
        return new() { DuelNo = match.Number, Addr = call.AddressOf(call.World.Ports.Matches) };
    }

    private static FNetProtocol.DuelQueueRegist.Ack Queue(Call call, FNetProtocol.DuelQueueRegist.Req request)
    {
        Refusal.Unless(request.reg is 0 or 1);
        // Opponents are called through the chat, so the player must be connected to it.
        Refusal.Unless(request.reg == 0 || call.World.Chat.Find(call.Player) != null);
        call.Kept += () =>
        {
            if (request.reg == 1) call.World.Duels.Join(call.Player);
            else call.World.Duels.Leave(call.Player);
        };
        return new();
    }

    private static FNetProtocol.GetOneVsOneRecord.Ack Record(Call call, FNetProtocol.GetOneVsOneRecord.Req request)
    {
        var record = call.GetNote<SDualRecord>(Schema.DuelRecord);
        return new() { win = record.win, lose = record.lose };
    }
}
