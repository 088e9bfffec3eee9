namespace GameLib;

/// <summary>Questions to the server about the player's progress. Without an answer the callbacks get null.</summary>
public static class NetHelper
{
    /// <param name="_chapter">0 for all.</param>
    /// <param name="_callback">Gets the chapters' records.</param>
    public static void RequestPuzzleChapterInfo(int _chapter, Action<List<SChapters>?> _callback) => _callback(null);

    public static void RequestPuzzleRank(List<int> _stage_list, Action<List<SPuzzleStage>?> _callback) => _callback(null);
}
