/*
 * Writes what a battle costs and earns to the store, and tells players what changed. TryPay takes
 * the fee when somebody joins, GiveBack returns it, and Book records the result once a fighter is
 * out. Store work goes through TryBook, and state in memory changes only after it succeeds, so
 * BookTheRest can try again whatever failed. Earnings and KillsBooked on the fighter mark what is
 * already booked. Fighters with a Board are invented players, for whom nothing is booked.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The bookings of a battle: participants, fees and results.</summary>
internal sealed partial class BattleMatch
{
    private IEnumerable<(long, string)> InviteResidents()
    {
        // The array is filled inside the transaction, so no reading is left for later, and it can
        // be shuffled in place.
        var all = World.Store.Transact(() => World.Store.Rows($"SELECT sn, nick FROM player WHERE resident = 1", static row => (row.GetInt64(0), row.GetString(1))).ToArray());
        luck.Shuffle(all);
        return all;
    }

    /// <summary>For how many battles a player counts as a newcomer.</summary>
    private const int FirstBattles = 3;

    /// <summary>
    /// Gives false both when the booking fails and when the payment is refused. The fighter may be
    /// used only on true, since it is null after a refusal.
    /// </summary>
    private bool TryPay(long player, byte fee, out Fighter fighter)
    {
        try
        {
            var changes = new Changes();
            if (!TryBook(() =>
            {
                var call = new Call(World, player, "");
                changes = Stakes.Pay(call, Number, fee, EAdsKey.FREE_DUEL);
                return new Fighter(player, World.Store.Row($"SELECT nick FROM player WHERE sn = {player}", static row => row.GetString(0), ""), call.IsVip(), null)
                {
                    // Whoever plays free gets no share of money or experience in
                    // BattleBooking.Book, only points. With FirstBattles at 3, those who have
                    // fought 0, 1 or 2 battles are newcomers.
                    HasPaid = fee != MatchFee.Free,
                    IsNewcomer = BattleBooking.BattlesOf(call) < FirstBattles,
                };
            }, out fighter))
            {
                return false;
            }
            Announce(player, changes);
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
        // An empty list means everyone still living. Invented players are left out, as they paid
        // nothing.
        long[] players = [.. (whom.Length > 0 ? whom.ToArray() : [.. Living]).Where(static fighter => fighter.Board == null).Select(static fighter => fighter.Player)];
        if (players.Length == 0) return;
        TryBook(() =>
        {
            foreach (var player in players) Stakes.GiveBack(new Call(World, player, ""), Number);
            return true;
        }, out _);
        foreach (var player in players) TellChanges(player);
    }

    private void Book(Fighter fighter)
    {
        // Seconds played after the intro, and 0 for somebody who was out before it ended. If the
        // intro took 5 seconds, going out 65 seconds after beginAt gives 60.
        var played = (int)Math.Max(0, fighter.OutAt - beginAt - BattleClock.IntroSeconds);
        if (fighter.Board != null || fighter.Earnings != null || !TryBook(() =>
        {
            var call = new Call(World, fighter.Player, "");
            // An account may have ended meanwhile.
            if (!call.Exists(fighter.Player)) return default;
            // Taken before anything is booked, so that UpTo can tell the difference afterwards.
            var changes = Changes.Of(World.Store, fighter.Player);
            // A player who is here is expected to report the match, while for one who is gone it
            // is noted as missed.
            if (Here.Contains(fighter.Player)) call.ExpectReport(Counting.Daily, played);
            else call.MissMatch(Type, fighter.Rank);
            var earned = BattleBooking.Book(call, Number, fighter, arena.Fighters.Count, played, hasPath: Type == ENetRoomType.BattleRoyal);
            return (earned, changes.UpTo(World.Store, fighter.Player));
        }, out var booked))
        {
            return;
        }
        (fighter.Earnings, fighter.Changes) = booked;
        // Marks the knock-outs already in the record. A fighter can still gain some after going
        // out, as the last attacker of somebody else, and BookKills adds only those.
        fighter.KillsBooked = fighter.Kills.Count;
        TellResult(fighter);
        TellAway(fighter.Player);
    }

    /// <summary>Books knock-outs that came after the player's own end, and what the disk refused before.</summary>
    private void BookTheRest()
    {
        foreach (var fighter in arena.Fighters)
        {
            if (fighter is not { Rank: > 0, Board: null }) continue;
            if (fighter.Earnings == null) Book(fighter);
            else if (fighter.Kills.Count > fighter.KillsBooked) BookKills(fighter);
        }
    }

    private void BookKills(Fighter fighter)
    {
        // With 3 knock-outs of which 2 are booked, 1 is late. The record then grows by 1 knock-out
        // and no win.
        var late = fighter.Kills.Count - fighter.KillsBooked;
        if (!TryBook(() =>
        {
            var (call, changes) = (new Call(World, fighter.Player, ""), Changes.Of(World.Store, fighter.Player));
            if (!fighter.IsCalledOff && call.Exists(fighter.Player)) BattleBooking.Record(call, wins: 0, late);
            return changes.UpTo(World.Store, fighter.Player);
        }, out var booked))
        {
            return;
        }
        // Also moves on for a fighter who was called off or whose account has ended, though
        // nothing was recorded, or BookTheRest would come back to them each time.
        fighter.KillsBooked += late;
        fighter.Changes = booked;
    }

    private void Clap(Fighter fighter)
    {
        if (TryBook(() =>
        {
            var changes = Changes.Of(World.Store, fighter.Player);
            new Call(World, fighter.Player, "").Give(EPresentType.DEN, RcvBattleRoyalClap.Den);
            return changes.UpTo(World.Store, fighter.Player);
        }, out var changes))
        {
            Announce(fighter.Player, changes);
        }
        // Everybody sees the applause, even if the gift couldn't be booked.
        TellAll(new RcvBattleRoyalClap(fighter.Player, fighter.Nick));
    }

    private void TellResult(Fighter fighter)
    {
        // Needs both the wish for the result and the booked earnings, which may come in either
        // order. Clearing the wish and the changes below keeps them from being sent twice.
        if (!fighter.WantsResult || fighter.Earnings is not { } earned) return;
        fighter.WantsResult = false;
        Announce(fighter.Player, fighter.Changes);
        fighter.Changes = default;
        Tell(fighter.Player, ResultWith(earned));
    }

    /// <summary>The result with the places that are known so far. Clients subtract the intro from the time.</summary>
    private RcvBattleRoyalResult ResultWith(MatchEarnings earned) =>
        new(
            earned.Exp, earned.BonusExp, earned.Den, earned.BonusDen, earned.Points,
            [
                .. arena.Fighters.Where(static one => one.Rank > 0).OrderBy(static one => one.Rank).Select(one => new SBattleRoyalResultInfo(
                    one.Player, (byte)one.Rank, (uint)Math.Max(0, one.OutAt - beginAt - BattleClock.IntroSeconds + BattleClock.CountedIntro),
                    one.Rank == 1 ? 0 : one.LastAttacker, [.. one.Kills])),
            ]);
}
