using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The texts of all levels.</summary>
public sealed class FPuzzleStageData
{
    public List<FPuzzleData> puzzleStageData = [];

    /// <summary>The loaded asset, or null while the game data lacks it.</summary>
    public static FPuzzleStageData? Instance => World.Current.Find<FPuzzleStageData>() ?? ForceLoad();

    public static FPuzzleStageData? ForceLoad()
    {
        var loaded = ResourcesLoader.LoadTable<FPuzzleStageData>("puzzlestagedata");
        if (loaded != null) World.Current.Single<LoadedTables>().Use(loaded);
        return loaded;
    }

    /// <summary>The text of a level; empty when there is none of that name.</summary>
    public string LoadPuzzleStage(string name)
    {
        foreach (var level in puzzleStageData)
        {
            if (level.stageName == name)
                return level.stageData;
        }
        return "";
    }
}
