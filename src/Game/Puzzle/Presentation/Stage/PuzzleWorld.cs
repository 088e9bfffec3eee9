using R3;

namespace GameLib;

/// <summary>The stage behind the board: the place that belongs to the play.</summary>
public sealed class PuzzleWorld : SingleComponent<PuzzleWorld>
{
    private const int LastTableWorld = 7;

    private StageBackdrop backdrop = null!;

    public EPuzzleWorldType currWorldType_ { get; private set; }

    /// <summary>Whether the place of the play can be seen.</summary>
    public bool isReady => backdrop.IsReady;

    /// <summary>Turns to the place of the stage that is about to be played.</summary>
    public void SetWorld()
    {
        currWorldType_ = Choose(PuzzleManager.instance.levelId.Value);
        backdrop.Show(currWorldType_);
    }

    public void ResfreshAvatar() => backdrop.Dancer.Enter(PuzzleManager.instance.levelId.Value);

    public void SetWorldCameraIntro() { }

    public void SetWorldCameraResult() { }

    public void SetBattleKoCamera() { }

    public void OnExit() { }

    protected override void OnStart()
    {
        var play = PuzzleManager.instance;
        play.state.Subscribe(backdrop, static (state, backdrop) => backdrop.Mourn(state == EPuzzleState.GameOver)).AddTo(this);
        Observable.Merge(play.danceRecord.great, play.danceRecord.perfect).Where(static count => count > 0)
            .Subscribe(backdrop.Dancer, static (_, dancer) => dancer.Cheer()).AddTo(this);
    }

    protected override void OnFirstWake() => backdrop = Object.Add<StageBackdrop>();

    private static EPuzzleWorldType Choose(int stage)
    {
        if (stage == PuzzleManager.ShowStage) return EPuzzleWorldType.ShowStage;
        return PlayerInfo.Instance.puzzle.gameType switch
        {
            EPuzzlePlayType.License => EPuzzleWorldType.License,
            EPuzzlePlayType.MasterChallenge => EPuzzleWorldType.MasterChallenge,
            _ => PuzzleDataTable.GetCurrStageWorldType(stage) is >= 1 and <= LastTableWorld and var world ? (EPuzzleWorldType)(world + 1) : EPuzzleWorldType.Training,
        };
    }
}
