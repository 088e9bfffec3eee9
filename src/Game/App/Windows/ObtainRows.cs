using static GameLib.EPresentType;

namespace GameLib;

/// <summary>Puts the rewards of an answer together: one row a kind, but each item has a row to itself.</summary>
public static class ObtainRows
{
    public static List<SObtain> Merge(IEnumerable<SObtain> obtains)
    {
        var rows = new List<SObtain>();
        foreach (var reward in obtains)
        {
            if (reward.giftType == 0 || reward.giftValue <= 0) continue;
            var kind = EnumHelper.ConvertNetPresentValueToGameEnum(reward.giftType);
            // A voucher for a certain part is not one for any.
            var isItem = kind is PARTS or MOTION or BLUE_PRINT or PARTS_7DAY or PARTS_30DAY || kind == PARTS_EXCHANGE_VOUCHER && reward.src != 0;
            var at = isItem ? -1 : rows.FindIndex(row => row.giftType == reward.giftType && (kind != PARTS_EXCHANGE_VOUCHER || row.src == 0));
            if (at < 0) rows.Add(reward);
            else rows[at] = rows[at] with { giftValue = rows[at].giftValue + reward.giftValue };
        }
        return rows;
    }
}
