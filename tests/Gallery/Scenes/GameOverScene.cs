/*
 * Plays a puzzle through its pause window, its end and the offers to go on. Build prepares the
 * advert, opens the puzzle and queues steps, each with a name, an action and at times a condition.
 * The steps work on the same presenter, popup and player data, so their order matters: a window
 * opened by one step is clicked or closed by a later one.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The windows that interrupt a play, over the stage and the board.</summary>
public sealed class GameOverScene : TestScene
{
    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public override void Build()
    {
        // The advert must be listed before Init, because a later step plays it by this same key.
        AdsManager.instance.advState = [new SAdvState { advNo = (int)EAdsKey.FREE_STAGE_BUY_MOVES }];
        AdsManager.instance.Init();
        PlayScene.OpenPuzzle();
        var game = World.Current.Scenes.Active.Find("Game")!.GetBelow<PuzzleGamePresenter>()!;
        var lost = game.popup.gameOver;
        Step("the stage is ready", static () => { });
        Step("the intro", static () => { });
        Step("ends", static () => { });
        Step("a pause", game.ConfirmToGoHome, () => game.popup.exitPopup.Object.IsShown);
        Step("and on", () => game.popup.exitPopup.btnExitCancel.Click(), static () => World.Current.Clock.Scale == 1);
        // ConfirmToGoHome sees MasterChallenge only while it runs. Normal is put back at once, so
        // that later steps play an ordinary game.
        Step("a score that won't count", () =>
        {
            PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.MasterChallenge;
            game.ConfirmToGoHome();
            PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.Normal;
        });
        Step("a license can't begin again", () => game.popup.PopupEnter(EPuzzlePopupType.ExitLicense), () => !game.popup.exitPopup.btnRestart.Object.IsShown);
        Step("and on", () => game.popup.exitPopup.btnExitCancel.Click());
        // Using up the moves is what ends the play. The offer then opens by itself, and the step
        // "what now" looks for it.
        Step("no moves left", static () => PuzzleManager.instance.remainedMoves.Value = 0);
        Step("the lights go down", static () => { });
        Step("what now", static () => { }, () => lost.IsOpen);
        Step("an advert", () => AdsManager.instance.ShowRewardVideo(EAdsKey.FREE_STAGE_BUY_MOVES, lost.Object.GetBelow<FreeContinue>()!));
        Step("that is closed", static () => EscapeManager.instance.EscapePop());
        Step("gives nothing", static () => Popup.btnSingleOk.Click());
        // 30 is the sale in percent: 900 less 30% gives the 630 in the condition.
        Step("an offer with a sale and bombs", () => lost.Set(1, 900, 5, 30, [1, 0, 2]), () => lost.gameContinuePrice_ == 630);
        Step("what now", static () => { });
        Step("the back key asks", lost.GoBack, static () => Popup.IsOpen);
        Step("and takes it back", static () => EscapeManager.instance.EscapePop(), () => lost.IsOpen);
        Step("an exam waits", () =>
        {
            PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 1 });
            PlayerInfo.Instance.puzzle.chapterInfoContainer[1] = new SChapters { chapter = 1, stages = [new SPuzzleStage { stage = 1, score = 1 }] };
            lost.Set(1, 900, 5, 0, null);
        });
        Step("what now", static () => { });
        Step("where to", () => lost.btnContinueCancel.Click(), static () => Popup.IsOpen);
        Step("nowhere", static () => EscapeManager.instance.EscapePop(), () => lost.IsOpen);
        // The price and the sale are both 0 here, and there are no bombs.
        Step("no time left in a battle", () =>
        {
            MyPuzzleLevel.instance.LoadStage(5);
            lost.Set(0, 0, 30, 0, null);
        });
        Step("an offer with a sale and bombs", () => lost.Set(1, 900, 5, 30, [1, 0, 2]));
        Step("what now", static () => { });
        // The sale button belongs to the offer set two steps earlier, and this scene gives the
        // player no rubies to pay with.
        Step("too few rubies", () => lost.btnContinueSale.Click(), static () => Popup.Object.IsShown);
    }
}
