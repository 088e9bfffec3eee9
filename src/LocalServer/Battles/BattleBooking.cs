using GameLib.Wire;

namespace GameLib.LocalServer;

internal static class BattleBooking
{
    private const string Battles = "battles";

    /// <summary>How many battles the asking player has fought.</summary>
    public static int BattlesOf(Call call) => call.GetNote<int>(Battles);

    /// <summary>Books the asking player's place in a battle. Without a fee only points are at stake.</summary>
    public static MatchEarnings Book(Call call, long match, Fighter fighter, int players, int played, bool hasPath)
    {
        // A player who didn't really play earns as much as the last one.
        var (economy, rank) = (call.Rules.Economy, fighter.IsMadeUp ? players : fighter.Rank);
        call.SetNote(Battles, BattlesOf(call) + 1);
        // The last gets a third of what the first gets.
        var share = fighter.HasPaid ? 1 - 2 / 3f * (rank - 1) / Math.Max(1, players - 1) : 0;
        var points = economy.BattlePoints * (players + 1 - 2 * rank) / players;
        // Defeats cost less than victories earn, so that losers try again.
        if (points < 0) points = -Math.Min(-points / 3, Ranking.Running(call, "bsps").Points(call.Player));
        var earnings = MatchEarnings.Book(call, match, (int)MathF.Round(economy.BattleDen * share), (int)MathF.Round(economy.BattleExp * share), points);
        if (played >= Match.LeastPlaySeconds) call.Count(EMissionType.PlayPvP, 1);
        Record(call, rank == 1 ? 1 : 0, fighter.Kills.Count);
        if (hasPath && played >= Match.LeastPlaySeconds) SeasonPathRequests.CountPlay(call, played);
        return earnings;
    }

    /// <summary>Adds the result to the asking player's record.</summary>
    public static void Record(Call call, int wins, int knockOuts)
    {
        var record = call.GetNote<SBattleRoyalRecord>(Schema.BattleRecord);
        call.SetNote(Schema.BattleRecord, new SBattleRoyalRecord(record.win + wins, record.ko + knockOuts));
    }
}
