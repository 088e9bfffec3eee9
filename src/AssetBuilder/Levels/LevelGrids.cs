/*
 * Reads the grids of one level file into a list of cells with centred coordinates, X to the right
 * and Y upwards. Read fixes the order: it finds the board, Centre works out the offsets, and then
 * Each walks over every grid and hands its signs to a small action that fills in the cell. The
 * cells gather in one shared dictionary, so an instance serves for a single file. Later grids rely
 * on earlier ones, and a wrong sign ends the reading with an error.
 */
namespace GameLib.AssetBuilder.Levels;

/// <summary>Lays the grids of a level over each other. The grid "board" comes first; the others add to its cells.</summary>
internal sealed class LevelGrids(LevelFile file)
{
    private readonly Dictionary<(int X, int Y), LevelCell> cells = [];
    private LevelFile.Grid board;
    /// <summary>
    /// Column and row of the board, counted from the lower left, that become X 0 and Y 0. Each
    /// needs them, so Centre runs before it.
    /// </summary>
    private int left, bottom;

    public IReadOnlyList<LevelCell> Read()
    {
        board = file.FindGrid("board") ?? throw file.Error(1, "the grid board is missing");
        Centre();
        Each(board, DrawBoard, create: true);
        Overlay("flow", (cell, sign) => cell.Flow = Arrow(cell.Line, sign));
        // Rails may run where the board has no ground, so they can create cells. The overlays that
        // can't must stay on cells that exist by then.
        Overlay("rails", (cell, sign) => cell.Rail = Arrow(cell.Line, sign), create: true);
        Overlay("glass", (cell, sign) => cell.Glass = Strength(cell.Line, sign, 4));
        Overlay("chains", (cell, sign) => cell.Chain = Strength(cell.Line, sign, 3));
        // Here the sign itself doesn't matter; any but the two that Each skips will do.
        Overlay("unlit", (cell, _) => cell.IsUnlit = true);
        Overlay("cards", (cell, _) => cell.HasCard = true);
        Overlay("exits", (cell, _) => cell.IsExit = true);
        ReadWarps();
        // Must follow the glass, because each figure is checked for being covered by it.
        ReadFigures();
        return [.. cells.Values.OrderBy(static cell => cell.Y).ThenBy(static cell => cell.X)];
    }

    /// <summary>Puts the middle of the ground on the middle of the screen.</summary>
    private void Centre()
    {
        // Rows are read from the top down, so Y is turned round to count from the bottom.
        var ground = board.Rows.SelectMany((row, y) => row.Values.Select((sign, x) => (Sign: sign, X: x, Y: board.Rows.Count - 1 - y)))
            .Where(static cell => IsGround(cell.Sign)).ToList();
        if (ground.Count == 0) throw file.Error(board.Line, "the board has no ground");
        // Ground in columns 2 to 8 gives 5, so X runs from -3 to 3. With an even width the extra
        // column falls on the left: columns 0 to 7 give 4, and X runs from -4 to 3.
        left = (ground.Min(static cell => cell.X) + ground.Max(static cell => cell.X) + 1) / 2;
        bottom = (ground.Min(static cell => cell.Y) + ground.Max(static cell => cell.Y) + 1) / 2;
    }

    /// <summary>
    /// A block's sign stands for the ground under it as well.
    /// </summary>
    private static bool IsGround(string sign) => sign == LevelSymbols.Ground || LevelSymbols.Blocks.ContainsKey(sign);

    private void Overlay(string name, Action<LevelCell, string> add, bool create = false)
    {
        // A missing grid is no fault. Asking for it also marks its name as known, which
        // LevelFile.RefuseUnknown relies on.
        if (file.FindGrid(name) is { } grid) Each(grid, add, create);
    }

    private void Each(LevelFile.Grid grid, Action<LevelCell, string> add, bool create)
    {
        // A grid may leave out the rows above the ground, where only spawn spots lie.
        if (grid.Rows.Count > board.Rows.Count) throw file.Error(grid.Line, $"{grid.Rows.Count} rows over a board of {board.Rows.Count}");
        for (var row = 0; row < grid.Rows.Count; row++)
        {
            for (var column = 0; column < grid.Rows[row].Values.Length; column++)
            {
                var sign = grid.Rows[row].Values[column];
                // On the board the ground sign makes a cell; in the other grids it only fills a
                // place.
                if (sign == LevelSymbols.Nothing || sign == LevelSymbols.Ground && grid != board) continue;
                // Grids are aligned at their last rows. With a bottom of 2, the first row of a
                // grid of 4 gets Y 4 - 1 - 0 - 2 = 1, the same as the second row of a board of 5.
                var at = (column - left, grid.Rows.Count - 1 - row - bottom);
                var line = grid.Rows[row].Line;
                if (!cells.TryGetValue(at, out var cell))
                {
                    if (!create) throw file.Error(line, $"\"{sign}\" lies beside the board, in column {column + 1}");
                    cells[at] = cell = new LevelCell(at.Item1, at.Item2, line);
                }
                add(cell, sign);
            }
        }
    }

    private void DrawBoard(LevelCell cell, string sign)
    {
        if (LevelSymbols.Blocks.TryGetValue(sign, out var block))
        {
            cell.Block = block;
        }
        else if (sign != LevelSymbols.Ground)
        {
            // What is neither block nor ground must be a spawn spot: an arrow, perhaps with a
            // small letter for its rules. "va" feeds along v by rule a.
            cell.Spawn = Arrow(cell.Line, sign[..1]);
            if (sign.Length == 2 && char.IsAsciiLetterLower(sign[1])) cell.SpawnRule = sign[1];
            else if (sign.Length > 1) throw file.Error(cell.Line, $"unknown sign \"{sign}\"");
            // Leaves before the ground is set, since a spawn spot has none.
            return;
        }
        cell.HasGround = true;
    }

    private void ReadWarps()
    {
        if (file.FindGrid("warps") is not { } grid) return;
        var (entrances, exits) = (new Dictionary<string, LevelCell>(), new Dictionary<string, LevelCell>());
        Each(grid, (cell, sign) =>
        {
            // A capital is an entrance and its small letter the exit, so both are stored under the
            // small letter to find each other.
            if (!(char.IsAsciiLetterUpper(sign[0]) ? entrances : exits).TryAdd(sign.ToLowerInvariant(), cell))
                throw file.Error(cell.Line, $"a second warp {sign}");
        }, create: false);
        foreach (var (letter, entrance) in entrances)
            entrance.WarpExit = exits.Remove(letter, out var exit) ? exit : throw file.Error(grid.Line, $"warp {letter} has no exit");
        if (exits.Count > 0) throw file.Error(grid.Line, $"warp {exits.First().Key} has no entrance");
    }

    /// <summary>Each letter covers the cells of one spot where a figure can be buried; a capital turns the figure by half a turn.</summary>
    private void ReadFigures()
    {
        if (file.FindGrid("figures") is not { } grid) return;
        // Signs are kept apart by case, so A and a are two spots. The sorting makes the order of
        // errors the same each time.
        var spots = new SortedDictionary<string, List<LevelCell>>(StringComparer.Ordinal);
        Each(grid, (cell, sign) =>
        {
            if (!spots.TryGetValue(sign, out var covered)) spots[sign] = covered = [];
            covered.Add(cell);
        }, create: false);
        foreach (var (sign, covered) in spots)
        {
            var (x, y) = (covered.Min(static cell => cell.X), covered.Min(static cell => cell.Y));
            var (width, height) = (covered.Max(static cell => cell.X) - x + 1, covered.Max(static cell => cell.Y) - y + 1);
            // The cells must fill the rectangle around them. Three cells in an L span 2 x 2, which
            // is no allowed size, and five cells within 2 x 3 fail the count.
            if ((width, height) is not ((1, 2) or (2, 1) or (2, 3) or (3, 2)) || covered.Count != width * height)
                throw file.Error(grid.Line, $"figure {sign} must cover 1 x 2 or 2 x 3 cells, upright or lying");
            if (covered.Find(static cell => cell.Glass == 0) is { } bare)
                throw file.Error(grid.Line, $"figure {sign} lies open at {bare}; every cell needs glass");
            // The figure is noted only on the lower left cell of its spot, which exists because
            // the rectangle is full.
            cells[(x, y)].Figure = (1, width, height, char.IsAsciiLetterUpper(sign[0]));
        }
    }

    private char Arrow(int line, string sign) =>
        sign.Length == 1 && LevelSymbols.Arrows.ContainsKey(sign[0]) ? sign[0] : throw file.Error(line, $"unknown sign \"{sign}\"");

    /// <summary>
    /// Both ends are allowed; 0 is refused, since a cell without glass or chains is simply left out
    /// of the grid.
    /// </summary>
    private int Strength(int line, string sign, int most) =>
        int.TryParse(sign, out var strength) && strength >= 1 && strength <= most
            ? strength
            : throw file.Error(line, $"\"{sign}\" is no strength from 1 to {most}");
}
