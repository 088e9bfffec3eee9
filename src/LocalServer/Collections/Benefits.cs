using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The benefits of completed collections.</summary>
internal static class Benefits
{
    public const string Claim = "collection";

    public static float Benefit(this Call call, ECollectionBenefitType kind) => call.Buffs().Find(buff => buff.buffT == (int)kind).buffA;

    /// <summary>The sums of all collections that the asking player was rewarded for.</summary>
    public static List<SCollectionBuff> Buffs(this Call call)
    {
        var done = call.Store.Rows($"SELECT id FROM claim WHERE sn = {call.Player} AND kind = {Claim}", static row => row.GetInt32(0));
        if (done.Count == 0) return [];
        return [.. call.Rules.Rows<SCollectionInfo>("collection.tableCollection").Where(row => done.Contains(row.id))
            .GroupBy(static row => row.buffType).Select(static rows => new SCollectionBuff(rows.Key, rows.Sum(static row => row.buffValue)))];
    }
}
