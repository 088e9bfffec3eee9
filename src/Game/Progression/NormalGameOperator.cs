/*
 * Runs a play of a chapter map stage against the server. StageRequests.PuzzleStart stores the
 * stage, its easy mode and the begin key in the record, and PlayGame starts from there. The later
 * methods report how the play goes, and GameNext begins the following stage. The first tutorial is
 * an exception: its win is shown without a request to the server.
 */
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>Talks to the server for plays of the chapter map.</summary>
public sealed class NormalGameOperator : OnlineGameOperator
{
    public static NormalGameOperator instance => World.Current.Single<NormalGameOperator>();

    protected override FReq? WinReport => StageRequests.ClearRequest(UsedMoves, SureScore);

    public override void PlayGame()
    {
        ChooseSkill();
        PuzzleManager.instance.SetEasyMode(Record.normal.easyMode);
        TutorialManager.PuzzleNormalGameTutorial();
        Start(Record.normal.stage);
    }

    public override void GameWon()
    {
        // The first tutorial skips the base handling of a win as well as the chapter's end.
        if (TutorialManager.isCurrStageFirstTutorial)
        {
            SeenStories.IsShowDue = false;
            return;
        }
        base.GameWon();
        ChapterEnd.Expect(Record.normal.stage);
    }

    public override void GameClear(GameClearCallback? callback)
    {
        if (TutorialManager.isCurrStageFirstTutorial)
        {
            callback?.Invoke(ClearedPlay.OfPlay());
            return;
        }
        // Read before the request and the refresh, so that the callback can compare this win with
        // the best result before it.
        var before = Record.GetStageInfo(PuzzleManager.instance.levelId.Value);
        ANetManager.PuzzleClear(UsedMoves, Score, (code, answer) =>
        {
            if (code != 0 || answer == null)
            {
                Leave();
                return;
            }
            (Record.currStagePreviousStar, Record.currStagePreviousScore) = (before.star, before.score);
            Record.masterAttainRank = answer.masterAttainRank;
            // The stamp has to be taken before the refresh, because Follow starts from it. The
            // callback waits for both, so the result appears only after the records are up to
            // date.
            var told = RecordBook.Instance.Stamp;
            Record.RequestRefresh(() => RecordBook.Instance.Follow(told, () => callback?.Invoke(ClearedPlay.OfPlay() with
            {
                StarsBefore = before.star,
                ScoreBefore = before.score,
                Exp = answer.exp,
                ExtraExp = answer.expS,
                Den = answer.den,
                ExtraDen = answer.denM + answer.denG,
                Boxed = answer.obtains ?? [],
            })));
        });
    }

    public override void GameFail(GameFailCallback? callback) => ANetManager.PuzzleFail((code, answer) =>
    {
        // Without a callback the player has left the play, and is somewhere else already.
        if (callback == null) return;
        if (code != 0 || answer == null) Leave();
        else Offer(callback, answer.cnt, answer.price, answer.add, answer.sale, answer.bomb);
    });

    public override void GameContinue(int _cnt, int _price, int _adv, GameContinueCallback? callback) =>
        ANetManager.BuyPuzzleMoves(_cnt, _price, _adv, Continue(callback));

    public override void GameAbandon(Action? callback) => ANetManager.PuzzleAbandon(code =>
    {
        if (code != 0) Leave();
        else PlayerLevelManager.LevelUpCheck(callback);
    });

    /// <summary>
    /// With stage 12 in the record this asks for stage 13. On success PuzzleStart has already made
    /// that the current stage and taken a heart, as 0 stands for no film. On a refusal Leave is
    /// handed to SetPuzzleInfo and isn't called directly.
    /// </summary>
    public override void GameNext(Action? callback) => ANetManager.PuzzleStart(Record.normal.stage + 1, 0, code =>
    {
        if (code != 0) PlayerInfo.SetPuzzleInfo(Leave);
        else callback?.Invoke();
    });

    public override void UseItem(EPuzzleItemType _item_type, Action<bool>? callback) => UseItem(Record.normal.stage, _item_type, callback);
}
