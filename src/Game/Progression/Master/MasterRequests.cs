/*
 * Sends the requests for a master stage, as static methods added to ANetManager. All but the fetch
 * of the season name the stage by the season's bundle and its chosen number. MasterStageBegin
 * keeps the server's key in the player's puzzle record; buying moves, clearing and abandoning send
 * it back, so the begin has to come first. What a play brings in is booked before the callback
 * runs.
 */
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Progression;

/// <summary>The season of master stages. Most callbacks get whether it went well.</summary>
public static class MasterRequests
{
    private static SPuzzleGameInfo Play => PlayerInfo.Instance.puzzle;

    private static SMasterChallenge Season => ContentInfo.Instance.masterChallenge;

    /// <summary>The request that reports the present play as won.</summary>
    internal static MasterStageClear.Req ClearRequest(int moves, int score) => new(Season.bundle, Season.currChallengeStaegId, Play.beginKey, moves, score);

    extension(ANetManager)
    {
        // The code is dropped here, so a caller such as SetMasterChallenge knows a failure by the
        // null answer.
        public static void GetMasterChallengeInfo(Action<MasterChallengeInfo.Ack?> _callback) =>
            AskWithAllErrors(new MasterChallengeInfo.Req(), (_, answer) => _callback(answer));

        public static void MasterStageBegin(Action<bool> _callback) =>
            AskWithAllErrors(new MasterStageBegin.Req(Season.bundle, Season.currChallengeStaegId), (code, answer) =>
            {
                if (code == 0 && answer != null)
                {
                    (Play.gameType, Play.beginKey) = (EPuzzlePlayType.MasterChallenge, answer.beginKey);
                    // The heart is taken only once the server has accepted, so a refused begin
                    // costs none.
                    PlayRequests.TakeHeart();
                }
                _callback(code == 0);
            });

        // The callback gets the code itself, 0 for success. Without an answer it gets 0 moves and
        // null for the bombs.
        public static void MasterStageBuyMoves(int _cnt, int _price, int _adv, Action<int, int, int[]?> _callback) => Ask(
            new MasterStageBuyMoves.Req(Season.bundle, Season.currChallengeStaegId, Play.beginKey, _cnt, _price, _adv),
            (code, answer) => _callback(code, answer?.add ?? 0, answer?.bomb.ToArray()));

        /// <param name="_used_moves">The moves used; the seconds in a play against time.</param>
        /// <param name="_score">The score.</param>
        /// <param name="_callback">Gets whether the request succeeded.</param>
        public static void MasterStageClear(int _used_moves, int _score, Action<bool, MasterStageClear.Ack?> _callback) => Win(
            ClearRequest(_used_moves, _score), (code, answer) =>
            {
                // The base and extra amounts are booked as one sum: den 100, denG 20 and denM 10
                // book 130, which MasterGameOperator shows as 100 and 30.
                if (code == 0 && answer != null) PlayRequests.BookWin(answer.den + answer.denG + answer.denM, answer.exp + answer.expS, answer.obtains);
                _callback(code == 0, code == 0 ? answer : null);
            });

        // Books nothing and sends no begin key. The answer carries the offer to go on, which
        // MasterGameOperator hands to Offer.
        public static void MasterStageFail(Action<bool, MasterStageFail.Ack?> _callback) => Ask(
            new MasterStageFail.Req(Season.bundle, Season.currChallengeStaegId), (code, answer) => _callback(code == 0, code == 0 ? answer : null));

        public static void MasterStageAbandon(Action<bool> _callback) =>
            Ask(new MasterStageAbandon.Req(Season.bundle, Season.currChallengeStaegId, Play.beginKey), (code, answer) =>
            {
                if (code == 0) Possessions.Instance.Book(answer?.obtains ?? []);
                _callback(code == 0);
            });
    }
}
