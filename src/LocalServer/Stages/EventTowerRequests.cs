/*
 * Runs the event tower, from the list of open stages to the rewards of a cleared one. Current
 * lists the stages, Begin takes a ticket and returns a key, and Clear, BuyMoves and Abandon pass
 * that key to Plays, which keeps track of the play. OpenUntil decides for both the list and Begin
 * whether a stage is open. Tickets are filled up on the first request of a day that lists stages,
 * buys tickets or begins a play, always before the stock is read or changed.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The event tower: stages that open and close, played for tickets.</summary>
internal static class EventTowerRequests
{
    /// <summary>
    /// Filled marks the daily filling. First and Once are claimed for each stage, and Current reads
    /// Once under the same name with which Clear claims it.
    /// </summary>
    private const string Filled = "tickets filled", First = "event first", Once = "event once";
    /// <summary>
    /// The first two divide the rotation types: 1 to 7 are weekdays, 100 and above are seasonal.
    /// GiftOnce is a provideType, not a rotation type.
    /// </summary>
    private const int LastWeekday = 7, FirstSeasonal = 100, GiftOnce = 1;

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.EventStage.Req, FNetProtocol.EventStage.Ack>(Current)
        .On<FNetProtocol.BuyEventTicket.Req, FNetProtocol.BuyEventTicket.Ack>(BuyTickets)
        .On<FNetProtocol.PuzzleEventGameBegin.Req, FNetProtocol.PuzzleEventGameBegin.Ack>(Begin)
        .On<FNetProtocol.PuzzleEventGameClear.Req, FNetProtocol.PuzzleEventGameClear.Ack>(Clear)
        .On<FNetProtocol.PuzzleEventGameFail.Req, FNetProtocol.PuzzleEventGameFail.Ack>(Fail)
        .On<FNetProtocol.PuzzleEventGameBuyMoves.Req, FNetProtocol.PuzzleEventGameBuyMoves.Ack>(BuyMoves)
        .On<FNetProtocol.PuzzleEventGameAbandon.Req, FNetProtocol.PuzzleEventGameAbandon.Ack>((call, request) =>
            new() { obtains = Plays.Abandon(call, PlayMode.EventTower, request.evNo, request.beginKey) });

    /// <summary>
    /// Filling comes first, so that the stock in the answer includes today's tickets. Stages of
    /// another weekday have an end of 0 and drop out of the list.
    /// </summary>
    private static FNetProtocol.EventStage.Ack Current(Call call, FNetProtocol.EventStage.Req request)
    {
        FillTickets(call);
        return new()
        {
            evt = call.Stock(EPresentType.EVENT_TICKET),
            evStage = [.. from row in Rows(call)
                          let until = OpenUntil(call, row)
                          where until > call.Now
                          select new SEventStage
                          {
                              evNo = row.index,
                              score = (int)call.Store.Number($"SELECT score FROM record WHERE sn = {call.Player} AND mode = {(int)PlayMode.EventTower} AND stage = {row.index}"),
                              oneTimeObtain = call.HasClaimed(Once, row.index) ? 1 : 0,
                              toTs = until,
                              ranks = Plays.Best(call, PlayMode.EventTower, row.index),
                          }],
        };
    }

    private static FNetProtocol.BuyEventTicket.Ack BuyTickets(Call call, FNetProtocol.BuyEventTicket.Req request)
    {
        // Must precede the purchase, as the filling only tops up to a maximum. With a maximum of 5
        // and 2 in stock, filling and then buying 3 leaves 8, but buying first would leave 5 and
        // nothing to fill.
        call.IsMisleading = FillTickets(call);
        call.PayFor(EPresentType.EVENT_TICKET, request.amt, request.price);
        call.Give(EPresentType.EVENT_TICKET, request.amt);
        return new() { evt = call.Stock(EPresentType.EVENT_TICKET) };
    }

    private static FNetProtocol.PuzzleEventGameBegin.Ack Begin(Call call, FNetProtocol.PuzzleEventGameBegin.Req request)
    {
        var row = Rows(call).Find(row => row.index == request.evNo);
        // Find returns a default row with index 0 when no stage has the number.
        Refusal.Unless(row.index != 0, ApiError.StageNotOpen);
        // A stage is already closed at the very second of its end.
        Refusal.Unless(OpenUntil(call, row) > call.Now, ApiError.TooLate);
        // Clients subtract one ticket for each stage, and don't know of a new day's tickets.
        call.IsMisleading = FillTickets(call);
        call.Pay(EPresentType.EVENT_TICKET, 1);
        call.Count(EMissionType.ChallengeEventStage, 1);
        return new() { beginKey = Plays.Begin(call, PlayMode.EventTower, row.index, paidHeart: false) };
    }

    /// <summary>
    /// The opening time isn't checked again, so a stage that closes during a play can still be
    /// cleared.
    /// </summary>
    private static FNetProtocol.PuzzleEventGameClear.Ack Clear(Call call, FNetProtocol.PuzzleEventGameClear.Req request)
    {
        Refusal.Unless(request.score >= 0 && request.usedMoves >= 0);
        // Comes before all bookings, since the score limit and the earnings both depend on the
        // play it returns.
        var play = Plays.Win(call, PlayMode.EventTower, request.evNo, request.beginKey);
        var row = Rows(call).Find(row => row.index == request.evNo);
        // The record is kept under the event number, but the score is limited by the level that
        // the stage uses, its stageId.
        Plays.Record(call, PlayMode.EventTower, request.evNo, 0, play.CapScore(call, row.stageId, request.score));
        call.Count(EMissionType.ClearEventStage, 1);
        call.Count(EMissionType.ClearEventTower, 1);

        call.CountTimedClear(row.stageId);
        // Event stages count as one star without difficulty, so the basic DEN is ClearDen +
        // ClearDenStar. Book has already given these amounts, and the answer below only reports
        // them.
        var earned = Earnings.Book(call, play, stars: 1, difficulty: 0);
        var isFirst = call.Claim(First, row.index);
        List<SObtain> gains = isFirst ? [new SObtain(row.firstClearT, row.firstClearV)] : [];
        // The roll is 0 to 99, so odds of 30 win with 0 to 29, and odds of 100 always win. The
        // claim comes last, so a lost roll doesn't use up a gift that is given only once.
        if (call.World.Luck.Next(100) < row.rewardOdds && (row.provideType != GiftOnce || call.Claim(Once, row.index)))
            gains.Add(new SObtain(row.rewardType, row.rewardValue));
        return new()
        {
            den = earned.Den,
            denM = earned.MotionDen,
            denG = earned.GradeDen,
            exp = earned.Exp + earned.BonusExp,
            obtains = call.Give([.. gains]),
            oneTime = isFirst ? [1] : [],
        };
    }

    private static FNetProtocol.PuzzleEventGameFail.Ack Fail(Call call, FNetProtocol.PuzzleEventGameFail.Req request)
    {
        // The offer describes what the player would get for going on, which BuyMoves then takes
        // up.
        var offer = Plays.Fail(call, PlayMode.EventTower);
        return new() { cnt = offer.Count, price = offer.Price, sale = offer.Sale, add = offer.Added, bomb = offer.Bombs, failExp = call.Rules.Economy.FailExp, adv = offer.ByFilm };
    }

    private static FNetProtocol.PuzzleEventGameBuyMoves.Ack BuyMoves(Call call, FNetProtocol.PuzzleEventGameBuyMoves.Req request)
    {
        var offer = Plays.Continue(call, PlayMode.EventTower, request.evNo, request.beginKey, request.adv == 1);
        return new() { time = offer.Added, add = offer.Added, bomb = offer.Bombs };
    }

    /// <summary>Fills up the player's tickets once a day, and never takes any.</summary>
    /// <returns>Whether there are more of them now.</returns>
    private static bool FillTickets(Call call)
    {
        // The day is used up even when nothing is missing: a player who starts it with full
        // tickets and spends them later gets no more until the next day.
        if (!call.TryBegin(Filled, call.Today())) return false;
        // Negative when the player has more than the maximum, for instance after buying some. With
        // 8 of 5 it is -3, and nothing is given.
        var missing = SMonetary.TicketsForAll + (call.IsVip() ? VipBenefit.Of("eventTicketMax") : 0) - call.Stock(EPresentType.EVENT_TICKET);
        if (missing > 0) call.Give(EPresentType.EVENT_TICKET, missing);
        return missing > 0;
    }

    /// <summary>When a stage closes: challenges last a week, daily stages their day of the week, and anniversaries a season.</summary>
    private static long OpenUntil(Call call, SEventStageInfo row)
    {
        // DayOfWeek starts with Sunday as 0, while the table counts from Monday as 1. Monday gives
        // (1 + 6) % 7 + 1 = 1, and Sunday (0 + 6) % 7 + 1 = 7.
        var weekday = ((int)call.Today().DayOfWeek + 6) % 7 + 1;
        // The order matters: the arm for a different weekday must come before the one for today,
        // which would match it too. An end of 0 lies in the past and so means closed. Types below
        // 1 and from 8 to 99 last until the end of the week.
        return row.rotationType switch
        {
            >= FirstSeasonal => call.EndOfSeason(),
            >= 1 and <= LastWeekday when row.rotationType != weekday => 0,
            >= 1 and <= LastWeekday => call.EndOfDay(),
            _ => call.EndOfWeek(),
        };
    }

    private static List<SEventStageInfo> Rows(Call call) => call.Rules.Rows<SEventStageInfo>("eventstage.tableEventStage");
}
