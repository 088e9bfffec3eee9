/*
 * Asks the server for stage records, by chapter or by stage list; the callback gets null when
 * there is no answer.
 */
using GameLib.Net;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Player;

public static class StageRecordRequests
{
    extension(ANetManager)
    {
        public static void GetPuzzleChapterInfo(int _chapter, Action<int, List<SChapters>?> _callback) =>
            Ask(new PuzzleChapterInfo.Req(_chapter), (code, answer) => _callback(code, answer?.chapters));

        // The code is dropped here, so only a null list tells the caller of failure.
        public static void PuzzleRank(List<int> _stage_list, Action<List<SPuzzleStage>?> _callback) =>
            Ask(new PuzzleNormalRank.Req(_stage_list), (_, answer) => _callback(answer?.ranks));
    }
}
