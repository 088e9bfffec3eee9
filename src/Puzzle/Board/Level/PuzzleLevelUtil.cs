using System.Globalization;

namespace GameLib.Puzzle;

/// <summary>The fixed tables that belong to the level format.</summary>
public static class PuzzleLevelUtil
{
    private const string LevelFolder = "Assets/Artworks/Data/GameLevels";

    /// <summary>The block types that each mission counts.</summary>
    public static IReadOnlyDictionary<EBlockRemovalGroup, EBlockType[]> missionRemovalBlocks { get; } =
        new Dictionary<EBlockRemovalGroup, EBlockType[]>(BombTemplates.All.GroupBy(static bomb => bomb.Goal, static bomb => bomb.Type)
            .Select(static bombs => KeyValuePair.Create(bombs.Key, bombs.ToArray())))
        {
            [EBlockRemovalGroup.Norms] = PuzzleUtil.GetBlockTypesInGroup(EBlockGroup.Norm),
            [EBlockRemovalGroup.AllBombs] = [.. BombTemplates.All.Select(static bomb => bomb.Type)],
            [EBlockRemovalGroup.Boxes] = [EBlockType.StobstBox],
            [EBlockRemovalGroup.Buttons] = [EBlockType.ObstMacaron],
            [EBlockRemovalGroup.Trophies] = [EBlockType.FigureTrophy],
            [EBlockRemovalGroup.Coffee] = [EBlockType.CollectionCoffee],
            [EBlockRemovalGroup.PopStar] = [EBlockType.ObstPopStar],
            [EBlockRemovalGroup.UnlitStage] = [EBlockType.UnlitStage],
        };

    /// <summary>The step that a level's flow code stands for.</summary>
    public static Cell GetFlowDir(int code) => code switch
    {
        1 => Cell.Up,
        2 => Cell.Right,
        3 => Cell.Down,
        4 => Cell.Left,
        _ => Cell.Zero,
    };

    /// <summary>Where the level tools keep a stage's file.</summary>
    public static string GetLevelFilePath(int level) => $"{LevelFolder}/{MyPuzzleLevel.LevelName(level)}.json";

    /// <summary>Where the level tools keep a license stage's file.</summary>
    public static string GetUpgradeLevelFilePath(int grade, int level) =>
        string.Create(CultureInfo.InvariantCulture, $"{LevelFolder}/ulevel_{grade}_{level}.json");

    public static bool LevelFileExists(int level) => File.Exists(GetLevelFilePath(level));
}
