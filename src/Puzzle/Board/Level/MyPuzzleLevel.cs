namespace GameLib.Puzzle;

/// <summary>The one level in memory: what limits the play, what is to be done, and what lies on each cell.</summary>
public sealed partial class MyPuzzleLevel : SingleComponent<MyPuzzleLevel>
{
    /// <summary>The name by which the level was loaded; empty for one that has none.</summary>
    public string loadedName { get; private set; } = "";

    public EGameMode gameMode { get; set; }

    /// <summary>Moves, or seconds when time is the limit.</summary>
    public int moves { get; set; }

    public EPuzzleMissionType missionType { get; set; }

    /// <summary>How many blocks to remove, or the number of the NPC to beat.</summary>
    public int missionValue { get; set; }

    public EBlockRemovalGroup missionBlockRmvGrp { get; set; }

    /// <summary>Small figures to bury.</summary>
    public int missionData1 { get; set; }

    /// <summary>Large figures to bury.</summary>
    public int missionData2 { get; set; }

    public List<EMatchType> missionMatchTypes { get; } = [];

    /// <summary>The level's colours.</summary>
    public List<EMatchType> basicSpawnTypes { get; } = [];

    public string spawnMinLimits { get; set; } = "";

    public string spawnMaxLimits { get; set; } = "";

    public string spawnSequence { get; set; } = "";

    /// <summary>Menus and plays share the level, so it outlives their scenes.</summary>
    protected override void OnFirstWake() => Object.KeepAcrossScenes();
}
