using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The earnings of a ranked duel, and the shares that grade and collections add.</summary>
internal readonly record struct DuelEarnings(ushort Den, ushort BonusDen, ushort Exp, ushort BonusExp, short Points)
{
    /// <summary>Books the asking player's result. The fee is spent with it, and without one only points are at stake.</summary>
    public static DuelEarnings Book(Call call, long match, bool hasWon, bool hasPaid, bool isPlayed)
    {
        var economy = call.Rules.Economy;
        var share = !hasPaid ? 0 : hasWon ? 2 : 1;
        var (den, exp) = (economy.DuelDen * share / 2, economy.DuelExp * share / 2);
        var grade = call.Rules.Rows<SGradeUpgrade>("grade.tableGradeUpgrade").Find(row => row.index == call.Grade());
        var bonusDen = (int)(den * (grade.incDen + call.Benefit(ECollectionBenefitType.AddDen)) / 100);
        var bonusExp = (int)(exp * call.Benefit(ECollectionBenefitType.AddExp) / 100);
        var points = hasWon ? economy.DuelPoints : -Math.Min(economy.DuelPoints / 2, Ranking.Mine(call, "bsps").pt);

        Stakes.Spend(call, match);
        call.Give(EPresentType.DEN, den + bonusDen);
        call.Give(EPresentType.EXP, exp + bonusExp);
        call.Score("bsp", points);
        if (isPlayed) call.Count(EMissionType.PlayPvP, 1);
        var record = call.Note<SDualRecord>("duel");
        call.SetNote("duel", hasWon ? record with { win = record.win + 1 } : record with { lose = record.lose + 1 });
        return new DuelEarnings((ushort)den, (ushort)bonusDen, (ushort)exp, (ushort)bonusExp, (short)points);
    }
}
