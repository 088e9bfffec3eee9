using GameLib.Wire;

namespace GameLib.LocalServer;

internal static class DuelBooking
{
    /// <summary>Books the asking player's result of a ranked duel. Without a fee only points are at stake.</summary>
    public static MatchEarnings Book(Call call, long match, bool hasWon, bool hasPaid, bool isPlayed)
    {
        var economy = call.Rules.Economy;
        var share = !hasPaid ? 0 : hasWon ? 2 : 1;
        var points = hasWon ? economy.DuelPoints : -Math.Min(economy.DuelPoints / 2, Ranking.Running(call, "bsps").Points(call.Player));
        var earnings = MatchEarnings.Book(call, match, economy.DuelDen * share / 2, economy.DuelExp * share / 2, points);
        if (isPlayed) call.Count(EMissionType.PlayPvP, 1);
        var record = call.Note<SDualRecord>("duel");
        call.SetNote("duel", hasWon ? record with { win = record.win + 1 } : record with { lose = record.lose + 1 });
        return earnings;
    }
}
