namespace GameLib;

/// <summary>From the end of a play to the buttons that lead on.</summary>
public partial class PuzzleGamePresenter
{
    private const float ButtonDelay = 1.2f;

    private UIPuzzleResult resultWnd = null!;
    private UIPuzzleFirstClearObtain firstClearObtain = null!;

    private void OnGameResult()
    {
        gameOperator_.GameClear((exp, extraExp, den, extraDen, before, obtains) =>
        {
            // The answer may come when the player has long left or begun again.
            if (!IsAlive || puzzleMgr_.state.CurrentValue != EPuzzleState.Result) return;
            puzzleCamera.IsEnabled = false;
            HUD.HUDDisable();
            // A knockout is no win on points.
            if (MyPuzzleLevel.instance.missionType == EPuzzleMissionType.NpcBattle && !puzzleMgr_.CheckMissionClear())
                PlayerInfo.Instance.quest.AddQuestMissionCount(EMissionType.NpcBattleWin, 1, true);
            OnResult(exp, extraExp, den, extraDen, before, obtains);
            PuzzleWorld.instance.SetWorldCameraResult();
        });
        EndFastForward();
    }

    private void OnResult(int exp, int extraExp, int den, int extraDen, SPuzzleStage before, List<SObtain>? obtains)
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_clear);
        resultWnd.UpdateResultValues(exp, extraExp, den, extraDen, before);
        if (puzzleMgr_.gameMode == EGameMode.TimeLimit)
            PlayerInfo.Instance.quest.AddQuestMissionCount(EMissionType.ObtainFashionPoint, 1, true);
        if (PlayerInfo.Instance.puzzle.gameType == EPuzzlePlayType.License) ShowNextButton(true);
        else Object.After(ButtonDelay, () => PlayerLevelManager.LevelUpCheck(() => ShowRewards(obtains, () => ShowNextButton(true))));
    }

    /// <summary>A first clear earns a box. Event stages have rewards of their own, and only the one-time ones lie in a box.</summary>
    private void ShowRewards(List<SObtain>? obtains, Action then)
    {
        var window = CommonUIInstance.instance.obtainWindow;
        var (won, oneTime) = (EventGameOperator.instance.clearObtains, EventGameOperator.instance.firstTacks);
        if (PlayerInfo.Instance.puzzle.gameType != EPuzzlePlayType.Event) firstClearObtain.Set(obtains, then);
        else if (oneTime.Count == 0) window.SetObtain([.. won.Take(1)], then);
        else firstClearObtain.Set([.. won.Take(1)], () => window.SetObtain([.. won.Skip(1).Take(1)], then));
    }
}
