/*
 * Runs a license stage for the game screen: it starts the level from the shared license record and
 * turns what happens in play into server requests. If the server refuses to begin a stage or to
 * accept a win or a loss, the player leaves instead of going on. The outcome is noted in isClear,
 * which MainLicenseCenter reads on the way back to decide whether to go straight to the stages.
 */
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>Talks to the server for exams, the plays on the way to the next grade.</summary>
public sealed class LicenseGameOperator : OnlineGameOperator
{
    public static LicenseGameOperator instance => World.Current.Single<LicenseGameOperator>();

    protected override FReq? WinReport => LicenseRequests.ClearRequest();

    public override void PlayGame()
    {
        ChooseSkill();
        Start(MyPuzzleLevel.LicenceGameLevelId(Record.license.target, Record.license.stage));
        TutorialManager.PuzzleLicenseGameTutorial();
    }

    public override void GameClear(GameClearCallback? callback) => ANetManager.LicenseUpgradeStageClear(code =>
    {
        if (code != 0)
        {
            Leave();
            return;
        }
        Record.license.isClear = true;
        callback?.Invoke(ClearedPlay.OfPlay());
    });

    public override void GameFail(GameFailCallback? callback) => ANetManager.LicenseUpgradeStageFail((code, answer) =>
    {
        // The offer to play on is made of the answer's figures, so a missing answer is treated
        // like an error.
        if (code != 0 || answer == null)
        {
            Leave();
            return;
        }
        Record.license.isClear = false;
        Offer(callback, answer.cnt, answer.price, answer.add, answer.sale, answer.bomb);
    });

    public override void GameContinue(int _cnt, int _price, int _adv, GameContinueCallback? callback) =>
        ANetManager.LicenseUpgradeStageBuyMoves(_cnt, _price, _adv, Continue(callback));

    /// <summary>
    /// Giving up is noted here without a request, and the callback follows at once.
    /// </summary>
    public override void GameAbandon(Action? callback)
    {
        Record.license.isClear = false;
        callback?.Invoke();
    }

    public override void GameNext(Action? callback) => ANetManager.LicenseUpgradeStageBegin(code =>
    {
        if (code != 0) Leave();
        else callback?.Invoke();
    });

    public override void UseItem(EPuzzleItemType _item_type, Action<bool>? callback) => UseItem(Record.license.stage, _item_type, callback);
}
