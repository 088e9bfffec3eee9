/*
 * Takes payment for a puzzle item used during a play, of whatever mode, as long as that play is
 * open.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The requests that plays of all kinds share.</summary>
internal static class PlayRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.UsePuzzleItem.Req, FNetProtocol.UsePuzzleItem.Ack>(UseItem);

    private static FNetProtocol.UsePuzzleItem.Ack UseItem(Call call, FNetProtocol.UsePuzzleItem.Req request)
    {
        var item = (EPresentType)request.gItem;
        Refusal.Unless(item is EPresentType.TOY_HAMMER or EPresentType.YOYO or EPresentType.GLOVE);
        // The key must belong to the player's open play, so no item is paid for once it has ended.
        Refusal.Unless(call.Store.Has($"SELECT 1 FROM play WHERE sn = {call.Player} AND mode = {request.sType} AND key = {request.beginKey}"));
        call.Pay(item, 1);
        return new();
    }
}
