using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Progression;

/// <summary>
/// Requests for the stages of the chapter map. The server sends a key when a play begins, which goes back with every later request.
/// Callbacks run after the player's records are updated.
/// </summary>
public static class StageRequests
{
    private static SPuzzleGameInfo Play => PlayerInfo.Instance.puzzle;

    /// <summary>The request that reports the present play as won.</summary>
    internal static PuzzleNormalStageClear.Req ClearRequest(int moves, int score) => new(Play.normal.stage, Play.beginKey, moves, score);

    extension(ANetManager)
    {
        /// <param name="_stage">The stage.</param>
        /// <param name="_adv">1 when a film was watched instead of paying with a heart.</param>
        /// <param name="_callback">Gets the result, 0 for success, as everywhere here.</param>
        public static void PuzzleStart(int _stage, int _adv, Action<int> _callback) =>
            AskWithAllErrors(new PuzzleNormalStageBegin.Req(_stage, _adv), (code, answer) =>
            {
                if (code == 0 && answer != null)
                {
                    Play.gameType = EPuzzlePlayType.Normal;
                    Play.hasPaidHeart = _adv == 0;
                    if (Play.hasPaidHeart) PlayRequests.TakeHeart();
                    Play.normal.stage = _stage;
                    Play.normal.easyMode = answer.easy == 1;
                    Play.beginKey = answer.beginKey;
                    Play.GameInfoInit(EPuzzlePlayType.Normal);
                }
                _callback(code);
            });

        /// <param name="_cnt">The number of the continue in the play.</param>
        /// <param name="_price">In rubies.</param>
        /// <param name="_adv">1 when a film was watched instead of paying.</param>
        /// <param name="_callback">Gets the code, what is added and the bonus bombs.</param>
        public static void BuyPuzzleMoves(int _cnt, int _price, int _adv, Action<int, int, int[]?> _callback) => Ask(
            new PuzzleNormalStageBuyMoves.Req(Play.normal.stage, Play.beginKey, _cnt, _price, _adv),
            (code, answer) => _callback(code, answer?.add ?? 0, answer?.bomb.ToArray()));

        public static void PuzzleClear(int _use_moves, int _score, Action<int, PuzzleNormalStageClear.Ack?> _callback) =>
            Win(ClearRequest(_use_moves, _score), (code, answer) =>
            {
                if (code == 0 && answer != null)
                {
                    TrackLevelEnd(FirebaseEventTracking.CustomParameterValue.ParameterValueSuccess);
                    PlayerInfo.Instance.pages.Stages.Miss();
                    // A won play returns its heart.
                    if (Play.hasPaidHeart) Possessions.Instance.Book(new SObtain(EPresentType.HEART, 1));
                    PlayRequests.BookWin(answer.den + answer.denM + answer.denG, answer.exp + answer.expS, answer.obtains);
                }
                _callback(code, answer);
            });

        /// <summary>Reports a lost play, and asks for the offer to go on.</summary>
        public static void PuzzleFail(Action<int, PuzzleNormalStageFail.Ack?> _callback) => Ask(new PuzzleNormalStageFail.Req(Play.normal.stage), (code, answer) =>
        {
            TrackLevelEnd(FirebaseEventTracking.CustomParameterValue.ParameterValueFail);
            if (answer != null) Play.NoteHelp(Play.normal.stage, answer.easy);
            _callback(code, answer);
        });

        public static void PuzzleAbandon(Action<int> _callback) =>
            Ask(new PuzzleNormalStageAbandon.Req(Play.normal.stage, Play.beginKey), (code, answer) =>
            {
                if (code == 0) Possessions.Instance.Book(answer?.obtains ?? []);
                _callback(code);
            });

        /// <summary>Fetches the reward for a chapter's stars. Handing it to the player is left to the caller.</summary>
        public static void ChapterReward(int _chapter, Action<int, List<SObtain>?> _callback) =>
            AskWithAllErrors(new PuzzleStageStarReward.Req(_chapter), (code, answer) => _callback(code, answer?.obtains));
    }

    private static void TrackLevelEnd(string how) =>
        CommonModulesInstance.instance.firebaseEventTracking.FirebaseLogEvent(FirebaseEventTracking.Event.LevelEnd, (FirebaseEventTracking.Parameter.LevelName, how));
}
