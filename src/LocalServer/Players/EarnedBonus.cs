using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>What a player's grade and collections add to the earnings of a play.</summary>
internal readonly record struct EarnedBonus(int Den, int Exp)
{
    public static EarnedBonus Of(Call call, int den, int exp)
    {
        var grade = call.Rules.Rows<SGradeUpgrade>("grade.tableGradeUpgrade").Find(row => row.index == call.Grade());
        return new EarnedBonus(
            (int)(den * (grade.incDen + call.Benefit(ECollectionBenefitType.AddDen)) / 100),
            (int)(exp * call.Benefit(ECollectionBenefitType.AddExp) / 100));
    }
}
