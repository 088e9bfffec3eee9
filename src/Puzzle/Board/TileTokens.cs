namespace GameLib.Puzzle;

/// <summary>Reads a cell's list of pieces: tokens such as "Tile_L0_Ground" or "Tile_L0_SpawnSpot_D".</summary>
internal static class TileTokens
{
    public const string Ground = "Ground";
    public const string Floating = "Floating";
    public const string Rail = "Rail";
    public const string SpawnSpot = "SpawnSpot";
    public const string Disabled = "Disabled";

    // In the order in which endings are tested.
    private static readonly (string Ending, Cell Direction)[] endings =
        [("_D", Cell.Down), ("_U", Cell.Up), ("_R", Cell.Right), ("_L", Cell.Left)];

    public static string[] Of(MyPuzzleLevel level, Cell cell) =>
        level.GetPositionProperty(cell, LevelProperty.Tile, "").Split(';', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The cell's first token that contains a word.</summary>
    public static string? Find(MyPuzzleLevel level, Cell cell, string word) =>
        Array.Find(Of(level, cell), token => token.Contains(word, StringComparison.Ordinal));

    /// <summary>The direction that a token ends with.</summary>
    public static Cell Direction(string token)
    {
        foreach (var (ending, direction) in endings)
        {
            if (token.EndsWith(ending, StringComparison.Ordinal))
                return direction;
        }
        return Cell.Zero;
    }
}
