/*
 * Turns a LevelSource into one JSON string. Level-wide fields go straight into the root object,
 * while what belongs to single cells is gathered in one pass into three Properties stores, for
 * numbers, texts and places. The Add helpers put in only what a cell has, so an absent property
 * has no entry. After the pass, each store hands its two parallel arrays to the root under names
 * built from its kind.
 */
using System.Text.Json.Nodes;

namespace GameLib.AssetBuilder.Levels;

/// <summary>Writes a level as the description that the game reads.</summary>
internal static class LevelJson
{
    /// <summary>
    /// No cell adds anything of these kinds, yet their keys and values are still written, as empty
    /// arrays.
    /// </summary>
    private static readonly string[] unusedKinds = ["Float", "Double", "Object", "Color"];

    public static string Write(LevelSource level)
    {
        // Several players override the rest: gameMode is 99 even on a timed level, and missionType
        // is -1. With one player, "beat 7" gives missionType 1 and missionValue 7, and the goal
        // fields keep their defaults because ReadGoal returns early.
        var json = new JsonObject
        {
            ["gameMode"] = level.Players > 1 ? 99 : level.IsTimed ? 1 : 0,
            ["moves"] = level.Limit,
            ["missionType"] = level.Players > 1 || level.IsForScore ? -1 : level.Opponent == null ? 0 : 1,
            ["missionValue"] = level.Opponent ?? level.GoalCount,
            ["missionBlockRmvGrp"] = level.GoalGroup,
            ["missionData1"] = level.Buried[0],
            ["missionData2"] = level.Buried[1],
            ["missionMatchTypes"] = Numbers(level.GoalColours),
            ["basicSpawnTypes"] = Numbers(level.Colours),
            ["spawnMinLimits"] = level.SpawnRules.Minimum,
            ["spawnMaxLimits"] = level.SpawnRules.Maximum,
            ["spawnSequence"] = level.SpawnRules.Sequence,
        };
        var (numbers, texts, places) = (new Properties(), new Properties(), new Properties());
        foreach (var cell in level.Cells)
        {
            // Added even when Pieces returns an empty text, so each cell has at least this entry.
            texts.Add(cell, "TILE", Pieces(cell));
            // Flow is looked up only on ground or a rail, and must be one of the four arrows
            // there, or the lookup throws. '>' is written as 2.
            if (cell.HasGround || cell.Rail != null) numbers.Add(cell, "FLOW_DIR", LevelSymbols.Arrows[cell.Flow].Code);
            if (cell.IsExit) numbers.Add(cell, "COLLECTION_EXIT", 1);
            if (cell.HasCard) numbers.Add(cell, "DANCE_SOUL", 1);
            AddWarp(cell, numbers, places);
            AddFigure(cell, numbers);
            AddContents(level, cell, numbers, texts);
            AddSpawnRules(level, cell, texts);
        }
        numbers.WriteTo(json, "Int");
        texts.WriteTo(json, "String");
        foreach (var kind in unusedKinds) new Properties().WriteTo(json, kind);
        places.WriteTo(json, "Vector3");
        return json.ToJsonString();
    }

    private static string Pieces(LevelCell cell)
    {
        // Pieces are joined from the lowest layer up. Ground under a rail '>' with a chain of 2
        // and no block gives
        // "Tile_B5_Rail_R;Tile_L0_GroundFloating;Block_L20_Norm;Block_L40_Chain2".
        var pieces = new List<string>();
        if (cell.Rail is { } rail) pieces.Add($"Tile_B5_Rail_{LevelSymbols.Arrows[rail].Ending}");
        if (cell.HasGround) pieces.Add(cell.Rail == null ? "Tile_L0_Ground" : "Tile_L0_GroundFloating");
        if (cell.Spawn is { } spawn) pieces.Add($"Tile_L0_SpawnSpot_{LevelSymbols.Arrows[spawn].Ending}");
        if (cell.Glass > 0) pieces.Add($"Block_L10_Glass{cell.Glass}");
        // A chain binds a block: if the level names none, one of any colour.
        if (cell.Block != null || cell.Chain > 0) pieces.Add($"Block_L20_{cell.Block ?? "Norm"}");
        if (cell.Chain > 0) pieces.Add($"Block_L40_Chain{cell.Chain}");
        if (cell.IsUnlit) pieces.Add("Block_L50_UnlitStage");
        return string.Join(';', pieces);
    }

    private static void AddWarp(LevelCell cell, Properties numbers, Properties places)
    {
        if (cell.WarpExit is not { } exit) return;
        numbers.Add(cell, "WARP_IN", 1);
        places.Add(cell, "WARP_NEXT_POS", new JsonObject { ["x"] = exit.X, ["y"] = exit.Y, ["z"] = 0 });
    }

    private static void AddFigure(LevelCell cell, Properties numbers)
    {
        if (cell.Figure is not { } figure) return;
        numbers.Add(cell, "FIGURE_IDX", figure.Picture);
        numbers.Add(cell, "FIGURE_X", figure.Width);
        numbers.Add(cell, "FIGURE_Y", figure.Height);
        numbers.Add(cell, "FIGURE_FLIP", figure.IsFlipped ? 1 : 0);
    }

    private static void AddContents(LevelSource level, LevelCell cell, Properties numbers, Properties texts)
    {
        var isGift = cell.Block == "Giftbox";
        // Pots are matched by prefix because their product names end in a digit, as in ButtonPot2.
        // A null block also returns here.
        if (!isGift && cell.Block?.StartsWith("ButtonPot", StringComparison.Ordinal) != true) return;
        // Gifts and pots share these two names, so their meaning depends on the block: count and
        // life for a gift (3 and 5 by default), button level and number thrown for a pot (1 and
        // 3).
        numbers.Add(cell, "L30_INT_1", isGift ? level.Gift.Count : level.Pot[0]);
        numbers.Add(cell, "L30_INT_2", isGift ? level.Gift.Life : level.Pot[1]);
        if (isGift) texts.Add(cell, "L30_STR_1", level.Gift.Code);
    }

    private static void AddSpawnRules(LevelSource level, LevelCell cell, Properties texts)
    {
        // A letter without rules of its own adds nothing. Otherwise all three texts are written,
        // even if the level set just one.
        if (cell.SpawnRule is not { } letter || !level.SpotRules.TryGetValue(letter, out var rules)) return;
        texts.Add(cell, "SPAWN_LIMIT_MIN", rules.Minimum);
        texts.Add(cell, "SPAWN_LIMIT_MAX", rules.Maximum);
        texts.Add(cell, "SPAWN_SEQUENCE", rules.Sequence);
    }

    private static JsonArray Numbers(IEnumerable<int> numbers) => [.. numbers.Select(static number => (JsonNode)number)];

    /// <summary>The cell properties of one kind: a list of keys beside a list of values.</summary>
    private sealed class Properties
    {
        /// <summary>
        /// The value at an index belongs to the key at the same index, so both lists must grow
        /// together.
        /// </summary>
        private readonly JsonArray keys = [];
        private readonly JsonArray values = [];

        public void Add(LevelCell cell, string name, JsonNode value)
        {
            // The cast selects the plain Add for nodes instead of the generic overload.
            keys.Add((JsonNode)new JsonObject
            {
                ["position"] = new JsonObject { ["x"] = cell.X, ["y"] = cell.Y, ["z"] = 0 },
                ["name"] = name,
            });
            values.Add(value);
        }

        public void WriteTo(JsonObject json, string kind)
        {
            // The arrays themselves are attached, not copies. A JSON node can have only one
            // parent, so writing the same store twice would throw.
            json[$"m_Position{kind}Keys"] = keys;
            json[$"m_Position{kind}Values"] = values;
        }
    }
}
