using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>The end of a duel, from the server's word that time is up to the way back to the menu.</summary>
public partial class DuelGamePresenter
{
    /// <summary>How long the last blocks may still fall and score. After that the server counts without them.</summary>
    private const float LongestSettlingSeconds = 6;

    private IDisposable lossWatcher = null!;
    private UIPuzzleOneVsOneResult result = null!;
    private UiBox otherWaitPanel = null!;
    private Button btnGoMain = null!, btnOption = null!;
    private UiBox optionPanel = null!;

    /// <summary>Whether the time is up, and whether there is a result.</summary>
    private bool isOver, hasResult;

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    public void ReturnToMain()
    {
        lossWatcher.Dispose();
        PuzzleWorld.instance.OnExit();
        puzzleMgr_.ToggleMatchHinter(false);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN, this.Stay);
    }

    private void BuildEnd()
    {
        result = this.AddPart(new UIPuzzleOneVsOneResult()).Fill();
        otherWaitPanel = this.AddImage("panel_popup").Untouchable().At(UIPuzzleResult.Aside, 0).Size(520, 130).Hidden().Box;
        otherWaitPanel.AddPart(new Spinner()).At(Anchor.Left, 46, 0).Scale(0.6f);
        otherWaitPanel.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_TEXT_LOAD_WATITING"), Styles.Heading).Fill(new Margins(110, 10, 24, 10));
        (btnOption, optionPanel) = HUD.buttonPlace.AddSettings(Anchor.Center);
        btnGoMain = this.AddPrimary("UI_LEAVE").Named("Btn_GoMain").At(Anchor.Bottom, UIPuzzleResult.Aside, 24).Hidden().OnTap(() =>
        {
            btnGoMain.IsInteractable = false;
            PlayerLevelManager.LevelUpCheck(this.Stay.Then(ReturnToMain));
        });
    }

    private void FollowEnd()
    {
        lossWatcher = pvpDuel_.OnLost(ReturnToMain, StandStill, inGame: true).AddTo(this);
        pvpDuel_.duelState.Subscribe(this, static (state, game) => game.Follow(state)).AddTo(this);
        pvpDuel_.live.On<AckPvpGameResult>(ranking => Take(ranking.Ranks ?? [])).AddTo(this);
    }

    protected override void StandStill()
    {
        isOver = true;
        pvpTimer.SetTimer(0, 0);
        winningFx.ForceStop();
        countDownFx.Hidden();
        base.StandStill();
    }

    private void Follow(EDuelConnectState state)
    {
        // The loading screen reports these states itself until it has handed over to the game.
        if (state is EDuelConnectState.Nothing or EDuelConnectState.LoadingTimeOut && !hasResult && pvpDuel_.isPuzzleScenePlay)
        {
            CallOff(state == EDuelConnectState.Nothing ? "SYS_POPUP_DUEL_ROOM_NON_EXISTENT" : "SYS_POPUP_OTHER_USER_GIVE_UP_COMPETITION", ReturnToMain);
        }
        if (state is not EDuelConnectState.PuzzleEnd || isOver) return;
        // Only an opponent who leaves ends a duel before its time. This kind of notice leaves the result's title free.
        if (pvpTimer.GetRemainedTimeSec() > 1)
        {
            var rival = OtherInfo.instance.GetDirectOtherInfo(GetOneVsOneOtherInfo()).avatar.nick;
            CommonUIInstance.instance.noticeWindow.Set(
                ENoticeType.Confirm, LanguageDataTable.GetSystemLanguage("SYS_NOTICE_OTHER_LEAVE").With(rival));
        }
        else
        {
            HUD.CallTimeUp();
        }
        Start(OnGameWait());
    }

    /// <summary>Waits until the last blocks have fallen, because they still score, and sends the score once.</summary>
    private IEnumerator<Wait> OnGameWait()
    {
        isOver = true;
        puzzleMgr_.ToggleSwipeInput(false);
        puzzleMgr_.ToggleMatchHinter(false);
        HUD.TakeSkillAway();
        winningFx.ForceStop();
        countDownFx.Hidden();
        EndDances();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_lastmission_alarm);
        var latest = World.Clock.Time + LongestSettlingSeconds;
        yield return Wait.Until(() => puzzleMgr_.state.CurrentValue == EPuzzleState.Idle || World.Clock.Time >= latest);
        var (turns, score) = (puzzleMgr_.danceRecord, puzzleMgr_.curScore.Value);
        pvpDuel_.live.Send(new ReqPvpGameResult((ushort)turns.perfect.Value, (ushort)turns.great.Value, (ushort)turns.cool.Value, 1, (uint)score));
        yield return Wait.Seconds(1);
        otherWaitPanel.Shown(!hasResult);
    }

    private void Take(SPvpGameResultInfo[] ranks)
    {
        // A repeated result would pay the reward again.
        if (hasResult) return;
        (hasResult, isOver) = (true, true);
        lossWatcher.Dispose();
        StopRoutines();
        winningFx.ForceStop();
        otherWaitPanel.Hidden();
        if (Array.Find(ranks, static entry => SockClient.IsMe(entry.Sn)) is { } own)
        {
            isPlayerWin_ = own.Rank == 1;
            if (!pvpDuel_.IsFriendly)
            {
                PlayerInfo.Instance.pages.Profile.Change(() =>
                {
                    var detail = PlayerInfo.Instance.detail;
                    detail.duelRecord = isPlayerWin_ ? detail.duelRecord with { win = detail.duelRecord.win + 1 } : detail.duelRecord with { lose = detail.duelRecord.lose + 1 };
                });
            }
            Possessions.Instance.Book(new SObtain(EPresentType.DEN, own.Den + own.DenBonus), new SObtain(EPresentType.EXP, own.Exp + own.ExpBonus));
            if (!pvpDuel_.IsFriendly) PlayerInfo.Instance.dailyQuest.AchieveFixMission(EMissionType.PlayPvP);
            ContentInfo.Instance.ranking.RefreshBattlePoint(own.Bsp);
        }
        HUD.LeaveBoard(() => ShowResult(ranks));
    }

    private void ShowResult(SPvpGameResultInfo[] ranks)
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_clear);
        result.Set(ranks, isPlayerWin_);
        puzzleMgr_.SetState(EPuzzleState.Result);
        puzzleCamera.IsEnabled = false;
        HUD.HUDDisable();
        oneVsOneHud.OnExit();
        // The last blocks may have begun another dance time.
        EndDances();
        optionPanel.Hidden();
        btnOption.Hidden();
        btnGoMain.Shown(true);
        EscapeManager.PushEscape(Object.Id, btnGoMain.Click);
        ShowWinner(Array.TrueForAll(ranks, static entry => entry.Rank == 1));
        Chat.mainChatPreview.Open(EChatChannelType.Duel, isAside: true);
    }

    /// <summary>Lets the player celebrate in front after a win, and step back after a loss.</summary>
    private void ShowWinner(bool isShared)
    {
        if (isShared) PuzzleWorld.instance.ShareVictory();
        if (isPlayerWin_) PuzzleWorld.instance.PlayerAvatarEnter();
        else PuzzleWorld.instance.PlayerAvatarExit();
        PuzzleWorld.instance.SetWorldCameraResult();
    }
}
