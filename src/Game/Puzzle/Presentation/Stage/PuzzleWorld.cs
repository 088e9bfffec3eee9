using R3;

namespace GameLib;

/// <summary>The stage behind the board: the place that belongs to the play.</summary>
public sealed class PuzzleWorld : SingleComponent<PuzzleWorld>
{
    private const int LastTableWorld = 7;

    /// <summary>How long the camera takes the same walk.</summary>
    private const float WalkSeconds = 25;

    private StagePlace place = null!;
    private PuzzleWorldFxController stars = null!;
    private VersusFilm versus = null!;
    private GameOverFilm gameOver = null!;
    private PuzzleAvatar? puzzleAvatar_;
    private EPuzzleMissionType currMissionType;

    public EPuzzleWorldType currWorldType_ { get; private set; }

    /// <summary>Whether the place of the play can be seen.</summary>
    public bool isReady => place.IsReady;

    /// <summary>Off while a film is shown in its place.</summary>
    public bool IsSeen
    {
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

    /// <summary>Makes ready the film of a battle.</summary>
    public void LoadVideo(EPuzzleVideoType _video_type) => versus.Load(_video_type);

    /// <param name="_callback">Runs when the film is over.</param>
    public void PlayVideo(Action _callback) => versus.Play(_callback);

    /// <summary>Lets the avatar begin anew, or brings another one when the play is of another kind.</summary>
    public void ResfreshAvatar()
    {
        if (MyPuzzleLevel.instance.missionType != currMissionType || puzzleAvatar_ == null)
        {
            puzzleAvatar_?.OnExit();
            currMissionType = MyPuzzleLevel.instance.missionType;
            puzzleAvatar_ = new SceneObject("Dancer").Add<PuzzleAvatar>();
            puzzleAvatar_.CreatePuzzleAvatar();
            puzzleAvatar_.avatar_?.Object.GetOrAdd<AvatarShadow>();
        }
        puzzleAvatar_.PlayRestart();
    }

    /// <summary>Takes the avatar out of sight, or brings it back.</summary>
    public void PlayerAvatarTrickActive(bool _active, bool _is_player_avatar_including) =>
        puzzleAvatar_?.AvatarTrickActive(_active, _is_player_avatar_including);

    public void SetWorldCameraIntro() => place.Eye.ShowIntro();

    public void SetWorldCameraResult()
    {
        place.Eye.ShowResult();
        puzzleAvatar_?.PlayResultMotions();
    }

    public void SetBattleKoCamera()
    {
        place.Eye.Punch(0.3f, 1.4f);
        place.Eye.Shake(0.05f, 0.5f);
    }

    public void OnExit() => versus.Hide();

    protected override void OnStart()
    {
        var play = PuzzleManager.instance;
        play.state.Subscribe(this, static (state, world) => world.Enter(state)).AddTo(this);
        play.perfSkillActuator.OnPerfSkillActivatedAsObservable().Subscribe(this, static (_, world) =>
        {
            world.place.Eye.Punch(0.16f, 0.8f);
            world.puzzleAvatar_?.PlayPerfSkillMotion();
        }).AddTo(this);
        play.npcSkillActuator.OnNpcSkillActivatedAsObservable().Subscribe(place.Eye, static (_, eye) => eye.Shake(0.04f, 0.6f)).AddTo(this);
    }

    protected override void OnFirstWake()
    {
        place = Object.Add<StagePlace>();
        stars = new SceneObject("Stars", Object).Add<PuzzleWorldFxController>();
        stars.Object.Add(new DrawGroup { Layers = PuzzleLayers.Place });
        versus = new SceneObject("Versus", Object).Add<VersusFilm>();
        gameOver = new SceneObject("GameOver", Object).Add<GameOverFilm>();
        Start(ChangeWalks());
    }

    private void Enter(EPuzzleState state)
    {
        place.Mourn(state == EPuzzleState.GameOver);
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

    private static EPuzzleWorldType Choose(int stage)
    {
        if (stage == PuzzleManager.ShowStage) return EPuzzleWorldType.ShowStage;
        return PlayerInfo.Instance.puzzle.kind.World
            ?? (PuzzleDataTable.GetCurrStageWorldType(stage) is >= 1 and <= LastTableWorld and var world ? (EPuzzleWorldType)(world + 1) : EPuzzleWorldType.Training);
    }
}
