/*
 * Lets a developer reset, advance or enrich the account that makes the call. AddTo hooks the
 * handler table into the server's options, and each handler acts on call.Player and returns an
 * empty Ack. Gifts go out as mails, while stage wins go through Plays.Record.
 */
using GameLib.LocalServer;
using GameLib.Wire;

namespace GameLib.DevTools;

/// <summary>Answers the cheats, each for the signed-in player alone. The server that runs them listens to this machine only.</summary>
internal static class CheatRequests
{
    private const int Den = 100_000, Rubies = 1_000;

    /// <summary>
    /// Returns a copy of the options, in which Add replaces any MoreRequests set before.
    /// </summary>
    public static ServerOptions AddTo(ServerOptions options) => options with { MoreRequests = Add };

    private static void Add(RequestTable requests) => requests
        .On<Cheats.UserReset, Cheats.Ack>(Reset)
        .On<Cheats.Puzzle, Cheats.Ack>(Win)
        .On<Cheats.Money, Cheats.Ack>(static (call, _) => Send(call, new SObtain(EPresentType.DEN, Den), new SObtain(EPresentType.RUBY, Rubies)))
        .On<Cheats.Exp, Cheats.Ack>(static (call, request) => Send(call, new SObtain(EPresentType.EXP, request.exp)));

    /// <summary>Frees the account for a new player, from the next sign-in on.</summary>
    private static Cheats.Ack Reset(Call call, Cheats.UserReset request)
    {
        call.Store.Run($"UPDATE player SET leaves = {call.Now} WHERE sn = {call.Player}");
        return new();
    }

    private static Cheats.Ack Win(Call call, Cheats.Puzzle request)
    {
        // With last stage 5 and request 8, this picks 6, 7 and 8; a request for 5 or less picks
        // nothing.
        var missing = call.Rules.Stages.Values.Where(stage => stage.stage <= request.stage && stage.stage > call.LastStage(call.Player));
        // OrderBy runs the whole filter before the first Record, so new wins can't change what
        // LastStage answers midway.
        foreach (var stage in missing.OrderBy(static stage => stage.stage))
            Plays.Record(call, PlayMode.Stage, stage.stage, stage.StarsFor(stage.score_1), stage.score_1);
        return new();
    }

    private static Cheats.Ack Send(Call call, params ReadOnlySpan<SObtain> gifts)
    {
        foreach (var gift in gifts) Mails.Send(call, call.Player, MailKind.Gift, gift, "", 0);
        return new();
    }
}
