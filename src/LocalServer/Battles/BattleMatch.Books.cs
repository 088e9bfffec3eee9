namespace GameLib.LocalServer;

/// <summary>The bookings of a battle: participants, fees and results.</summary>
internal sealed partial class BattleMatch
{
    private const int denForClap = 5;

    private IEnumerable<(long, string)> InviteResidents()
    {
        var all = World.Store.Transact(() => World.Store.Rows($"SELECT sn, nick FROM player WHERE resident = 1", static row => (row.GetInt64(0), row.GetString(1))).ToArray());
        luck.Shuffle(all);
        return all;
    }

    private bool TryPay(long player, byte fee, out Fighter fighter)
    {
        try
        {
            fighter = World.Store.Transact(() =>
            {
                var call = new Call(World, player, "");
                Stakes.Pay(call, fee, Adverts.Duel);
                call.ExpectReport(Counting.Daily);
                return new Fighter(player, World.Store.Row($"SELECT nick FROM player WHERE sn = {player}", static row => row.GetString(0), ""), call.IsVip(), null);
            });
            return true;
        }
        catch (Refusal)
        {
            fighter = null!;
            return false;
        }
    }

    private void GiveBack(params ReadOnlySpan<Fighter> whom)
    {
        long[] players = [.. (whom.Length > 0 ? whom.ToArray() : [.. Living]).Where(static fighter => fighter.Board == null).Select(static fighter => fighter.Player)];
        if (players.Length == 0) return;
        World.Store.Transact(() =>
        {
            foreach (var player in players) Stakes.GiveBack(new Call(World, player, ""));
            return true;
        });
    }

    private void Book(Fighter fighter)
    {
        if (fighter.Board != null) return;
        fighter.Earnings = World.Store.Transact(() => BattleEarnings.Book(
            new Call(World, fighter.Player, ""), fighter.Rank, fighters.Count, fighter.Kills.Count, isCounted: Type == ENetRoomType.BattleRoyal));
    }

    private void PayClap(Fighter fighter) => World.Store.Transact(() =>
    {
        new Call(World, fighter.Player, "").Give(EPresentType.DEN, denForClap);
        return true;
    });

    /// <summary>The places that are known so far. The clients take the intro off the time.</summary>
    private RcvBattleRoyalResult ResultFor(Fighter fighter)
    {
        var earned = fighter.Earnings;
        return new RcvBattleRoyalResult(earned.Exp, earned.BonusExp, earned.Den, earned.BonusDen, earned.Points, [.. fighters.Where(static one => one.Rank > 0).OrderBy(static one => one.Rank)
            .Select(one => new SBattleRoyalResultInfo(
                one.Player, (byte)one.Rank, (uint)Math.Max(0, one.OutAt - beginAt - BattleClock.IntroSeconds + BattleClock.CountedIntro), one.Rank == 1 ? 0 : one.LastAttacker, [.. one.Kills]))]);
    }
}
