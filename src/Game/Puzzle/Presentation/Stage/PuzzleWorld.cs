namespace GameLib;

/// <summary>The stage behind the board: the place that belongs to the play.</summary>
public sealed class PuzzleWorld : SingleComponent<PuzzleWorld>
{
    private const int LastTableWorld = 7;

    private StageBackdrop backdrop = null!;

    public EPuzzleWorldType currWorldType_ { get; private set; }

    /// <summary>Turns to the place of the stage that is about to be played.</summary>
    public void SetWorld()
    {
        currWorldType_ = Choose(PuzzleManager.instance.levelId.Value);
        backdrop.Show(currWorldType_);
    }

    /// <summary>The avatars, the flight of the camera and the films before and after a battle come with them.</summary>
    public void ResfreshAvatar() { }

    public void SetWorldCameraIntro() { }

    public void SetWorldCameraResult() { }

    public void SetBattleKoCamera() { }

    public void OnExit() { }

    protected override void OnFirstWake() => backdrop = Object.Add<StageBackdrop>();

    private static EPuzzleWorldType Choose(int stage)
    {
        const int showStage = 700000;
        if (stage == showStage) return EPuzzleWorldType.ShowStage;
        return PlayerInfo.Instance.puzzle.gameType switch
        {
            EPuzzlePlayType.License => EPuzzleWorldType.License,
            EPuzzlePlayType.MasterChallenge => EPuzzleWorldType.MasterChallenge,
            _ => PuzzleDataTable.GetCurrStageWorldType(stage) is >= 1 and <= LastTableWorld and var world ? (EPuzzleWorldType)(world + 1) : EPuzzleWorldType.Training,
        };
    }
}
