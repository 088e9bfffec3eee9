namespace GameLib;

/// <summary>From the end of a play to the buttons that lead on.</summary>
public partial class PuzzleGamePresenter
{
    private const float ButtonDelay = 1.2f;

    private UIPuzzleResult resultWnd = null!;
    private UIPuzzleFirstClearObtain firstClearObtain = null!;

    private void BuildResult()
    {
        resultWnd = this.AddPart(new UIPuzzleResult()).Fill().Hidden();
        resultWnd.Init(PlayerInfo.Instance.puzzle.gameType);
    }

    private void OnGameResult()
    {
        gameOperator_.GameClear((exp, extraExp, den, extraDen, before, obtains) =>
        {
            puzzleCamera.IsEnabled = false;
            HUD.HUDDisable();
            OnResult(exp, extraExp, den, extraDen, before, obtains);
            PuzzleWorld.instance.SetWorldCameraResult();
        });
        World.Clock.Scale = 1;
        skipBonusButton.Hidden();
        fastForwardFx.Hidden();
    }

    private void OnResult(int exp, int extraExp, int den, int extraDen, SPuzzleStage before, List<SObtain>? obtains)
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_clear);
        resultWnd.ShowResult(true);
        resultWnd.UpdateResultValues(exp, extraExp, den, extraDen, before);
        if (PlayerInfo.Instance.puzzle.gameType == EPuzzlePlayType.License) ShowNextButton(true);
        else Object.After(ButtonDelay, () => PlayerLevelManager.LevelUpCheck(() => firstClearObtain.Set(obtains, () => ShowNextButton(true))));
    }
}
