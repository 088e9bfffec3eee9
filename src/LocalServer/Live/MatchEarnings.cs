using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The earnings of a duel or a battle, and the shares that grade and collections add.</summary>
internal readonly record struct MatchEarnings(ushort Den, ushort BonusDen, ushort Exp, ushort BonusExp, short Points)
{
    /// <summary>Books the earnings for the asking player, and spends the fee.</summary>
    public static MatchEarnings Book(Call call, long match, int den, int exp, int points)
    {
        var bonus = EarnedBonus.Of(call, den, exp);
        Stakes.Spend(call, match);
        call.Give(EPresentType.DEN, den + bonus.Den);
        call.Give(EPresentType.EXP, exp + bonus.Exp);
        call.Score("bsp", points);
        return new MatchEarnings((ushort)den, (ushort)bonus.Den, (ushort)exp, (ushort)bonus.Exp, (short)points);
    }
}
