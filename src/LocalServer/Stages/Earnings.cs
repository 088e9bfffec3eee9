using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The earnings of a cleared play: a basic sum, and what dances, grade and collections add to it.</summary>
internal readonly record struct Earnings(int Den, int MotionDen, int GradeDen, int Exp, int BonusExp)
{
    /// <summary>Books and tells what a clear with so many stars earns.</summary>
    public static Earnings Book(Call call, int stars, int difficulty, int leastExp = 0)
    {
        var economy = call.Rules.Economy;
        var den = economy.ClearDen + economy.ClearDenStar * stars + economy.ClearDenDifficulty * difficulty;
        var exp = Math.Max(leastExp, economy.ClearExp + economy.ClearExpStar * stars);

        var look = call.Avatar(call.Player);
        var dances = call.Rules.Rows<SAvatarMotion>("avatar_motion.tableAvatarMotion").Where(row => row.partsID == look.x || row.partsID == look.y || row.partsID == look.z);
        var grade = call.Rules.Rows<SGradeUpgrade>("grade.tableGradeUpgrade").Find(row => row.index == look.grade);
        var earnings = new Earnings(
            den,
            den * economy.MotionDen * dances.Sum(static row => row.dGrade) / 100,
            (int)(den * (grade.incDen + call.Benefit(ECollectionBenefitType.AddDen)) / 100),
            exp,
            (int)(exp * call.Benefit(ECollectionBenefitType.AddExp) / 100));
        call.Give(EPresentType.DEN, earnings.Den + earnings.MotionDen + earnings.GradeDen);
        call.Give(EPresentType.EXP, earnings.Exp + earnings.BonusExp);
        return earnings;
    }
}
