using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>
/// The fees of matches that have no result yet. Players get them back if a match ends without one, also after the server
/// was killed.
/// </summary>
internal static class Stakes
{
    /// <summary>Takes the fee of the asking player for a match, or refuses.</summary>
    /// <param name="call">The call of the player who pays.</param>
    /// <param name="match">The match's number. Each has a fee of its own, as a player may enter the next before the last one is booked.</param>
    /// <param name="fee">See <see cref="MatchFee"/>.</param>
    /// <param name="film">The video advert that can pay for this kind of match.</param>
    /// <returns>What the fee alone has changed.</returns>
    public static Changes Pay(Call call, long match, byte fee, EAdsKey film)
    {
        GiveBackLost(call);
        var changes = Changes.Of(call.Store, call.Player);
        Refusal.Unless(fee <= MatchFee.Film);
        if (fee == MatchFee.Heart) Hearts.Take(call);
        if (fee == MatchFee.Film) Adverts.Use(call, film);
        if (fee != MatchFee.Free) call.Store.Run($"INSERT INTO stake VALUES ({call.Player}, {match}, {fee}, {(int)film})");
        return changes.UpTo(call.Store, call.Player);
    }

    /// <summary>Keeps the fee for good, because the match has a result.</summary>
    public static void Spend(Call call, long match) => call.Store.Run($"DELETE FROM stake WHERE sn = {call.Player} AND match = {match}");

    public static void GiveBack(Call call, long match)
    {
        var (fee, film) = call.Store.Row(
            $"SELECT fee, film FROM stake WHERE sn = {call.Player} AND match = {match}",
            static row => (row.GetByte(0), (EAdsKey)row.GetInt32(1)), default);
        if (fee == MatchFee.Heart) call.Give(EPresentType.HEART, 1);
        if (fee == MatchFee.Film) Adverts.GiveBack(call, film);
        Spend(call, match);
    }

    /// <summary>Returns all fees that are still held since the server was killed, and how many there were.</summary>
    public static int GiveAllBack(ServerWorld world)
    {
        var stakes = world.Store.Rows($"SELECT sn, match FROM stake", static row => (Player: row.GetInt64(0), Match: row.GetInt64(1)));
        foreach (var stake in stakes) GiveBack(new Call(world, stake.Player, ""), stake.Match);
        return stakes.Count;
    }

    /// <summary>Returns fees that could not be given back while the disk was full.</summary>
    private static void GiveBackLost(Call call)
    {
        foreach (var match in call.Store.Rows($"SELECT match FROM stake WHERE sn = {call.Player}", static row => row.GetInt64(0)))
        {
            if (call.World.Live.Find(match) == null)
                GiveBack(call, match);
        }
    }
}
