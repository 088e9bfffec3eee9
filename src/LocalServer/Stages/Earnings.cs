using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The earnings of a cleared play: a basic sum, and what dances, grade and collections add to it.</summary>
internal readonly record struct Earnings(int Den, int MotionDen, int GradeDen, int Exp, int BonusExp)
{
    /// <summary>Books the earnings of a play that was cleared with some stars, and returns them.</summary>
    public static Earnings Book(Call call, EndedPlay play, int stars, int difficulty, int leastExp = 0)
    {
        if (!play.IsPaid) return default;
        var economy = call.Rules.Economy;
        var den = economy.ClearDen + economy.ClearDenStar * stars + economy.ClearDenDifficulty * difficulty;
        var exp = Math.Max(leastExp, economy.ClearExp + economy.ClearExpStar * stars);

        var look = call.Avatar(call.Player);
        var dances = call.Rules.Rows<SAvatarMotion>("avatar_motion.tableAvatarMotion").Where(row => row.partsID == look.x || row.partsID == look.y || row.partsID == look.z);
        var bonus = EarnedBonus.Of(call, den, exp);
        var earnings = new Earnings(den, den * economy.MotionDen * dances.Sum(static row => row.dGrade) / 100, bonus.Den, exp, bonus.Exp);
        call.Give(EPresentType.DEN, earnings.Den + earnings.MotionDen + earnings.GradeDen);
        call.Give(EPresentType.EXP, earnings.Exp + earnings.BonusExp);
        return earnings;
    }
}
