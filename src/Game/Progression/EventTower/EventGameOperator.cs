/*
 * Turns the steps of an event stage play into requests to the server and passes the answers on to
 * the play's callbacks. PlayGame starts the selected stage, and clearing, failing, buying moves
 * and abandoning each have a request of their own. If a clear, a failure or an abandonment is
 * answered with an error, the play is left and its callback is not called.
 */
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>Talks to the server for plays of the event stages.</summary>
public sealed class EventGameOperator : OnlineGameOperator
{
    public static EventGameOperator instance => World.Current.Single<EventGameOperator>();

    /// <summary>The rewards of the last clear. <see cref="firstTacks"/> says which of them are given only once.</summary>
    public List<SObtain> clearObtains { get; private set; } = [];

    public List<int> firstTacks { get; private set; } = [];

    protected override FReq? WinReport => EventTowerRequests.ClearRequest(UsedMoves, SureScore);

    /// <summary>
    /// The stage must have been selected in ContentInfo before, as its id is read here.
    /// </summary>
    public override void PlayGame()
    {
        ChooseSkill();
        Start(ContentInfo.Instance.eventTower.selectStageInfo.stageId);
    }

    public override void GameClear(GameClearCallback? callback)
    {
        // Read before the request goes out, so that ScoreBefore is the score from before this
        // clear.
        ContentInfo.Instance.eventTower.TryGetCurrEventStageOldScore(out var before);
        ANetManager.PuzzleEventGameClear(UsedMoves, Score, (code, answer) =>
        {
            if (code != 0 || answer == null)
            {
                Leave();
                return;
            }
            (clearObtains, firstTacks) = (answer.obtains ?? [], answer.oneTime ?? []);
            // With any reward that is given once, the first obtain goes to Boxed and the second to
            // Rewards. With none, Boxed stays empty and the first goes to Rewards. Further obtains
            // are found only in clearObtains.
            var boxed = firstTacks.Count > 0 ? 1 : 0;
            callback?.Invoke(ClearedPlay.OfPlay() with
            {
                ScoreBefore = before,
                Exp = answer.exp,
                Den = answer.den,
                ExtraDen = answer.denG + answer.denM,
                Boxed = [.. clearObtains.Take(boxed)],
                Rewards = [.. clearObtains.Skip(boxed).Take(1)],
            });
        });
    }

    /// <summary>
    /// The answer to a failure carries the terms for playing on, which Offer passes to the
    /// callback.
    /// </summary>
    public override void GameFail(GameFailCallback? callback) => ANetManager.PuzzleEventGameFail((code, answer) =>
    {
        if (code != 0 || answer == null) Leave();
        else Offer(callback, answer.cnt, answer.price, answer.add, answer.sale, answer.bomb);
    });

    public override void GameContinue(int _cnt, int _price, int _adv, GameContinueCallback? callback) =>
        ANetManager.PuzzleEventGameBuyMoves(_cnt, _price, _adv, Continue(callback));

    public override void GameAbandon(Action? callback) => ANetManager.PuzzleEventGameAbandon(code =>
    {
        if (code != 0) Leave();
        else callback?.Invoke();
    });

    /// <summary>
    /// Nothing is asked of the server here, so the callback runs at once.
    /// </summary>
    public override void GameNext(Action? callback) => callback?.Invoke();

    /// <summary>
    /// Calls the overload that also takes the event's number, which comes from the play's record.
    /// </summary>
    public override void UseItem(EPuzzleItemType _item_type, Action<bool>? callback) => UseItem(Record.evt.evNo, _item_type, callback);
}
