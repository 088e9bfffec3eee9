namespace GameLib.Puzzle;

/// <summary>Loads levels from their texts and writes them back.</summary>
public partial class MyPuzzleLevel
{
    /// <summary>From this number on levels belong to exams, the event town or live matches; those before lie on the map.</summary>
    public const int FirstLicenseLevel = 100_000;

    public static int LicenceGameLevelId(int grade, int idx) => FirstLicenseLevel + grade * 100 + idx;

    public static int DuelLevelId(int stage) => 300000 + stage;

    public static int BattleLevelId(int stage) => 400000 + stage;

    public static string LevelName(int level) => $"slevel{level}";

    /// <summary>Loads a level that has a name. Without a text it is an empty one.</summary>
    /// <exception cref="FormatException">The level's text is broken.</exception>
    public void Load(string name, string text)
    {
        try
        {
            LoadFromJsonString(text);
        }
        catch (FormatException e)
        {
            throw new FormatException($"Level {name}: {e.Message}", e);
        }
        loadedName = name;
    }

    /// <exception cref="FormatException">The text is no level. The level in memory is empty then.</exception>
    public void LoadFromJsonString(string text)
    {
        Reset();
        if (text.Length == 0) return;
        var read = PuzzleLevelText.Parse(text);
        var cells = read.Properties();
        gameMode = read.gameMode ?? gameMode;
        moves = read.moves ?? moves;
        missionType = read.missionType ?? missionType;
        missionValue = read.missionValue ?? missionValue;
        missionBlockRmvGrp = read.missionBlockRmvGrp ?? missionBlockRmvGrp;
        missionData1 = read.missionData1 ?? missionData1;
        missionData2 = read.missionData2 ?? missionData2;
        missionMatchTypes.AddRange(read.missionMatchTypes ?? []);
        basicSpawnTypes.AddRange(read.basicSpawnTypes ?? []);
        spawnMinLimits = read.spawnMinLimits ?? spawnMinLimits;
        spawnMaxLimits = read.spawnMaxLimits ?? spawnMaxLimits;
        spawnSequence = read.spawnSequence ?? spawnSequence;
        foreach (var (key, value) in cells)
        {
            if (!properties.TryAdd(key, value))
            {
                Reset();
                throw new FormatException($"Cell {key.position} has the property \"{key.name}\" twice.");
            }
        }
    }

    public string SaveToJsonString()
    {
        var text = new PuzzleLevelText
        {
            gameMode = gameMode,
            moves = moves,
            missionType = missionType,
            missionValue = missionValue,
            missionBlockRmvGrp = missionBlockRmvGrp,
            missionData1 = missionData1,
            missionData2 = missionData2,
            missionMatchTypes = missionMatchTypes,
            basicSpawnTypes = basicSpawnTypes,
            spawnMinLimits = spawnMinLimits,
            spawnMaxLimits = spawnMaxLimits,
            spawnSequence = spawnSequence,
        };
        foreach (var (key, value) in properties) text.Add(key, value);
        return text.ToString();
    }

    public void Reset()
    {
        loadedName = "";
        missionData1 = missionData2 = missionValue = moves = 0;
        missionType = EPuzzleMissionType.BlockRemoval;
        gameMode = EGameMode.MoveLimit;
        missionMatchTypes.Clear();
        basicSpawnTypes.Clear();
        spawnMinLimits = spawnMaxLimits = spawnSequence = "";
        ResetPositionProperties();
    }
}
