using System.Globalization;
using GameLib.Wire;

namespace GameLib.Puzzle;

/// <summary>Reads which cells a board loses at which second.</summary>
public static class RedZone
{
    /// <summary>The plan of a battle's stage.</summary>
    public static Dictionary<int, Cell[]> Of(IEnumerable<SBattleRoyalLock> rows, int stage) =>
        rows.Where(row => row.stage == stage).DistinctBy(static row => row.lockTime).ToDictionary(static row => row.lockTime, static row => Cells(row.lockPos));

    /// <summary>Cells written as x,y/x,y.</summary>
    public static Cell[] Cells(string text) => [.. text.Split('/', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static cell =>
    {
        var place = cell.Split(',');
        return new Cell(int.Parse(place[0], CultureInfo.InvariantCulture), int.Parse(place[1], CultureInfo.InvariantCulture));
    })];
}
