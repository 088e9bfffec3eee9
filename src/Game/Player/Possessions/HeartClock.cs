using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

internal sealed class HeartClock
{
    private const int Each = SMonetary.SecondsForHeart;

    private long nextAt;

    private static long Now => ANetManager.Instance.unixTimeStamp;

    public void Start(SMonetary balance) => nextAt = Now + Math.Max(0, balance.hRemain);

    public SMonetary Settle(SMonetary balance)
    {
        if (IsFull(balance) || Now < nextAt) return balance;
        var back = (int)Math.Min(1 + (Now - nextAt) / Each, balance.hMax - balance.h);
        nextAt += (long)back * Each;
        return balance with { h = balance.h + back };
    }

    public SMonetary Add(SMonetary balance, int value)
    {
        // Negative hearts mean unlimited ones.
        if (balance.h < 0) return balance;
        balance = Settle(balance);
        var wasFull = IsFull(balance);
        balance = balance with { h = Math.Max(0, balance.h + value) };
        if (wasFull) nextAt = Now + Each;
        return balance;
    }

    public long SecondsToNext(SMonetary balance) => IsFull(balance) ? 0 : nextAt - Now;

    private static bool IsFull(SMonetary balance) => balance.h < 0 || balance.h >= balance.hMax;
}
