/*
 * Checks a level that has been read and throws at the first fault, with a line of the file for the
 * message. Run goes from the settings to each single cell, then to the goal and last to the
 * opening position. The checks look up neighbours by position through Next, and the faults of
 * cells are reported through Require. Nothing in the level is changed.
 */
namespace GameLib.AssetBuilder.Levels;

/// <summary>Finds the faults that make a level unplayable although it can be read.</summary>
internal sealed class LevelChecks(LevelSource level, LevelFile file)
{
    /// <summary>
    /// Cells by position. Two cells in the same place would make ToDictionary throw.
    /// </summary>
    private readonly Dictionary<(int X, int Y), LevelCell> cells = level.Cells.ToDictionary(static cell => (cell.X, cell.Y));

    public void Run()
    {
        if (level.Stage < 1) throw file.Error(1, "the level has no stage number");
        if (level.Limit < 1) throw file.Error(1, "the level ends before it begins");
        if (!(0 < level.Scores[0] && level.Scores[0] < level.Scores[1] && level.Scores[1] < level.Scores[2]))
            throw file.Error(file.Find("scores")?.Line ?? 1, "the scores must rise");
        foreach (var cell in level.Cells) CheckCell(cell);
        if (level.Players == 1 && !level.IsForScore) CheckGoal();
        CheckOpening();
    }

    private void CheckCell(LevelCell cell)
    {
        // Items that strike a whole row or column don't reach cells further out.
        Require(cell.X is >= -7 and <= 6 && cell.Y is >= -6 and <= 7, cell, "lies too far from the middle");
        // A cell without ground is allowed, for a spawn spot or a rail, as long as none of these
        // things lies on it.
        Require(cell.HasGround || cell is { Glass: 0, Chain: 0, IsUnlit: false, IsExit: false, WarpExit: null }, cell, "has no ground for what lies on it");
        Require(cell.WarpExit is not { HasGround: false }, cell, "warps to where no ground is");
        if (cell.Spawn is { } way) Require(Next(cell, way) is { HasGround: true }, cell, "has a spawn spot that feeds nothing");
        Require(cell.SpawnRule is not { } letter || level.SpotRules.ContainsKey(letter), cell, "follows spawn rules that aren't there");
        // A missing cell above fails too, since null doesn't match the pattern.
        Require(cell.Block != "Dripper" || Next(cell, '^') is { HasGround: true, Block: null, Chain: 0 }, cell, "needs an empty cell above the coffee machine");
        if (HoldsBlocks(cell)) CheckFlow(cell);
        // The count includes this cell's own rail, so 1 means that no other rail leads to the same
        // place. A rail that leads to a cell without one simply ends there.
        if (cell.Rail is { } rail && Next(cell, rail) is { Rail: not null } next)
            Require(level.Cells.Count(other => other.Rail is { } from && Next(other, from) == next) == 1, next, "has two rails that lead into it");
    }

    /// <summary>Refuses flows that form a ring, where blocks would never rest.</summary>
    private void CheckFlow(LevelCell start)
    {
        var at = start;
        for (var steps = 0; at != null && HoldsBlocks(at); steps++)
        {
            // A path without a ring meets each cell at most once, so more steps than cells prove a
            // ring. The start that is reported may lie before the ring and not in it.
            Require(steps <= cells.Count, start, "flows round in a ring");
            // A warp goes before the flow of its cell.
            at = at.WarpExit ?? Next(at, at.Flow);
        }
    }

    /// <summary>Whether blocks can lie on a cell: on its own ground, or on the tile that a rail carries there.</summary>
    private static bool HoldsBlocks(LevelCell cell) => cell.HasGround || cell.Rail != null;

    private void CheckGoal()
    {
        var line = file.Find("goal")?.Line ?? 1;
        var spots = level.Cells.Where(static cell => cell.Figure != null).Select(static cell => cell.Figure!.Value).ToList();
        // Figures cover two cells or six. The first number in Buried is for the small ones, the
        // second for the large ones.
        var small = spots.Count(static spot => spot.Width * spot.Height == 2);
        if (level.Buried[0] > small || level.Buried[1] > spots.Count - small) throw file.Error(line, "there are fewer spots than figures to bury");
        if (level.Opponent != null) return;
        // The most that the level can yield. Goals without a countable limit get int.MaxValue; 0
        // makes any count fail, as for coffee without an exit.
        var possible = level.Goal switch
        {
            "trophies" => level.Buried.Sum(),
            "boxes" => level.Cells.Count(static cell => cell.Block?.StartsWith("Box", StringComparison.Ordinal) == true),
            "lights" => level.Cells.Count(static cell => cell.IsUnlit),
            "coffee" when !level.Cells.Any(static cell => cell.IsExit) => 0,
            "colours" when level.GoalColours.Except(level.Colours).Any() => 0,
            _ => int.MaxValue,
        };
        if (level.GoalCount < 1 || level.GoalCount > possible) throw file.Error(line, $"{level.GoalCount} {level.Goal} can't be reached, at most {possible}");
    }

    /// <summary>Refuses colours that match from the start. They would stay until something touches them.</summary>
    private void CheckOpening()
    {
        foreach (var cell in level.Cells)
        {
            if (Colour(cell) is not { } colour) continue;
            var (right, up) = (Next(cell, '>'), Next(cell, '^'));
            // Looks for three in a row to the right, three upwards, or a square of four. Looking
            // right and up is enough, because each shape is found from its leftmost or lowest
            // cell: a row at X 0, 1 and 2 is found from 0.
            var isMatch = Is(right) && Is(Next(right!, '>')) || Is(up) && Is(Next(up!, '^')) || Is(right) && Is(up) && Is(Next(up!, '>'));
            Require(!isMatch, cell, "begins a match that is there from the start");

            bool Is(LevelCell? other) => other != null && Colour(other) == colour;
        }
    }

    /// <summary>
    /// The colour is the last letter of the block's name, if LevelSymbols says that it has one.
    /// </summary>
    private static char? Colour(LevelCell cell) =>
        cell.Block != null && LevelSymbols.HasColour(cell.Block) ? cell.Block[^1] : null;

    /// <summary>
    /// Gives null where no cell is. The way must be a key of LevelSymbols.Arrows, or the lookup
    /// throws.
    /// </summary>
    private LevelCell? Next(LevelCell cell, char way)
    {
        var arrow = LevelSymbols.Arrows[way];
        return cells.GetValueOrDefault((cell.X + arrow.X, cell.Y + arrow.Y));
    }

    /// <summary>
    /// The mistake continues a sentence, as in "cell (7, 0) lies too far from the middle".
    /// </summary>
    private void Require(bool isRight, LevelCell cell, string mistake)
    {
        if (!isRight) throw file.Error(cell.Line, $"cell {cell} {mistake}");
    }
}
