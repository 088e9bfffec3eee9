using GameLib.Foundation;
using GameLib.Live;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using R3;

namespace GameLib.Pvp;

/// <summary>Leads a match with others from the opening of the loading screen to the first move.</summary>
public abstract class VersusPresenter : UiPart
{
    /// <summary>How long the count-in before the first move takes.</summary>
    private const int CountInSeconds = 2;

    private const float LongestDressingSeconds = 3;

    private DuelWarmUp warmUp = null!;

    public required UIPuzzleCommonHud HUD { get; init; }

    public required Camera puzzleCamera { get; init; }

    public required PuzzleFxLoader fxLoader { get; init; }

    protected static PuzzleManager puzzleMgr_ => PuzzleManager.instance;

    protected static long Me => PlayerInfo.Instance.playerSN;

    protected bool hasBegun { get; private set; }

    protected abstract PvpCore Match { get; }

    /// <summary>The second of the first move, by the server's clock.</summary>
    protected abstract long PlayFrom { get; }

    /// <summary>Whether the others are playing already. A slow machine then skips films and announcements, to catch up.</summary>
    private bool IsLate => ANetManager.Instance.unixTimeStamp >= PlayFrom;

    protected override void Build() => warmUp = HUD.boardCenterPos.AddPart(new DuelWarmUp());

    protected override void OnStart()
    {
        HUD.Init();
        puzzleMgr_.state.Subscribe(this, static (state, game) => game.Enter(state)).AddTo(this);
    }

    /// <summary>Loads the film in which the players meet.</summary>
    protected abstract void LoadFilm();

    /// <summary>Tells the server that the match can begin.</summary>
    protected abstract void TellReady();

    protected abstract void PlayFilm(Action ended);

    /// <summary>Starts the play for everybody.</summary>
    protected abstract void Begin();

    protected void PlayGame(int level, bool isRoyal)
    {
        puzzleMgr_.perfSkillActuator_.SetPerfSkill(PerfSkillDataTable.GetPerfomanceSkillInfo(PlayerInfo.Instance.puzzle.skillIdx));
        puzzleMgr_.StartGame(level, 0);
        puzzleMgr_.pvpController_.On(isRoyal);
        PuzzleWorld.instance.SetWorld();
        PuzzleWorld.instance.ResfreshAvatar();
        fxLoader.FxPreload();
        HUD.UpdateHud();
        HUD.ShowHud(true);
        puzzleCamera.IsEnabled = false;
    }

    /// <summary>The match is over without a result.</summary>
    protected void CallOff(string why, Action leave)
    {
        StandStill();
        CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage(why), leave);
    }

    /// <summary>Ends film, clock and play, behind the message that there will be no result.</summary>
    protected virtual void StandStill()
    {
        StopRoutines();
        warmUp.Hidden();
        PuzzleWorld.instance.OnExit();
        puzzleMgr_.ToggleSwipeInput(false);
        puzzleMgr_.ToggleMatchHinter(false);
        puzzleMgr_.pvpController_.Off();
        Match.UnloadLoadingScene();
    }

    protected virtual void Enter(EPuzzleState state)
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
                if (IsLate) puzzleMgr_.GoOnFrom(EPuzzleState.Intro);
                else HUD.SetIntro();
                break;
            case EPuzzleState.Play when !hasBegun:
                hasBegun = true;
                Begin();
                break;
        }
    }

    /// <summary>All see the film at the same second, and the count-in ends when everybody may move.</summary>
    private IEnumerator<Wait> BeginIntro()
    {
        SoundManager.PauseBGM(true);
        // The server is told only when the film can be shown. If it was told before, everybody would have to wait for this player's dancers to dress.
        LoadFilm();
        var latest = World.Clock.Time + LongestDressingSeconds;
        yield return Wait.Until(() => PuzzleWorld.instance.IsFilmReady || World.Clock.Time >= latest);
        Match.isLoadComplete = true;
        TellReady();
        yield return Wait.Until(() => Match.isPuzzleScenePlay);
        var isOver = false;
        PlayFilm(() => isOver = true);
        yield return Wait.Until(() => isOver || IsLate || !PuzzleWorld.instance.IsSeen);
        Match.UnloadLoadingScene();
        yield return Wait.Until(() => isOver || IsLate);
        if (!isOver) PuzzleWorld.instance.OnExit();
        SoundManager.PlayBGM(PlayerInfo.Instance.puzzle.kind.Music);
        SoundManager.PauseBGM(false);
        PuzzleWorld.instance.SetWorldCameraIntro();
        yield return Wait.For(StageEntrance.Play(HUD, puzzleCamera));
        yield return Wait.For(warmUp.Run(PlayFrom, CountInSeconds));
        puzzleMgr_.GoOnFrom(EPuzzleState.Ready);
    }
}
