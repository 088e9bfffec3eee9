namespace GameLib.Gallery.Scenes;

/// <summary>The windows that interrupt a play, over the stage and the board.</summary>
public sealed class GameOverScene : TestScene
{
    public override void Build()
    {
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
        Step("a license can't begin again", () => game.popup.PopupEnter(EPuzzlePopupType.ExitLicense), () => !game.popup.exitPopup.btnRestart.Object.IsShown);
        Step("and on", () => game.popup.exitPopup.btnExitCancel.Click());
        Step("no moves left", static () => PuzzleManager.instance.remainedMoves.Value = 0);
        Step("the lights go down", static () => { });
        Step("what now", static () => { }, () => lost.IsOpen);
        Step("an advert", () => AdsManager.instance.ShowRewardVideo(EAdsKey.FREE_STAGE_BUY_MOVES, lost.Object.GetBelow<FreeContinue>()!));
        Step("that is closed", static () => EscapeManager.instance.EscapePop());
        Step("gives nothing", static () => CommonUIInstance.instance.popup.btnSingleOk.Click());
        Step("an offer with a sale and bombs", () => lost.Set(1, 900, 5, 30, [1, 0, 2]), () => lost.gameContinuePrice_ == 630);
        Step("what now", static () => { });
        Step("no time left in a battle", () =>
        {
            MyPuzzleLevel.instance.LoadStage(5);
            lost.Set(0, 0, 30, 0, null);
        });
        Step("an offer with a sale and bombs", () => lost.Set(1, 900, 5, 30, [1, 0, 2]));
        Step("what now", static () => { });
        Step("too few rubies", () => lost.btnContinueSale.Click(), static () => CommonUIInstance.instance.popup.Object.IsShown);
    }
}
