using GameLib.Wire;

namespace GameLib.LocalServer;

internal static class DuelBooking
{
    /// <summary>Books the asking player's result of a ranked duel. Without a fee only points are at stake.</summary>
    /// <param name="played">How long the duel lasted, in seconds.</param>
    /// <param name="leaver">The player who gave up; 0 for nobody.</param>
    public static MatchEarnings Book(Call call, long match, bool hasWon, bool hasPaid, int played, long leaver)
    {
        var (economy, isShort) = (call.Rules.Economy, played < Match.LeastPlaySeconds);
        // Otherwise two players who take turns at leaving would climb the ranking without a fight.
        var isWalkover = hasWon && leaver != 0;
        if (isWalkover && isShort) GiveBack(call, match);
        var share = !hasPaid || isWalkover && isShort ? 0 : hasWon ? 2 : 1;
        var points = !hasWon ? -Math.Min(economy.DuelPoints / 2, Ranking.Running(call, "bsps").Points(call.Player))
            : !isWalkover || !isShort && DayCount.TryCount(call, call.Player, "duel walkovers", economy.DuelWalkovers) ? economy.DuelPoints
            : 0;
        var earnings = MatchEarnings.Book(call, match, economy.DuelDen * share / 2, economy.DuelExp * share / 2, points);
        if (leaver != call.Player || !isShort) call.Count(EMissionType.PlayPvP, 1);
        var record = call.GetNote<SDualRecord>(Schema.DuelRecord);
        call.SetNote(Schema.DuelRecord, hasWon ? record with { win = record.win + 1 } : record with { lose = record.lose + 1 });
        return earnings;
    }

    /// <summary>Returns the fee of a duel that has a result. Games count such a fee as spent, so they are made to fetch the balance again.</summary>
    private static void GiveBack(Call call, long match)
    {
        Stakes.GiveBack(call, match);
        call.IsMisleading = true;
    }
}
