/*
 * Turns a folder of level files into two JSON texts for the game's data. Read loads and checks the
 * levels and sorts them by stage; Descriptions writes what each contains, and Stages joins them
 * with the chapter table. Both work on the same list, and ListStages depends on its order. A fault
 * in a level or a chapter stops the work with a SourceException.
 */
using System.Text.Json.Nodes;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Tables;

namespace GameLib.AssetBuilder.Levels;

/// <summary>The levels that ship: their descriptions, and the table of stages and chapters that lists them.</summary>
public static class LevelFiles
{
    private const string Bundle = "game_data";
    private const int StarsOfAStage = 3;

    public static IEnumerable<TextSource> All(string folder)
    {
        // Lazy, so that the files are read only when a text is first asked for, and just once for
        // both texts.
        var levels = new Lazy<List<LevelSource>>(() => Read(folder));
        return
        [
            new(Bundle, "puzzlestagedata", () => Descriptions(levels.Value)),
            new(Bundle, "puzzle", () => Stages(Path.Combine(folder, "chapters.csv"), levels.Value)),
        ];
    }

    /// <summary>The description of a single level, for a board that is made to try one thing. Such a level needn't be playable, so it isn't checked.</summary>
    public static string Describe(string text) => LevelJson.Write(new LevelSource("level", text));

    /// <summary>The number of the stage for which a level is meant; 0 if it gives none.</summary>
    public static int StageOf(string text) => new LevelSource("level", text).Stage;

    private static string Descriptions(List<LevelSource> levels)
    {
        var descriptions = new JsonArray();
        // LevelJson.Write returns text, so the description lies in the outer JSON as a string and
        // not as nested objects.
        foreach (var level in levels)
            descriptions.Add((JsonNode)new JsonObject { ["stageName"] = $"slevel{level.Stage}", ["stageData"] = LevelJson.Write(level) });
        return new JsonObject { ["puzzleStageData"] = descriptions }.ToJsonString();
    }

    private static string Stages(string chapterFile, List<LevelSource> levels)
    {
        var chapters = new TableList(chapterFile).ToJson();
        foreach (var chapter in chapters)
        {
            // Must come first: the checks below read the columns stage and maxStage, which it
            // fills in.
            ListStages(chapter!.AsObject(), levels);
            // A stage needs both coordinates, so the shorter list decides: 5 values for X and 4
            // for Y make 4 places.
            int stages = Count("stage"), places = Math.Min(Count("stagePosX"), Count("stagePosY"));
            if (stages > places) throw new SourceException(chapterFile, 1, $"chapter {chapter["chapter"]} has {stages} stages, but places for {places} only");
            // The last stage of a chapter must have an opponent. If no level has that number, the
            // pattern doesn't match and nothing is refused.
            if (levels.Find(level => level.Stage == (int)chapter["maxStage"]!) is { Opponent: null } last)
                throw new SourceException(chapterFile, 1, $"chapter {last.Chapter} ends with stage {last.Stage}, which has nobody to beat");

            int Count(string column) => ((string)chapter[column]!).Split(',').Length;
        }
        return new JsonObject
        {
            ["tablePuzzleChapter"] = chapters,
            ["tablePuzzleLevelInfo"] = new JsonArray([.. levels.Select(Row)]),
        }.ToJsonString();
    }

    private static void ListStages(JsonObject chapter, List<LevelSource> levels)
    {
        // Keeps the order of the levels, so they must be sorted by stage for the first and last to
        // be the lowest and highest. Stages 4, 5 and 6 give "4,5,6", 9 stars, 4 and 6; a chapter
        // without levels gets an empty text and zeros.
        int[] stages = [.. levels.Where(level => level.Chapter == (int)chapter["chapter"]!).Select(static level => level.Stage)];
        chapter["stage"] = string.Join(',', stages);
        chapter["star"] = StarsOfAStage * stages.Length;
        chapter["minStage"] = stages.FirstOrDefault();
        chapter["maxStage"] = stages.LastOrDefault();
    }

    private static JsonObject Row(LevelSource level) => new()
    {
        ["stage"] = level.Stage,
        ["score_1"] = level.Scores[0],
        ["score_2"] = level.Scores[1],
        ["score_3"] = level.Scores[2],
        ["scenarioEvent"] = level.Story,
        ["chapter"] = level.Chapter,
        ["worldType"] = level.World,
        ["difficulty"] = level.Difficulty,
        ["skillType"] = level.Skill,
    };

    private static List<LevelSource> Read(string folder)
    {
        var names = new Dictionary<int, string>();
        var levels = new List<LevelSource>();
        // A fixed order of files, so that of two with the same stage it is always the same one
        // that gets the error.
        foreach (var file in Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var level = new LevelSource(file, File.ReadAllText(file)).Checked();
            if (!names.TryAdd(level.Stage, file)) throw new SourceException(file, 1, $"stage {level.Stage} is {Path.GetFileName(names[level.Stage])} already");
            levels.Add(level);
        }
        // File names needn't follow the stage numbers, so the list is sorted again.
        return [.. levels.OrderBy(static level => level.Stage)];
    }
}
