using GameLib.Wire;

namespace GameLib.Puzzle;

/// <summary>The levels of power: from which gauge each begins, and what its blows take and bring.</summary>
public sealed class PowerLadder(IReadOnlyList<SBattleRoyalPowerLv> rows)
{
    /// <summary>The highest level that a gauge has reached; an empty row below the first.</summary>
    public SBattleRoyalPowerLv At(int gauge) => rows.Where(row => row.gauge <= gauge).OrderBy(static row => row.level).LastOrDefault();

    /// <summary>An empty row for a level that there is not.</summary>
    public SBattleRoyalPowerLv this[int level]
    {
        get
        {
            foreach (var row in rows)
            {
                if (row.level == level)
                    return row;
            }
            return default;
        }
    }
}
