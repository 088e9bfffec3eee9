/*
 * Sends the requests for a play of an event stage, from its begin to its clear, failure or
 * abandonment, as static extension members of ANetManager. A successful begin stores the key of
 * the play in the player's puzzle state, and buying moves, clearing and abandoning send that key
 * back with the index of the selected stage. So the selected stage must stay the same during a
 * play. Local state changes only on code 0, and before the caller's callback runs, so that the
 * callback already sees the new state.
 */
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Progression;

/// <summary>Event stages, which cost tickets.</summary>
public static class EventTowerRequests
{
    private static SPuzzleGameInfo Play => PlayerInfo.Instance.puzzle;

    private static SEventTower Tower => ContentInfo.Instance.eventTower;

    /// <summary>The request that reports the present play as won.</summary>
    internal static PuzzleEventGameClear.Req ClearRequest(int moves, int score) => new(Tower.selectStageInfo.index, Play.beginKey, moves, score);

    extension(ANetManager)
    {
        public static void GetEventTowerInfo(Action<int, EventStage.Ack?> _callback) => AskWithAllErrors(new EventStage.Req(), _callback);

        public static void PuzzleEventGameBegin(int _ev_no, Action<int> _callback) => AskWithAllErrors(new PuzzleEventGameBegin.Req(_ev_no), (code, answer) =>
        {
            if (code == 0 && answer != null)
            {
                Play.gameType = EPuzzlePlayType.Event;
                // The amount is fixed at one ticket for each play and isn't read from the answer.
                Possessions.Instance.Book(Receipt.Of(new SObtain(EPresentType.EVENT_TICKET, 1)));
                (Play.beginKey, Play.evt.evNo) = (answer.beginKey, _ev_no);
                Play.GameInfoInit(EPuzzlePlayType.Event);
                PlayerInfo.Instance.quest.AddQuestMissionCount(EMissionType.ChallengeEventStage, 1, true);
            }
            _callback(code);
        });

        // An answer can be null, in which case the callback gets 0 and an empty array, so callers
        // needn't check for null.
        public static void PuzzleEventGameBuyMoves(int _cnt, int _price, int _adv, Action<int, int, int[]?> _callback) => Ask(
            new PuzzleEventGameBuyMoves.Req(Tower.selectStageInfo.index, Play.beginKey, _cnt, _price, _adv),
            (code, answer) => _callback(code, answer?.add ?? 0, answer?.bomb.ToArray() ?? []));

        public static void PuzzleEventGameClear(int _used_moves, int _score, Action<int, PuzzleEventGameClear.Ack?> _callback) =>
            Win(ClearRequest(_used_moves, _score), (code, answer) =>
            {
                if (code == 0 && answer != null)
                {
                    var player = PlayerInfo.Instance;
                    // The three den amounts are booked as one sum: 10, 200 and 30 count as 240.
                    PlayRequests.BookWin(answer.denM + answer.den + answer.denG, answer.exp, answer.obtains);
                    // Searches all stages, not only those of the chosen tab. If the stage is no
                    // longer listed, the win is still booked and only its record is skipped.
                    if (Tower.eventStages.Find(static row => row.evNo == Tower.selectStageInfo.index) is { } stage)
                    {
                        // Keeps the best result: after 900, a play with 700 leaves 900.
                        stage.score = Math.Max(stage.score, _score);
                        // Rubies alone don't count as the one-time reward. Anything else among the
                        // gifts marks it as taken, which the card of the stage reads for its tick.
                        if (answer.obtains.Exists(static obtain => obtain.Kind != EPresentType.RUBY))
                            stage.oneTimeObtain = 1;
                    }
                    player.dailyQuest.AchieveFixMission(EMissionType.ClearEventTower);
                    player.quest.AddQuestMissionCount(EMissionType.ClearEventStage, 1, true);
                }
                _callback(code, answer);
            });

        public static void PuzzleEventGameFail(Action<int, PuzzleEventGameFail.Ack?> _callback) => Ask(new PuzzleEventGameFail.Req(), _callback);

        public static void PuzzleEventGameAbandon(Action<int> _callback) =>
            Ask(new PuzzleEventGameAbandon.Req(Tower.selectStageInfo.index, Play.beginKey), (code, answer) =>
            {
                if (code == 0) Possessions.Instance.Book(answer?.obtains ?? []);
                _callback(code);
            });
    }
}
