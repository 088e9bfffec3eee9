using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>
/// What the rest of the game has to know about the lessons: where they may begin, and what changes while one runs. <c>Wiring</c> connects
/// the lessons.
/// </summary>
public static class TutorialManager
{
    public const int FIRST_TUTORIAL_STAGE = PuzzleManager.ShowStage;

    internal const int FirstExam = 100201;

    private static readonly int[] forcePuzzleTutorialStages = [FIRST_TUTORIAL_STAGE, 1, 2];

    internal static Func<bool> isRunning = static () => false, isGuidingPlay = static () => false;

    /// <summary>Starts the lesson for a moment of the game, if there is one.</summary>
    internal static Action<ETutorialMoment> comes = static _ => { };

    public static bool isTutorialProgress => isRunning();

    /// <summary>Whether a lesson guides the present play.</summary>
    public static bool isPuzzleTutorialProgress => isGuidingPlay();

    /// <summary>Whether the present stage is that of the first lesson.</summary>
    public static bool isCurrStageFirstTutorial => Play.gameType == EPuzzlePlayType.Normal && Play.normal.stage == FIRST_TUTORIAL_STAGE;

    /// <summary>Whether the present play costs nothing when it is lost, because it belongs to a lesson.</summary>
    public static bool isCurrPuzzleStageForceTutorial => Play.gameType switch
    {
        EPuzzlePlayType.Normal => forcePuzzleTutorialStages.Contains(Play.normal.stage),
        EPuzzlePlayType.License => MyPuzzleLevel.LicenceGameLevelId(Play.license.target, Play.license.stage) == FirstExam,
        _ => false,
    };

    /// <summary>Whether packs are free, because a lesson opens them.</summary>
    public static bool isSupportPackTutorialProgress { get => Flags.SupportPack; set => Flags.SupportPack = value; }

    /// <summary>Whether a lesson is having its garment sewn, which takes no material.</summary>
    public static bool isAssemblyTutorialProgress { get => Flags.Assembly; set => Flags.Assembly = value; }

    /// <summary>Whether clothes are taken apart without confirmation, because a lesson does it.</summary>
    public static bool isDisassemblyTutorialProgress { get => Flags.Disassembly; set => Flags.Disassembly = value; }

    private static SPuzzleGameInfo Play => PlayerInfo.Instance.puzzle;

    private static Shared Flags => World.Current.Single<Shared>();

    private sealed class Shared
    {
        public bool SupportPack, Assembly, Disassembly;
    }

    /// <summary>Whether the introductory lessons are done. From then on a play returns to the map.</summary>
    public static bool IsRoadDone()
    {
        var done = PlayerInfo.Instance.tutorial;
        return done.isProceeded(ETutorialNumbering.PuzzleEntryDescription) && done.isProceeded(ETutorialNumbering.GradePromotion)
            && done.isProceeded(ETutorialNumbering.PerfSkillDescription) && done.isProceeded(ETutorialNumbering.TrainingReward);
    }

    /// <summary>Ends all lessons.</summary>
    public static void ClearTutorial() => comes(ETutorialMoment.End);

    /// <summary>Called when the main menu is ready, to start a lesson that is due.</summary>
    public static void ForceTutorial() => comes(ETutorialMoment.Menu);

    /// <summary>Called when the license grade has risen, to start a lesson that is due.</summary>
    public static void SpecialForceTutorial() => comes(ETutorialMoment.Grade);

    /// <summary>Gives extra moves when a lesson's play runs out of them.</summary>
    public static void PuzzleForceTutorialGameOver() => comes(ETutorialMoment.GameOver);

    public static void PuzzleNormalGameTutorial() => comes(ETutorialMoment.Stage);

    public static void PuzzleLicenseGameTutorial() => comes(ETutorialMoment.Exam);
}
