using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The stage behind the board: the place that belongs to the play.</summary>
public sealed class PuzzleWorld : SingleComponent<PuzzleWorld>
{
    private const int LastTableWorld = 7;

    /// <summary>How long the camera follows the same path.</summary>
    private const float WalkSeconds = 25;

    /// <summary>From this combo on the crowd can't jump any higher.</summary>
    private const float BestCombo = 7;

    /// <summary>How long the crowd cheers after a turn, and after the last one of a play that is won.</summary>
    private const float TurnSeconds = 4, WinSeconds = 20;

    private StagePlace place = null!;
    private PuzzleWorldFxController stars = null!;
    private VersusFilm versus = null!;
    private BattleRoyalFilm royal = null!;
    private GameOverFilm gameOver = null!;
    private PuzzleAvatar? puzzleAvatar_;
    private EPuzzleMissionType currMissionType;
    private string currRival = "";

    public EPuzzleWorldType currWorldType_ { get; private set; }

    /// <summary>False while a film is shown instead.</summary>
    public bool IsSeen
    {
        get => place.Eye.Object.IsShown;
        set => place.Eye.Object.IsShown = value;
    }

    /// <summary>Turns to the place of the stage that is about to be played.</summary>
    public void SetWorld()
    {
        currWorldType_ = Choose(PuzzleManager.instance.levelId.Value);
        place.Show(currWorldType_);
        stars.Set();
        versus.Hide();
    }

    /// <summary>How high the dancer's hair reaches, in pixels of the window; 0 while nobody is seen here.</summary>
    public float DancerTop => IsSeen && puzzleAvatar_?.Top is { } top ? place.Eye.Object.Get<Camera>()!.ToScreen(top).Y : 0;

    /// <summary>Whether the film that begins the play can be shown.</summary>
    public bool IsFilmReady => PlayerInfo.Instance.puzzle.gameType == EPuzzlePlayType.BattleRoyal ? royal.IsReady : versus.IsReady;

    /// <summary>Builds the sets of the films that the play may show.</summary>
    public void PrepareFilms()
    {
        gameOver.Prepare();
        if (PuzzlePresenterController.instance.fxLoder?.GetTimeline(EPuzzleFxType.BattleIntro) != null) versus.Prepare();
        if (PlayerInfo.Instance.puzzle.gameType == EPuzzlePlayType.BattleRoyal) royal.Prepare();
    }

    /// <summary>Makes ready the film of a battle.</summary>
    public void LoadVideo(EPuzzleVideoType _video_type) => versus.Load(_video_type);

    /// <param name="_callback">Runs when the film is over.</param>
    public void PlayVideo(Action _callback) => versus.Play(_callback);

    /// <summary>Makes ready the film that begins a battle royal, or the one that shows its winner.</summary>
    /// <param name="_video_type">The kind of film.</param>
    /// <param name="_avatar_info">The winner; an empty record is the player.</param>
    public void LoadBattleRoyalVideo(EPuzzleVideoType _video_type, SAvatarInfo _avatar_info) => royal.Load(_video_type, _avatar_info);

    /// <inheritdoc cref="PlayVideo"/>
    public void PlayBattleRoaylVideo(Action _callback) => royal.Play(_callback);

    /// <summary>Restarts the avatar for the next play. If the kind of mission or the rival has changed, another avatar replaces it.</summary>
    public void ResfreshAvatar()
    {
        var (mission, rival) = (MyPuzzleLevel.instance.missionType, PuzzleRival.Record?.nick ?? "");
        if (mission != currMissionType || rival != currRival || puzzleAvatar_ == null)
        {
            var isFirst = puzzleAvatar_ == null;
            puzzleAvatar_?.OnExit();
            (currMissionType, currRival) = (mission, rival);
            puzzleAvatar_ = new SceneObject("Dancer").Add(AvatarOfPlay());
            place.Eye.KeepsFeet = puzzleAvatar_.KeepsFeet;
            if (isFirst) place.Eye.Begin(puzzleAvatar_.IntroDistance);
            puzzleAvatar_.CreatePuzzleAvatar();
        }
        puzzleAvatar_.PlayRestart();
    }

    /// <summary>Shows who leads a duel.</summary>
    public void PlayerAvatarEnter() => puzzleAvatar_?.PlayerAvatarEnter();

    /// <inheritdoc cref="PlayerAvatarEnter"/>
    public void PlayerAvatarExit() => puzzleAvatar_?.PlayerAvatarExit();

    /// <summary>Shows that both players have won a duel.</summary>
    public void ShareVictory() => puzzleAvatar_?.ShareVictory();

    /// <summary>Shows the light around the avatar whose dance time has begun.</summary>
    public void PlayDanceTimeFx(bool _is_player)
    {
        if (_is_player) puzzleAvatar_?.PlayPlayerDanceTimeFx();
        else puzzleAvatar_?.PlayOtherDanceTimeFx();
    }

    public void StopDanceTimeFx(bool _is_player)
    {
        if (_is_player) puzzleAvatar_?.StopPlayerDanceTimeFx();
        else puzzleAvatar_?.StopOtherDanceTimeFx();
    }

    /// <inheritdoc cref="PuzzleAvatar.PlayOtherBlow"/>
    public void PlayOtherBlow() => puzzleAvatar_?.PlayOtherBlow();

    /// <inheritdoc cref="PuzzleAvatar.PlayOtherSkillFx"/>
    public void PlayOtherSkillFx() => puzzleAvatar_?.PlayOtherSkillFx();

    /// <summary>Takes the avatar out of sight, or brings it back.</summary>
    public void PlayerAvatarTrickActive(bool _active, bool _is_player_avatar_including) =>
        puzzleAvatar_?.AvatarTrickActive(_active, _is_player_avatar_including);

    public void SetWorldCameraIntro() => place.Eye.ShowIntro();

    public void SetWorldCameraResult()
    {
        place.Eye.Approach(puzzleAvatar_?.ResultDistance ?? 1);
        // The result has stars of its own, and its window would cut these.
        stars.GoOut();
        royal.Hide();
        puzzleAvatar_?.PlayResultMotions();
    }

    /// <summary>Shows that a player has dropped out of a battle royal.</summary>
    public void SetOtherDead(long _sn) => puzzleAvatar_?.SetOtherDead(_sn);

    /// <summary>Plays the avatar's reaction to its place in a battle royal, from 0 for proud to 3 for crushed.</summary>
    public void SetBattleRoyalResultMotion(int _type)
    {
        PlayerAvatarTrickActive(false, false);
        puzzleAvatar_?.SetBattleRoyalResultMotion(_type);
    }

    public void SetBattleKoCamera()
    {
        place.Eye.Punch(0.3f, 1.4f);
        place.Eye.Shake(0.025f, 0.5f);
    }

    public void OnExit()
    {
        versus.Hide();
        royal.Hide();
    }

    protected override void OnStart()
    {
        var play = PuzzleManager.instance;
        play.state.Subscribe(this, static (state, world) => world.Enter(state)).AddTo(this);
        play.comboCnt.Where(static combo => combo == 0)
            .Subscribe(this, static (_, world) => world.place.Cheer(MathF.Min(PuzzleManager.instance.lastComboCnt / BestCombo, 1), TurnSeconds)).AddTo(this);
        play.perfSkillActuator_.OnPerfSkillActivatedAsObservable().Subscribe(this, static (_, world) =>
        {
            world.place.Eye.Punch(0.16f, 0.8f);
            world.puzzleAvatar_?.PlayPerfSkillMotion();
        }).AddTo(this);
        play.npcSkillActuator_.OnNpcSkillActivatedAsObservable().Subscribe(this, static (_, world) =>
        {
            world.place.Eye.Shake(0.02f, 0.6f);
            world.PlayOtherSkillFx();
        }).AddTo(this);
    }

    protected override void OnFirstWake()
    {
        place = Object.Add<StagePlace>();
        stars = new SceneObject("Stars", Object).Add<PuzzleWorldFxController>();
        stars.Object.Add(new DrawGroup { Layers = PuzzleLayers.Place });
        versus = new SceneObject("Versus", Object).Add<VersusFilm>();
        royal = new SceneObject("Royal", Object).Add<BattleRoyalFilm>();
        gameOver = new SceneObject("GameOver", Object).Add<GameOverFilm>();
    }

    /// <summary>Starts the camera's changes of path, also when a story between two stages has hidden the world.</summary>
    protected override void OnShow() => Start(ChangeWalks());

    private void Enter(EPuzzleState state)
    {
        place.Mourn(state == EPuzzleState.GameOver && puzzleAvatar_ is not { IsWonAtEnd: true });
        if (state == EPuzzleState.Clear) place.Cheer(1, WinSeconds);
        if (state == EPuzzleState.GameOver) gameOver.Play();
        else if (state == EPuzzleState.Continue) gameOver.GoOn();
        else if (state == EPuzzleState.Load) gameOver.End();
    }

    private IEnumerator<Wait> ChangeWalks()
    {
        while (true)
        {
            place.Eye.Walk = World.LooksRandom.Next(1, 6);
            yield return Wait.Seconds(WalkSeconds);
        }
    }

    private static PuzzleAvatar AvatarOfPlay() => (MyPuzzleLevel.instance.missionType, PlayerInfo.Instance.puzzle.gameType) switch
    {
        (EPuzzleMissionType.BlockRemoval, _) when TutorialManager.isCurrStageFirstTutorial => new PuzzleFirstTutorialAvatar(),
        (EPuzzleMissionType.BlockRemoval, _) => new PuzzleAvatar(),
        (EPuzzleMissionType.NpcBattle, _) => new PuzzleBattleAvatar(),
        (_, EPuzzlePlayType.WorldBoss) => new PuzzleWorldBossAvatar(),
        (_, EPuzzlePlayType.PvP1_1) => new PuzzlePVPAvatar(),
        (_, EPuzzlePlayType.BattleRoyal) => new PuzzleBattleRoyalAvatar(),
        _ => new PuzzleAvatar(),
    };

    private static EPuzzleWorldType Choose(int stage)
    {
        if (stage == PuzzleManager.ShowStage) return EPuzzleWorldType.ShowStage;
        return PlayerInfo.Instance.puzzle.kind.World
            ?? (PuzzleDataTable.GetCurrStageWorldType(stage) is >= 1 and <= LastTableWorld and var world ? (EPuzzleWorldType)(world + 1) : EPuzzleWorldType.Training);
    }
}
