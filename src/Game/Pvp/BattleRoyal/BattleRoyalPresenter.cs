using R3;

namespace GameLib;

/// <summary>
/// Leads a battle royal from the opening of the loading screen to the lobby. Who strikes whom is in
/// BattleRoyalPresenter.Blows, the end is in BattleRoyalPresenter.End.
/// </summary>
public sealed partial class BattleRoyalPresenter : UiPart
{
    /// <summary>The count-in before the first move, and how long those in the film may take to dress, in seconds.</summary>
    private const int CountIn = 2;

    private const float LongestDressing = 3;

    private UIPuzzleBattleRoyalHud hud = null!;
    private BannerCall redAlertFx = null!;
    private DuelWarmUp warmUp = null!;
    private Routine? corLifeTimer_;
    private bool hasBegun;

    public required UIPuzzleCommonHud HUD { get; init; }

    public required Camera puzzleCamera { get; init; }

    public required PuzzleFxLoader fxLoader { get; init; }

    private static PuzzleManager puzzleMgr_ => PuzzleManager.instance;

    private static PvpBattleRoyal pvpBattleRoyal => CommonModulesInstance.instance.pvpBattleRoyal;

    private static long Me => PlayerInfo.Instance.playerSN;

    private static long Now => ANetManager.Instance.unixTimeStamp;

    protected override void Build()
    {
        hud = HUD.AddRace(new UIPuzzleBattleRoyalHud { presenter = this }).ArmedIn(HUD.Aside, HUD.boardCenterPos);
        redAlertFx = HUD.boardCenterPos.AddPart(new BannerCall("icon_bell", "SYS_TEXT_PUZZLE_RED_ZONE"));
        warmUp = HUD.boardCenterPos.AddPart(new DuelWarmUp());
        BuildCalls();
        BuildEnd();
    }

    protected override void OnStart()
    {
        HUD.Init();
        puzzleMgr_.state.Subscribe(this, static (state, game) => game.Enter(state)).AddTo(this);
        puzzleMgr_.shuffleLifeCnt.Subscribe(this, static (lives, game) => game.ShowLives(lives)).AddTo(this);
        puzzleMgr_.redZoneActuator.RedAlert.Subscribe(this, static (isOn, game) => game.redAlertFx.Shown(isOn)).AddTo(this);
        pvpBattleRoyal.usersChangedCheck.Subscribe(hud, static (_, hud) => hud.SetUserSlot(pvpBattleRoyal.battleRoyalAliveUsers, pvpBattleRoyal.deadUsers)).AddTo(this);
        FollowBlows();
        FollowEnd();
        PlayerInfo.Instance.dailyQuest.AchieveFixMission(EMissionType.PlayPvP);
        PlayGame();
    }

    private void PlayGame()
    {
        puzzleMgr_.perfSkillActuator.SetPerfSkill(PerfSkillDataTable.GetPerfomanceSkillInfo(PlayerInfo.Instance.puzzle.skillIdx));
        puzzleMgr_.StartGame(MyPuzzleLevel.BattleLevelId(pvpBattleRoyal.currBattleRoyalStage), 0);
        puzzleMgr_.pvpController.On(true);
        PuzzleWorld.instance.SetWorld();
        PuzzleWorld.instance.ResfreshAvatar();
        fxLoader.Load(EPuzzleFxType.BattleRoyalIntro);
        fxLoader.Load(EPuzzleFxType.BattleRoyalWinner);
        fxLoader.Dress(null);
        HUD.UpdateHud();
        HUD.ShowHud(true);
        puzzleCamera.IsEnabled = false;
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
                puzzleMgr_.ToggleSwipeInput(true);
                puzzleMgr_.redZoneActuator.On(pvpBattleRoyal.playFrom);
                corLifeTimer_ = Start(LifeTimer());
                break;
            case EPuzzleState.Dead:
                ReportDeath();
                break;
        }
    }

    /// <summary>All see the film at the same second, and the count-in ends when everybody may move.</summary>
    private IEnumerator<Wait> BeginIntro()
    {
        SoundManager.PauseBGM(true);
        var latest = World.Clock.Time + LongestDressing;
        yield return Wait.Until(() => fxLoader.isReady || World.Clock.Time >= latest);
        PuzzleWorld.instance.LoadBattleRoyalVideo(EPuzzleVideoType.Intro, default);
        pvpBattleRoyal.isLoadComplete = true;
        pvpBattleRoyal.SetReady(true);
        yield return Wait.Until(static () => pvpBattleRoyal.isPuzzleScenePlay);
        var isOver = false;
        PuzzleWorld.instance.PlayBattleRoaylVideo(() => isOver = true);
        pvpBattleRoyal.UnloadLoadingScene();
        yield return Wait.Until(() => isOver);
        SoundManager.PlayBGM(PlayerInfo.Instance.puzzle.kind.Music);
        SoundManager.PauseBGM(false);
        puzzleCamera.IsEnabled = true;
        yield return Wait.For(StageEntrance.Play(HUD));
        yield return Wait.For(warmUp.Run(pvpBattleRoyal.playFrom, CountIn));
        puzzleMgr_.GoOnFrom(EPuzzleState.Ready);
    }

    private IEnumerator<Wait> LifeTimer()
    {
        while (true)
        {
            hud.RefreshScore(TimeSpan.FromSeconds(Math.Max(0, Now - pvpBattleRoyal.playFrom)));
            yield return Wait.Seconds(0.25f);
        }
    }
}
