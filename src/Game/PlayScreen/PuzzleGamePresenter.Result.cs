using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>From the end of a play to the buttons that lead on.</summary>
public partial class PuzzleGamePresenter
{
    private const float ButtonDelay = 1.2f;

    /// <summary>How long after the start of a knock-out's film the result appears. The film has stopped by then.</summary>
    private const float KoFilmSeconds = 6.3f;

    /// <summary>Called when a result is shown, except on the show stage of the story and where the button for the tailor is offered.</summary>
    public Action? resulted { get; init; }

    private UIPuzzleResult resultWnd = null!;
    private UIEventPuzzleResult eventResultWnd = null!;
    private UIEventPuzzleObtain eventObtain = null!;
    private UIPuzzleFirstClearObtain firstClearObtain = null!;

    private void OnGameResult()
    {
        PuzzlePresenterController.instance.HoldsMissions = true;
        var (isTimed, isBattle) = (puzzleMgr_.gameMode == EGameMode.TimeLimit, MyPuzzleLevel.instance.missionType == EPuzzleMissionType.NpcBattle);
        gameOperator_.GameClear(result =>
        {
            var quest = PlayerInfo.Instance.quest;
            if (isBattle) quest.AddQuestMissionCount(EMissionType.NpcBattleWin, 1, true);
            if (isTimed) quest.AddQuestMissionCount(EMissionType.ObtainFashionPoint, 1, true);
            // The player may have left or restarted before the answer.
            if (!IsAlive || puzzleMgr_.state.CurrentValue != EPuzzleState.Result) return;
            if (isBattle && puzzleMgr_.CheckMissionClear())
            {
                // Hidden at once, since the film covers the board and the counters. Fading out above it, they would make it flash.
                puzzleCamera.IsEnabled = false;
                HUD.HUDDisable();
                ShowKnockOut(result);
                return;
            }
            StageEntrance.Leave(HUD, puzzleCamera);
            OnResult(result);
            PuzzleWorld.instance.SetWorldCameraResult();
        });
        EndFastForward();
    }

    private void ShowKnockOut(ClearedPlay result)
    {
        PuzzleWorld.instance.LoadVideo(EPuzzleVideoType.KO);
        PuzzleWorld.instance.PlayVideo(static () => { });
        Object.After(KoFilmSeconds, () => OnResult(result));
    }

    private void OnResult(ClearedPlay result)
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_clear);
        if (PlayerInfo.Instance.puzzle.kind.IsRewarded) ShowRewards(result, () => PlayerLevelManager.LevelUpCheck(() => ShowResult(result)));
        else ShowResult(result);
    }

    /// <summary>
    /// Shows the rewards. Those of a first clear come in a box, and the others are shown with its contents. Without a box, the others are
    /// shown by themselves.
    /// </summary>
    private void ShowRewards(ClearedPlay result, Action then)
    {
        if (result.Boxed.Count > 0) firstClearObtain.Set(result.Boxed, () => RewardShow.ShowCleared(result.Boxed, result.Rewards, then));
        else eventObtain.Set(result.Rewards.FirstOrDefault(), false, then);
    }

    /// <summary>Shows the result last, after all rewards.</summary>
    private void ShowResult(ClearedPlay result)
    {
        firstClearObtain.Leave();
        if (PlayerInfo.Instance.puzzle.kind.IsScored) eventResultWnd.UpdateResultValues(result);
        else resultWnd.UpdateResultValues(result);
        Object.After(ResultStars.WholeTime, static () => PuzzlePresenterController.instance.HoldsMissions = false);
        // The button for the tailor stands where the chat would.
        if (puzzleMgr_.levelId.Value != PuzzleManager.ShowStage && !IsTailorOffered) resulted?.Invoke();
        if (PlayerInfo.Instance.puzzle.kind.IsRewarded) Object.After(ButtonDelay, () => ShowNextButton(true));
        else ShowNextButton(true);
    }
}
