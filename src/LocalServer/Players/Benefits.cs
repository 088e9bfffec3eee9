using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The benefits of completed collections.</summary>
internal static class Benefits
{
    public const string Claim = "collection";

    public static float Benefit(this Call call, ECollectionBenefitType kind) => call.Buffs().Find(buff => buff.buffT == (int)kind).buffA;

    /// <summary>The share that grade, collections and the master's token add to the asking player's points.</summary>
    public static float ScoreBonus(this Call call)
    {
        const float token = 0.1f;
        var grade = call.Rules.Rows<SGradeUpgrade>("grade.tableGradeUpgrade").Find(row => row.index == call.Grade());
        return (grade.incScore + call.Benefit(ECollectionBenefitType.AddScore)) / 100 + (call.Avatar(call.Player).m != 0 ? token : 0);
    }

    /// <summary>
    /// The sums of all collection benefits that the asking player has earned. Every kind is listed, even with 0, as games can only add
    /// later benefits to kinds that they have in the list.
    /// </summary>
    public static List<SCollectionBuff> Buffs(this Call call)
    {
        var done = call.Store.Rows($"SELECT id FROM claim WHERE sn = {call.Player} AND kind = {Claim}", static row => row.GetInt32(0));
        var rows = call.Rules.Rows<SCollectionInfo>("collection.tableCollection").FindAll(row => done.Contains(row.id));
        return
        [
            .. Enum.GetValues<ECollectionBenefitType>()
                .Select(kind => new SCollectionBuff((int)kind, rows.Where(row => row.buffType == (int)kind).Sum(static row => row.buffValue))),
        ];
    }
}
