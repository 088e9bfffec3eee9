using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Hearts pay for plays and come back with time.</summary>
internal static class Hearts
{
    /// <summary>Up to how many hearts refill by themselves.</summary>
    public static int Most(Call call) =>
        SMonetary.HeartsForAll + (call.IsVip() ? VipBenefit.Of("heartMax") : 0) + (int)call.Benefit(ECollectionBenefitType.AddHeartMax);

    /// <summary>Adds the hearts that have refilled since the last call. Returns the seconds until the next one, or -1 when there are enough.</summary>
    public static int Settle(Call call)
    {
        // More hearts refilled while VIP lasted than do now.
        var end = call.Store.Number($"SELECT vip FROM player WHERE sn = {call.Player}");
        if (end > 0 && end <= call.Now) Refill(call, end, Most(call) + VipBenefit.Of("heartMax"));
        return Refill(call, call.Now, Most(call));
    }

    /// <summary>Takes a heart for a play, or refuses.</summary>
    public static void Take(Call call)
    {
        var wasFull = Settle(call) < 0;
        var taken = call.Store.Run($"UPDATE stock SET amount = amount - 1 WHERE sn = {call.Player} AND code = {(int)EPresentType.HEART} AND amount > 0");
        Refusal.Unless(taken == 1, ApiError.NoHeart);
        if (wasFull) call.Store.Run($"UPDATE player SET hearted = {call.Now} WHERE sn = {call.Player}");
    }

    private static int Refill(Call call, long until, int most)
    {
        var have = call.Stock(EPresentType.HEART);
        if (have >= most) return -1;

        const int each = SMonetary.SecondsForHeart;
        var since = call.Store.Number($"SELECT hearted FROM player WHERE sn = {call.Player}");
        if (since > call.Now)
        {
            // The stored time was written while the clock was ahead.
            since = call.Now - each;
        }
        var back = (int)Math.Clamp((until - since) / each, 0, most - have);
        if (back > 0)
        {
            since += (long)back * each;
            call.Store.Run($"UPDATE stock SET amount = amount + {back} WHERE sn = {call.Player} AND code = {(int)EPresentType.HEART}");
            call.Store.Run($"UPDATE player SET hearted = {since} WHERE sn = {call.Player}");
        }
        return have + back >= most ? -1 : (int)Math.Clamp(since + each - call.Now, 0, each);
    }
}
