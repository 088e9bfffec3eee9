using GameLib.Wire;
using static GameLib.Wire.EPresentType;

namespace GameLib.Player;

/// <summary>Merges the rewards of an answer: one row for each kind, but a separate row for each item.</summary>
public static class ObtainRows
{
    public static List<SObtain> Merge(List<SObtain> obtains)
    {
        var rows = new List<SObtain>();
        foreach (var reward in obtains)
        {
            if (reward.giftType == 0 || reward.giftValue <= 0) continue;
            if (IsSingle(reward)) rows.Add(reward);
            else if (!rows.Exists(IsSame)) rows.Add(new SObtain(reward.giftType, obtains.FindAll(IsSame).Sum(static row => row.giftValue)));

            bool IsSame(SObtain other) => other.giftType == reward.giftType && !IsSingle(other);
        }
        return rows;
    }

    /// <summary>Whether the value of a reward of this kind is an item's id.</summary>
    public static bool IsItem(EPresentType kind) => kind.IsGarment || kind is MOTION or BLUE_PRINT;

    /// <summary>Whether a reward gets a row of its own. A voucher for a certain part isn't merged with those for any part.</summary>
    private static bool IsSingle(SObtain reward)
    {
        var kind = reward.Kind;
        return IsItem(kind) || kind == PARTS_EXCHANGE_VOUCHER && reward.src != 0;
    }
}
