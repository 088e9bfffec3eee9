namespace GameLib.Puzzle;

/// <summary>The names of the cell properties that the game reads.</summary>
public static class LevelProperty
{
    public const string Tile = "TILE";
    public const string FlowDir = "FLOW_DIR";
    public const string RailIn = "RAIL_IN";
    public const string RailNextPos = "RAIL_NEXT_POS";
    public const string WarpIn = "WARP_IN";
    public const string WarpNextPos = "WARP_NEXT_POS";
    public const string CollectionExit = "COLLECTION_EXIT";
    /// <summary>The cell's block holds a dance card from the beginning.</summary>
    public const string DanceSoul = "DANCE_SOUL";

    public const string FigureIdx = "FIGURE_IDX";
    public const string FigureX = "FIGURE_X";
    public const string FigureY = "FIGURE_Y";
    public const string FigureFlip = "FIGURE_FLIP";
    public const string SpawnLimitMin = "SPAWN_LIMIT_MIN";
    public const string SpawnLimitMax = "SPAWN_LIMIT_MAX";
    public const string SpawnSequence = "SPAWN_SEQUENCE";

    /// <summary>Gift box: how many gifts it makes. Button pot: the level of its buttons.</summary>
    public const string Int1 = "L30_INT_1";

    /// <summary>Gift box: its life in turns. Button pot: how many buttons it makes.</summary>
    public const string Int2 = "L30_INT_2";

    /// <summary>Gift box: the code of its gifts.</summary>
    public const string Text1 = "L30_STR_1";
}
