using GameLib.Wire;

namespace GameLib.Puzzle;

/// <summary>
/// The levels of power: the gauge from which each begins, how many blocks must be removed for an attack, and the weight of its special
/// attacks.
/// </summary>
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
