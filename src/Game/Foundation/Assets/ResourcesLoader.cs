namespace GameLib;

/// <summary>The one way to the assets in the installed bundles.</summary>
public static class ResourcesLoader
{
    private const string GameData = "game_data";

    public static FPuzzleStageData? GetPuzzleStageData() => Load<FPuzzleStageData>(GameData, "puzzlestagedata", 1);

    public static PuzzleDataTable? GetPuzzleData() => Load<PuzzleDataTable>(GameData, "puzzle", 1);

    /// <summary>An asset by the name of its bundle and its own; null when there is none.</summary>
    public static T? Load<T>(string _asset_tag, string _asset_name, int _priority) where T : class
    {
        var path = Path.Combine(AppContext.BaseDirectory, "bundles", _asset_tag);
        return File.Exists(path) ? Bundle.Open(path).Load<T>(_asset_name) : null;
    }
}
