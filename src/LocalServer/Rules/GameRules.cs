using System.Buffers;
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;
using GameLib.Engine;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The game's own tables, out of the bundle that the clients read, and those that only servers need.</summary>
internal sealed class GameRules(string bundles)
{
    /// <summary>What the best play of an untried level is taken to be, as a multiple of the score for three stars.</summary>
    private const int UnknownBest = 3;

    /// <summary>A missing number is an error, not a silent 0.</summary>
    private static readonly JsonSerializerOptions economyOptions = new(JsonSerializerDefaults.Web) { RespectRequiredConstructorParameters = true };

    private readonly Lazy<GameTables> tables = new(() => GameTables.Open(Path.Combine(bundles, "game_data")));
    private readonly ConcurrentDictionary<string, object> read = [];

    /// <exception cref="InvalidDataException">The tables are made for a newer game.</exception>
    public void RefuseNewer()
    {
        if (tables.Value.Format > Bundle.Format) throw new InvalidDataException($"The contents in {bundles} are made for a newer version of the game.");
    }

    public Economy Economy => Read("economy", static tables => tables.Value<JsonElement>("server.economy").Deserialize<Economy>(economyOptions)!);

    /// <summary>The letters that nicknames are made of.</summary>
    public SearchValues<char> NicknameLetters => Read("letters", static tables => SearchValues.Create(tables.Value<string>("gamedata.characters_common_use")));

    public Dictionary<int, SPuzzleStageInfo> Stages => Read("stages", static tables =>
        tables.Rows<SPuzzleStageInfo>("puzzle.tablePuzzleLevelInfo").Where(static row => row.stage < MyPuzzleLevel.FirstLicenseLevel).ToDictionary(static row => row.stage));

    public int ScoreForThreeStars(int level) =>
        Read("scores", static tables => tables.Rows<SPuzzleStageInfo>("puzzle.tablePuzzleLevelInfo").ToDictionary(static row => row.stage, static row => row.score_3)) is var scores
        && scores.TryGetValue(level, out var score) && score > 0 ? score : scores.Values.Max();

    /// <summary>The best known play of a level.</summary>
    public BestPlayRow BestPlay(int level) =>
        Read("best plays", static tables => tables.Rows<BestPlayRow>("server.tableBestPlay").ToDictionary(static row => row.stage))
            .GetValueOrDefault(level, new BestPlayRow { stage = level, score = UnknownBest * ScoreForThreeStars(level) });

    /// <summary>The best known play of a duel on one of its boards, from the beginning on.</summary>
    public BestDuelRow[] BestDuel(int stage) =>
        Read("best duels", static tables => tables.Rows<BestDuelRow>("server.tableBestDuel").GroupBy(static row => row.stage)
            .ToDictionary(static rows => rows.Key, static rows => rows.ToArray()))[stage];

    public Dictionary<int, SAvatarParts> Parts =>
        Read("parts", static tables => tables.Rows<SAvatarParts>("avatar.tableAvatar").ToDictionary(static row => row.partsID));

    private Dictionary<string, LevelKind> Levels => Read("levels", static tables => tables.Rows<FPuzzleData>("puzzlestagedata.puzzleStageData")
        .ToDictionary(static row => row.stageName, static row => JsonSerializer.Deserialize<LevelKind>(row.stageData, WireJson.Options)));

    public bool HasLevel(int stage) => Levels.ContainsKey(NameOf(stage));

    public bool IsTimed(int stage) => Levels.GetValueOrDefault(NameOf(stage)).gameMode == 1;

    /// <summary>How long a level against the clock lasts, in seconds; 0 for all others.</summary>
    public int SecondsOf(int stage) => IsTimed(stage) ? Levels[NameOf(stage)].moves : 0;

    public bool IsBattle(int stage) => Levels.GetValueOrDefault(NameOf(stage)).missionType == 1;

    /// <summary>Whether a stage asks for bombs that a rule of the master challenge forbids.</summary>
    public bool IsForbidden(int stage, EChallengeRule rule) => (EBlockRemovalGroup)Levels.GetValueOrDefault(NameOf(stage)).missionBlockRmvGrp is var group && rule switch
    {
        EChallengeRule.NoSquare => group is EBlockRemovalGroup.AllBombs or EBlockRemovalGroup.Squares,
        EChallengeRule.NoCross => group is EBlockRemovalGroup.AllBombs or EBlockRemovalGroup.Crosses,
        EChallengeRule.NoFiveMatch => group is EBlockRemovalGroup.AllBombs or EBlockRemovalGroup.FiveMatches,
        EChallengeRule.NoRainbow => group is EBlockRemovalGroup.AllBombs or EBlockRemovalGroup.Rainbows,
        _ => false,
    };

    public bool HasBlueprint(int id) => Rows<SBlueprintInfo>("tailorshop.tableBlueprintInfo").Exists(row => row.bpID == id);

    public bool HasMotion(int id) => Rows<SAvatarMotion>("avatar_motion.tableAvatarMotion").Exists(row => row.partsID == id);

    /// <summary>All rows of a table's list, named like its file.</summary>
    public List<TRow> Rows<TRow>(string name) => Read(name, tables => tables.Rows<TRow>(name));

    /// <summary>Makes something from the tables on first use and caches it.</summary>
    public T Once<T>(string name, Func<GameRules, T> make) where T : class =>
        (T)read.GetOrAdd(name, static (_, from) => from.make(from.rules), (make, rules: this));

    private static string NameOf(int stage) => string.Create(CultureInfo.InvariantCulture, $"slevel{stage}");

    private T Read<T>(string name, Func<GameTables, T> make) where T : class =>
        (T)read.GetOrAdd(name, static (_, from) => from.make(from.tables.Value), (make, tables));
}
