using R3;

namespace GameLib;

/// <summary>
/// Leads a duel from the opening of the loading screen to the lobby. The server says when it begins and ends, and who has
/// won; the session and its clock are <see cref="PvpDuel"/>. Blows are in DuelGamePresenter.Blows, the end is in
/// DuelGamePresenter.End.
/// </summary>
public sealed partial class DuelGamePresenter : UiPart
{
    /// <summary>The count-in before the start, in whole seconds, and how long both avatars may take to dress.</summary>
    private const int CountIn = 2;

    private const float LongestDressing = 3;

    /// <summary>The seconds left at which the leader shows off.</summary>
    private static readonly int[] cutIns = [50, 20];

    private UIPuzzleOneVsOneHud oneVsOneHud = null!;
    private PuzzlePVPWinningFx winningFx = null!;
    private PuzzleCountdown countDownFx = null!;
    private BannerCall freezeFx = null!;
    private DuelWarmUp warmUp = null!;
    private PuzzlePVPTimer pvpTimer = null!;

    public required UIPuzzleCommonHud HUD { get; init; }

    public required Camera puzzleCamera { get; init; }

    public required PuzzleFxLoader fxLoader { get; init; }

    public ReactiveProperty<int> oneVsOneOtherScore_ { get; } = new(0);

    /// <summary>Whether the server ranked the player first.</summary>
    public bool isPlayerWin_ { get; private set; }

    private static PuzzleManager puzzleMgr_ => PuzzleManager.instance;

    private static PvpDuel pvpDuel_ => CommonModulesInstance.instance.pvpDuel;

    private static long Me => PlayerInfo.Instance.playerSN;

    /// <summary>The opponent, or 0 for none.</summary>
    public static long GetOneVsOneOtherInfo() => pvpDuel_.dualOtherSnList is [var opponent, ..] ? opponent : 0;

    public void RefreshOtherScore(int _score)
    {
        oneVsOneOtherScore_.Value = _score;
        oneVsOneHud.RefreshOtherScore(_score);
    }

    protected override void Build()
    {
        pvpTimer = Object.Add<PuzzlePVPTimer>();
        oneVsOneHud = HUD.AddRace(new UIPuzzleOneVsOneHud()).Collecting(HUD.Aside);
        HUD.Placed += oneVsOneHud.PlaceSpots;
        countDownFx = HUD.boardCenterPos.AddPart(new PuzzleCountdown());
        freezeFx = HUD.boardCenterPos.AddPart(new BannerCall("icon_lock", "SYS_TEXT_PUZZLE_FREEZE"));
        warmUp = HUD.boardCenterPos.AddPart(new DuelWarmUp());
        winningFx = HUD.AddPart(new PuzzlePVPWinningFx { fxLoader_ = fxLoader }).Fill();
        BuildEnd();
    }

    protected override void OnStart()
    {
        HUD.Init();
        puzzleMgr_.state.Subscribe(this, static (state, game) => game.Enter(state)).AddTo(this);
        pvpDuel_.playDuelUntil.Subscribe(this, static (until, game) => game.pvpTimer.SetTimer(pvpDuel_.playStartTs, until)).AddTo(this);
        pvpTimer.timeCount.Subscribe(this, static (left, game) => game.ShowTime(left)).AddTo(this);
        puzzleMgr_.danceActuator.ObserveDanceTime().Subscribe(this, static (isOn, game) => game.Dance(isOn)).AddTo(this);
        FollowBlows();
        FollowEnd();
        if (!pvpDuel_.IsFriendly) PlayerInfo.Instance.dailyQuest.AchieveFixMission(EMissionType.PlayPvP);
        PlayGame();
        Start(FollowLead());
    }

    protected override void OnShow() => World.Single<Display>().PauseChanged += OnPause;

    protected override void OnHide() => World.Single<Display>().PauseChanged -= OnPause;

    protected override void OnDestroy() => oneVsOneOtherScore_.Dispose();

    private void PlayGame()
    {
        puzzleMgr_.perfSkillActuator.SetPerfSkill(PerfSkillDataTable.GetPerfomanceSkillInfo(PlayerInfo.Instance.puzzle.skillIdx));
        puzzleMgr_.StartGame(MyPuzzleLevel.DuelLevelId(pvpDuel_.currDuelStage), 0);
        puzzleMgr_.pvpController.On(false);
        PuzzleWorld.instance.SetWorld();
        PuzzleWorld.instance.ResfreshAvatar();
        fxLoader.FxPreload();
        HUD.UpdateHud();
        HUD.ShowHud(true);
        oneVsOneHud.Set(OtherInfo.instance.GetDirectOtherInfo(GetOneVsOneOtherInfo()));
        puzzleCamera.IsEnabled = false;
        // From now on the two hear each other.
        Chat.Open(EChatChannelType.Duel);
    }

    private void Enter(EPuzzleState state)
    {
        switch (state)
        {
            case EPuzzleState.Load:
                // The interface has to answer meanwhile, but nobody may move a block yet.
                puzzleMgr_.ToggleSwipeInput(false);
                break;
            case EPuzzleState.Ready:
                Start(BeginIntro());
                break;
            case EPuzzleState.Intro:
                HUD.SetIntro();
                PuzzleWorld.instance.SetWorldCameraIntro();
                break;
            case EPuzzleState.Play when !hasBegun:
                hasBegun = true;
                puzzleMgr_.ToggleSwipeInput(!isOver);
                break;
            case EPuzzleState.Freeze:
                freezeFx.Shown(true);
                break;
        }
    }

    /// <summary>Both are shown, the board is dealt, and the count-in ends when the server lets the play begin.</summary>
    private IEnumerator<Wait> BeginIntro()
    {
        SoundManager.PauseBGM(true);
        var latest = World.Clock.Time + LongestDressing;
        yield return Wait.Until(() => fxLoader.isReady || World.Clock.Time >= latest);
        PuzzleWorld.instance.LoadVideo(EPuzzleVideoType.Intro);
        pvpDuel_.isLoadComplete = true;
        pvpDuel_.live.Say(TcpMsgID.REQ_PVP_GAME_READY);
        yield return Wait.Until(static () => pvpDuel_.isPuzzleScenePlay);
        var isOver = false;
        PuzzleWorld.instance.PlayVideo(() => isOver = true);
        pvpDuel_.UnloadLoadingScene();
        yield return Wait.Until(() => isOver);
        SoundManager.PlayBGM(PlayerInfo.Instance.puzzle.kind.Music);
        SoundManager.PauseBGM(false);
        puzzleCamera.IsEnabled = true;
        yield return Wait.For(StageEntrance.Play(HUD));
        yield return Wait.For(warmUp.Run(pvpDuel_.playStartTs, CountIn));
        puzzleMgr_.GoOnFrom(EPuzzleState.Ready);
    }

    private void ShowTime(int left)
    {
        HUD.timeGame.RefreshTimeCount(left);
        if (!hasBegun || isOver) return;
        countDownFx.Count(left);
        if (left == 0) puzzleMgr_.ToggleSwipeInput(false);
        if (!cutIns.Contains(left)) return;
        var isBehind = puzzleMgr_.curScore.Value < oneVsOneOtherScore_.Value;
        winningFx.Show(isBehind ? GetOneVsOneOtherInfo() : Me, isBehind ? Me : GetOneVsOneOtherInfo());
    }

    /// <summary>The leader dances in front. They don't change places for every block.</summary>
    private IEnumerator<Wait> FollowLead()
    {
        const float pause = 2;
        while (true)
        {
            yield return Wait.Seconds(pause);
            if (isOver) continue;
            if (puzzleMgr_.curScore.Value < oneVsOneOtherScore_.Value) PuzzleWorld.instance.PlayerAvatarExit();
            else PuzzleWorld.instance.PlayerAvatarEnter();
        }
    }

    private void OnPause(bool isPaused)
    {
        if (!isPaused) pvpDuel_.live.Say(TcpMsgID.REQ_PVP_GAME_STATE);
    }
}
