namespace GameLib;

/// <summary>
/// What lessons mean to the rest of the game: where they may begin, and what is different while one runs. The lessons
/// themselves lie further up, and are connected there.
/// </summary>
public static class TutorialManager
{
    public const int FIRST_TUTORIAL_STAGE = PuzzleManager.ShowStage;

    private const int FirstExam = 100201;

    private static readonly int[] forcePuzzleTutorialStages = [FIRST_TUTORIAL_STAGE, 1, 2];

    internal static Func<bool> isRunning = static () => false, isGuidingPlay = static () => false;

    /// <summary>Begins what the moment calls for, if anything.</summary>
    internal static Action<ETutorialMoment> comes = static _ => { };

    public static bool isTutorialProgress => isRunning();

    /// <summary>Whether a lesson leads through the present play.</summary>
    public static bool isPuzzleTutorialProgress => isGuidingPlay();

    /// <summary>Whether the present stage is the show of the very first lesson.</summary>
    public static bool isCurrStageFirstTutorial => Play.gameType == EPuzzlePlayType.Normal && Play.normal.stage == FIRST_TUTORIAL_STAGE;

    /// <summary>Whether losing the present play costs nothing.</summary>
    public static bool isCurrPuzzleStageForceTutorial => Play.gameType switch
    {
        EPuzzlePlayType.Normal => forcePuzzleTutorialStages.Contains(Play.normal.stage),
        EPuzzlePlayType.License => MyPuzzleLevel.LicenceGameLevelId(Play.license.target, Play.license.stage) == FirstExam,
        _ => false,
    };

    /// <summary>Whether packs are opened for free.</summary>
    public static bool isSupportPackTutorialProgress { get => Flags.SupportPack; set => Flags.SupportPack = value; }

    /// <summary>Whether clothes are taken apart without a question.</summary>
    public static bool isDisassemblyTutorialProgress { get => Flags.Disassembly; set => Flags.Disassembly = value; }

    private static SPuzzleGameInfo Play => PlayerInfo.Instance.puzzle;

    private static Shared Flags => World.Current.Single<Shared>();

    private sealed class Shared
    {
        public bool SupportPack, Disassembly;
    }

    /// <summary>Whether the first road is behind the player: then a play leads back to the map.</summary>
    public static bool IsRoadDone()
    {
        var done = PlayerInfo.Instance.tutorial;
        return done.isProceeded(ETutorialNumbering.PuzzleEntryDescription) && done.isProceeded(ETutorialNumbering.GradePromotion)
            && done.isProceeded(ETutorialNumbering.PerfSkillDescription) && done.isProceeded(ETutorialNumbering.TrainingReward);
    }

    /// <summary>Ends all lessons.</summary>
    public static void ClearTutorial() => comes(ETutorialMoment.End);

    /// <summary>The main menu is there.</summary>
    public static void ForceTutorial() => comes(ETutorialMoment.Menu);

    /// <summary>The grade has risen.</summary>
    public static void SpecialForceTutorial() => comes(ETutorialMoment.Grade);

    /// <summary>Gives more moves, in place of the question whether to go on.</summary>
    public static void PuzzleForceTutorialGameOver() => comes(ETutorialMoment.GameOver);

    /// <summary>Begins the lesson of a normal stage, if it has one.</summary>
    public static void PuzzleNormalGameTutorial() => comes(ETutorialMoment.Stage);

    /// <summary>Begins the lesson of a license stage, if it has one.</summary>
    public static void PuzzleLicenseGameTutorial() => comes(ETutorialMoment.Exam);
}
