using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>The end of a battle, from the player's knockout or victory to the way back.</summary>
public partial class BattleRoyalPresenter
{
    /// <summary>How long the winner is applauded.</summary>
    private const float ApplauseSeconds = 9.7f;

    /// <summary>How long a player who is out sees that the game is over.</summary>
    private const float GameOverSeconds = 2.6f;

    private IDisposable rxTcpDisconn = null!;
    private UIPuzzleBattleRoyalResult result = null!;
    private UIPuzzleBattleRoyalClap clap = null!;
    private GainCall resultWinnerFx = null!;
    private Shout resultGameOverFx = null!, resultFirstFx = null!;
    private Button btnOption = null!;
    private UiBox optionPanel = null!;
    private bool isResultRefresh_, hasWinnerShow;

    public RcvBattleRoyalResult? resultInfo { get; private set; }

    public SBattleRoyalResultInfo[] resultRanks { get; private set; } = [];

    /// <summary>The result for a place; null while players still fight for it.</summary>
    public SBattleRoyalResultInfo? GetResultRanks(int _rank) => Array.Find(resultRanks, row => row.Rank == _rank);

    public void ForceReturnToMain()
    {
        PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.Normal;
        CommonModulesInstance.instance.netRoomConnector.Disconnect();
        ReturnToMain();
    }

    public void ReturnToMain()
    {
        rxTcpDisconn.Dispose();
        Object.CancelTweens();
        PuzzleWorld.instance.OnExit();
        puzzleMgr_.ToggleMatchHinter(false);
        // When the battle royal has closed, there is no lobby to return to, so the player leaves the party.
        if (!pvpBattleRoyal.IsBattleRoyalProgress()) CommonModulesInstance.instance.netRoomConnector.Disconnect();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN, this.Stay);
    }

    private static void AskForResult() => pvpBattleRoyal.live.Send(TcpMsgID.SND_BATTLEROYAL_RESULT);

    private void BuildEnd()
    {
        result = this.AddPart(new UIPuzzleBattleRoyalResult { presenter = this }).Fill();
        resultGameOverFx = this.AddPart(new Shout("word_game_over", 1.2f)).At(UIPuzzleResult.Aside, 30);
        resultFirstFx = this.AddPart(new Shout("word_first", 1.2f)).At(UIPuzzleResult.Aside, 30);
        resultWinnerFx = this.AddPart(new GainCall(90)).At(UIPuzzleResult.Aside, 30);
        clap = this.AddPart(new UIPuzzleBattleRoyalClap()).Fill().Hidden();
        (btnOption, optionPanel) = HUD.buttonPlace.AddSettings(Anchor.Center);
    }

    private void FollowEnd()
    {
        rxTcpDisconn = pvpBattleRoyal.OnLost(ForceReturnToMain, StandStill, inGame: true).AddTo(this);
        pvpBattleRoyal.battleRoyalState.Subscribe(this, static (state, game) => game.Follow(state)).AddTo(this);
        pvpBattleRoyal.live.On<RcvBattleRoyalResult>(Take).AddTo(this);
        pvpBattleRoyal.live.On<RcvBattleRoyalClap>(Take).AddTo(this);
        clap.btnSkip.OnTap(EndApplause);
        clap.btnClap.OnTap(() =>
        {
            clap.btnClap.Hidden();
            pvpBattleRoyal.live.Send(TcpMsgID.SND_BATTLEROYAL_CLAP);
        });
    }

    protected override void StandStill()
    {
        puzzleMgr_.redZoneActuator_.Off();
        base.StandStill();
    }

    private void Follow(EBattleRoyalConnectState state)
    {
        if (state == EBattleRoyalConnectState.PuzzleResult) AskForResult();
        // The loading screen reports these states itself until it has handed over to the game. With a result, the player leaves by its button.
        if (state is not (EBattleRoyalConnectState.Nothing or EBattleRoyalConnectState.LoadingTimeOut) || resultInfo != null || !pvpBattleRoyal.isPuzzleScenePlay) return;
        CallOff("SYS_POPUP_GAME_NON_EXISTENT", ForceReturnToMain);
    }

    private void Take(RcvBattleRoyalClap news)
    {
        if (news.Sn == Me) Possessions.Instance.Book(new SObtain(EPresentType.DEN, RcvBattleRoyalClap.Den));
        clap.Clap(news.Nick ?? "");
    }

    private void Take(RcvBattleRoyalResult news)
    {
        resultRanks = [.. (news.Ranks ?? []).OrderBy(static row => row.Rank)];
        result.CountKnockOuts();
        if (puzzleMgr_.state.CurrentValue != EPuzzleState.Result)
        {
            resultInfo = news;
            // A lost connection no longer matters once there is a result.
            rxTcpDisconn.Dispose();
            corLifeTimer_?.Stop();
            Possessions.Instance.Book(new SObtain(EPresentType.DEN, news.Den + news.DenBonus), new SObtain(EPresentType.EXP, news.Exp + news.ExpBonus));
            ContentInfo.Instance.ranking.RefreshBattlePoint(news.Bsp);
            // Holds back the progress in missions: it is shown after the winner's film or, without one, when the display of all players has made room
            // for it.
            PuzzlePresenterController.instance.HoldsMissions = true;
            puzzleMgr_.SetState(EPuzzleState.Result);
            OnGameResult();
        }
        else if (GetResultRanks(1) is { } winner && winner.Sn != Me && !hasWinnerShow)
        {
            WinnerFx(false);
        }
        else if (isResultRefresh_)
        {
            result.RefreshScroll();
        }
    }

    private void OnGameResult()
    {
        puzzleMgr_.redZoneActuator_.Off();
        puzzleMgr_.pvpController_.Off();
        PlayerInfo.Instance.dailyQuest.AchieveFixMission(EMissionType.PlayPvP);
        if (pvpBattleRoyal.roomType != ENetRoomType.BattleRoyal_Bot)
            PlayerInfo.Instance.seasonPath.AddMissionCount(ESeasonPathType.BattleRoyal, EMissionType.PlayBattleRoyal, 1);
        var isWinner = result.TryWinner(out var rank);
        if (GetResultRanks(1) != null)
        {
            WinnerFx(isWinner);
            return;
        }
        var share = (float)rank / Math.Max(1, pvpBattleRoyal.battleRoyalAliveUsers.Count + pvpBattleRoyal.deadUsers.Count);
        PuzzleWorld.instance.SetBattleRoyalResultMotion(share <= 0.2f ? 0 : share <= 0.4f ? 1 : share <= 0.7f ? 2 : 3);
        hud.OnExit();
        PuzzlePresenterController.instance.HoldsMissions = false;
        SoundManager.PlayOneShot(ESOUND_EFFECT.battleroyal_gameover);
        resultGameOverFx.Shown(true);
        Object.After(GameOverSeconds, () => CommonUIInstance.instance.Cover(this.Stay, () =>
        {
            ShowResult();
            CommonUIInstance.instance.SetFadeInOut(false);
        }));
    }

    private void ShowResult()
    {
        isResultRefresh_ = true;
        clap.OnExit();
        ClearStage();
        result.UpdateResult();
        PuzzleWorld.instance.SetWorldCameraResult();
    }

    /// <summary>Shows the winner, once in each battle, to the winner and to all who still watch.</summary>
    private void WinnerFx(bool isWinner)
    {
        hasWinnerShow = true;
        PuzzlePresenterController.instance.HoldsMissions = true;
        Start(WhenSeen(this.Stay.Then(() => ShowWinner(isWinner))));
    }

    /// <summary>Starts the film after the player has closed whatever lies over the result, such as a dancer's card or the missions of the day.</summary>
    private static IEnumerator<Wait> WhenSeen(Action film)
    {
        yield return Wait.Until(static () => Celebrations.instance.IsOver && CommonUIInstance.instance is { OpenWindow: null, IsFading: false }
            && PuzzlePresenterController.instance.dailyMissionPuzzleResult is not { IsRead: false });
        film();
    }

    private void ShowWinner(bool isWinner)
    {
        Object.CancelTweens();
        if (puzzleCamera.IsEnabled) HUD.LeaveBoard(() => Hail(isWinner));
        else Hail(isWinner);
    }

    private void Hail(bool isWinner)
    {
        ClearStage();
        result.DisablePanel();
        if (isWinner) PuzzleWorld.instance.SetWorldCameraResult();
        var winner = OtherInfo.instance.GetDirectOtherInfo(resultRanks[0].Sn).avatar;
        if (isWinner) resultFirstFx.Shown(true);
        else resultWinnerFx.Say(winner.nick);
        SoundManager.PlayOneShot(ESOUND_EFFECT.battleroyal_1st);
        PuzzleWorld.instance.LoadBattleRoyalVideo(EPuzzleVideoType.Winner, winner);
        Object.After(isWinner ? Shout.Seconds : GainCall.Seconds, () =>
        {
            SoundManager.PauseBGM(true);
            PuzzleWorld.instance.PlayBattleRoaylVideo(static () => { });
            clap.Set(!isWinner);
            Object.After(ApplauseSeconds, EndApplause);
        });
    }

    private void EndApplause()
    {
        Object.CancelTweens();
        SoundManager.PauseBGM(false);
        ShowResult();
    }

    private void ClearStage()
    {
        puzzleCamera.IsEnabled = false;
        HUD.HUDDisable();
        hud.OnExit();
        foreach (var call in (ReadOnlySpan<UiPart>)[aliveCountFx, koBonusFx, shuffleFx, idleFx]) call.Hidden();
        optionPanel.Hidden();
        btnOption.Hidden();
    }
}
