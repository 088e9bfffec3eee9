using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

internal sealed class HeartClock
{
    private const int Each = SMonetary.SecondsForHeart;

    private long nextAt, toldAt;

    private static long Now => ANetManager.Instance.unixTimeStamp;

    /// <summary>When the server sent the answer that is being booked, which may have been a while ago.</summary>
    private static long Then => ANetManager.Instance.clock.SaidAt;

    /// <summary>Starts counting from a balance that the server has sent.</summary>
    public void Start(SMonetary balance)
    {
        toldAt = Then;
        nextAt = toldAt + Math.Max(0, balance.hRemain);
    }

    public SMonetary Settle(SMonetary balance)
    {
        var (now, vip) = (Now, PlayerInfo.Instance.vip);
        if (ANetManager.Instance.clock.WasSetBack(Math.Max(nextAt - Each, toldAt), 0))
        {
            // VIP that had ended may last again, and with it the higher limit.
            if (vip > now && vip <= toldAt) balance = balance with { hMax = balance.hMax + PlayerInfo.Instance.VipHearts };
            // The old times lie in the future now, so counting starts anew. The server does nearly the same, and its next answer corrects the rest.
            nextAt = toldAt = now;
        }
        if (vip <= toldAt || vip > now) return Refill(balance, now);
        // Hearts that refilled while VIP lasted stay after its end.
        balance = Refill(balance, vip);
        toldAt = now;
        return Refill(balance with { hMax = balance.hMax - PlayerInfo.Instance.VipHearts }, now);
    }

    public SMonetary Add(SMonetary balance, int value)
    {
        // Negative hearts mean unlimited ones.
        if (balance.h < 0) return balance;
        balance = Settle(balance);
        // The change happened at an earlier time, and the hearts that have refilled since then depend on it. So they are taken back and counted
        // again, with VIP's limit if it still lasted then.
        if (PlayerInfo.Instance.vip is var vip && vip > Then && vip <= Now) (balance, toldAt) = (balance with { hMax = balance.hMax + PlayerInfo.Instance.VipHearts }, Then);
        var since = (int)Math.Max(0, (nextAt - Then - 1) / Each);
        nextAt -= (long)since * Each;
        balance = balance with { h = balance.h - since };
        var wasFull = IsFull(balance);
        balance = balance with { h = Math.Max(0, balance.h + value) };
        if (wasFull) nextAt = Then + Each;
        return Settle(balance);
    }

    public long SecondsToNext(SMonetary balance) => IsFull(balance) ? 0 : nextAt - Now;

    private static bool IsFull(SMonetary balance) => balance.h < 0 || balance.h >= balance.hMax;

    private SMonetary Refill(SMonetary balance, long until)
    {
        if (IsFull(balance) || until < nextAt) return balance;
        var back = (int)Math.Min(1 + (until - nextAt) / Each, balance.hMax - balance.h);
        nextAt += (long)back * Each;
        return balance with { h = balance.h + back };
    }
}
