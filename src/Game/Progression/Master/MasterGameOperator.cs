/*
 * Runs a play of the master challenge against the server. PlayGame starts the stage and rule held
 * in Record.masterChallenge, so the start window has to fill them before the play is entered. The
 * other methods report a win, a loss, bought moves or a surrender through the requests that
 * MasterRequests adds to ANetManager. A clear, fail or abandon that goes wrong ends in Leave, and
 * the callback isn't run then.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>Talks to the server for plays of the master challenge.</summary>
public sealed class MasterGameOperator : OnlineGameOperator
{
    public static MasterGameOperator instance => World.Current.Single<MasterGameOperator>();

    protected override FReq? WinReport => MasterRequests.ClearRequest(UsedMoves, SureScore);

    public override void PlayGame()
    {
        ChooseSkill();
        PuzzleManager.instance.SetChallengeRule(Record.masterChallenge.stageRule);
        Start(Record.masterChallenge.stage);
    }

    public override void GameClear(GameClearCallback? callback) => ANetManager.MasterStageClear(UsedMoves, Score, (isDone, answer) =>
    {
        if (!isDone || answer == null)
        {
            Leave();
            return;
        }
        var stars = PuzzleDataTable.GetPuzzleLevelInfo(PuzzleManager.instance.levelId.Value).StarsFor(Score);
        var season = ContentInfo.Instance.masterChallenge;
        // The old best score has to be read before RefreshStageInfo, which may raise it.
        Record.currStagePreviousScore = season.stageDic_.GetValueOrDefault(season.currChallengeStaegId).score;
        // Puts the old stars into currStagePreviousStar, so StarsBefore below is right only after
        // this call. With 2 stars held and 3 won now, StarsBefore is 2 and the season's total
        // grows by 1.
        season.RefreshStageInfo(stars, Score);
        callback?.Invoke(ClearedPlay.OfPlay() with
        {
            StarsBefore = season.currStagePreviousStar,
            ScoreBefore = Record.currStagePreviousScore,
            Exp = answer.exp,
            ExtraExp = answer.expS,
            Den = answer.den,
            ExtraDen = answer.denG + answer.denM,
            Boxed = answer.obtains ?? [],
        });
    });

    public override void GameFail(GameFailCallback? callback) => ANetManager.MasterStageFail((isDone, answer) =>
    {
        if (!isDone || answer == null) Leave();
        else Offer(callback, answer.cnt, answer.price, answer.add, answer.sale, answer.bomb);
    });

    public override void GameContinue(int _cnt, int _price, int _adv, GameContinueCallback? callback) =>
        ANetManager.MasterStageBuyMoves(_cnt, _price, _adv, Continue(callback));

    public override void GameAbandon(Action? callback) => ANetManager.MasterStageAbandon(isDone =>
    {
        if (!isDone) Leave();
        else PlayerLevelManager.LevelUpCheck(callback);
    });

    public override void UseItem(EPuzzleItemType _item_type, Action<bool>? callback) =>
        UseItem(ContentInfo.Instance.masterChallenge.bundle, _item_type, callback);
}
