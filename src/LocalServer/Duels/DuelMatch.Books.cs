using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The fees and results of a duel.</summary>
internal sealed partial class DuelMatch
{
    private readonly Dictionary<long, bool> vips = [];

    /// <summary>Whether nobody stayed to the end. Then the network has failed, and no player has given up.</summary>
    private bool IsDeserted => sides.TrueForAll(static side => !side.IsHere && side.Result == null);

    private bool TryPay(long player, byte fee, out Duellist side)
    {
        side = null!;
        try
        {
            if (!TryBook(() =>
            {
                var call = new Call(World, player, "");
                return (Changes: Stakes.Pay(call, Number, fee, EAdsKey.FREE_DUEL), IsVip: call.IsVip(), Bonus: call.ScoreBonus());
            }, out var means))
            {
                return false;
            }
            if (means.IsVip) vips[player] = true;
            side = NewSide(player, means.Bonus);
            (side.IsHere, side.Fee) = (true, fee);
            Announce(player, means.Changes);
            return true;
        }
        catch (Refusal)
        {
            return false;
        }
    }

    private void GiveBack(params Duellist[] whom)
    {
        TryBook(() =>
        {
            foreach (var side in whom) Stakes.GiveBack(new Call(World, side.Player, ""), Number);
            return true;
        }, out _);
        foreach (var side in whom) TellChanges(side.Player);
    }

    /// <summary>
    /// Decides the duel. With equal points the better dancing wins, and if that is equal, too, both have won. A ranked duel has no result
    /// if such a tie is without a point, or if the network failed before the duel had really begun.
    /// </summary>
    private void Finish()
    {
        var isDeserted = IsDeserted;
        var ranks = sides.OrderByDescending(Merit).ToArray();
        if (!IsFriendly && (isDeserted && playUntil - playFrom < LeastPlaySeconds || Merit(ranks[0]) == Merit(ranks[1]) && ranks[0].Score == 0))
        {
            CallOff(EDuelConnectState.Nothing);
            return;
        }
        if (!TryBook(() => Array.ConvertAll(ranks, side => Book(side, Merit(side) == Merit(ranks[0]))), out var rows)) return;
        Enter(EDuelConnectState.PuzzleResult);
        foreach (var side in sides) Announce(side.Player, side.Changes);
        TellAll(new AckPvpGameResult(rows));
        foreach (var side in sides) TellChanges(side.Player);

        (bool, uint, int, int, int) Merit(Duellist side) =>
            (isDeserted || !side.HasGivenUp, side.Score, side.Result?.Perfect ?? 0, side.Result?.Great ?? 0, side.Result?.Cool ?? 0);
    }

    private SPvpGameResultInfo Book(Duellist side, bool hasWon)
    {
        var call = new Call(World, side.Player, "");
        var played = (int)(playUntil - playFrom);
        // An account may have ended meanwhile.
        var isPlayer = side != resident && call.Exists(side.Player);
        side.Changes = Changes.Of(World.Store, side.Player);
        var isRanked = isPlayer && !IsFriendly;
        var leaver = sides.Find(static side => side.HasGivenUp)?.Player ?? 0;
        var earnings = isRanked ? DuelBooking.Book(call, Number, hasWon, side.Fee != MatchFee.Free, played, leaver) : default;
        if (isRanked && !side.IsHere) call.MissMatch(Type, hasWon ? 1 : 2);
        if (side.IsHere && isPlayer) call.ExpectReport(Counting.Daily, played);
        if (resident != null && isPlayer) DuelSkill.Learn(call, hasWon);
        side.Changes = call.IsMisleading ? Changes.Of(World.Store, side.Player) : side.Changes.UpTo(World.Store, side.Player);
        return new SPvpGameResultInfo(
            side.Player, (byte)(hasWon ? 1 : 2), side.Score, Count(side.Result?.Perfect), Count(side.Result?.Great), Count(side.Result?.Cool),
            earnings.Exp, earnings.BonusExp, earnings.Den, earnings.BonusDen, earnings.Points);

        static byte Count(ushort? turns) => (byte)Math.Min(turns ?? 0, byte.MaxValue);
    }
}
