using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Progression;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>
/// Leads a beginner by the hand. Lessons belong to the scene in which they begin, and end with it; several may run, and the
/// newest one points. What they point at is looked for until it can be used, and a lesson that finds nothing for long ends, so
/// that nobody is ever stuck.
/// </summary>
public sealed class TutorialGuide : Component, ILateUpdated
{
    private const int LastTaughtStage = 20;

    /// <summary>How long a lesson waits for what it wants to show, in seconds. It only counts those in which nothing else goes on.</summary>
    private const double TimeoutSeconds = 12;

    private readonly List<TutorialStep> running = [];
    private readonly List<TutorialLight> lights = [];

    /// <summary>The guide of the present scene; null if no lesson has begun in it.</summary>
    public static TutorialGuide? instance => World.Current.Find<TutorialGuide>();

    public static bool IsTeaching => instance is { running.Count: > 0 };

    /// <summary>
    /// Whether a lesson keeps the player from leaving, because it lights something up or guides a play. It doesn't while another window is
    /// open, which can always be answered.
    /// </summary>
    public static bool IsHolding => instance is { running.Count: > 0 } guide && !Ui.IsPlayInterrupted && Ui.OpenWindow is null or UIMainGameStart
        && (guide.Lit != null || IsGuidingPlay);

    /// <summary>Whether a lesson leads through the present play.</summary>
    public static bool IsGuidingPlay => instance?.running.Exists(static step => step.IsGuidingPlay) == true;

    /// <summary>For how many seconds the thing that the lesson points at has been missing or unusable, while nothing else went on.</summary>
    internal double LostSeconds { get; private set; }

    /// <summary>What the lesson lights up at the moment, and where it lies in the window.</summary>
    internal (TutorialLight Light, Rect Area)? Lit { get; private set; }

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static SPuzzleGameInfo Play => Player.puzzle;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>Takes the speaker's photograph in advance, for a player who may still have lessons ahead.</summary>
    public static void Prepare()
    {
        if (Player.puzzle.lastStage <= LastTaughtStage) TutorialNPCTalk.Prepare();
    }

    /// <summary>Begins the lesson that is due at a moment of the game, or ends all lessons.</summary>
    public static void Begin(ETutorialMoment moment)
    {
        switch (moment)
        {
            case ETutorialMoment.End: EndAll(); break;
            case ETutorialMoment.Menu: BeginInMenu(); break;
            case ETutorialMoment.Grade when !Player.tutorial.isProceeded(ETutorialNumbering.PerfSkillDescription): PlayTutorial<Tutorial1005>(); break;
            case ETutorialMoment.Stage: BeginInStage(Play.normal.stage); break;
            case ETutorialMoment.Exam when TutorialManager.isCurrPuzzleStageForceTutorial && Player.avatar.GetGrade() == 1: PlayTutorial<Tutorial1004>(); break;
            case ETutorialMoment.GameOver: PlayTutorial<Tutorial1100>(); break;
            case ETutorialMoment.Packs when !Player.tutorial.isProceeded(ETutorialNumbering.StylePackFreeOpen): PlayTutorial<Tutorial1040>(); break;
            case ETutorialMoment.Contest when !IsTeaching && !Player.tutorial.isProceeded(ETutorialNumbering.ContestRegist): PlayTutorial<Tutorial1040>(); break;
        }
    }

    /// <summary>Begins a lesson, unless it runs already.</summary>
    public static void PlayTutorial<T>() where T : TutorialStep, new()
    {
        var manager = instance ?? Create();
        if (manager == null || manager.running.Exists(static step => step is T)) return;
        var step = new SceneObject(typeof(T).Name, manager.Object).Add<T>();
        if (step is TutorialOfStage { IsKnown: true })
        {
            step.End();
            return;
        }
        manager.running.Add(step);
        step.Set();
    }

    private static void EndAll()
    {
        foreach (var step in instance?.running.ToArray() ?? []) step.End();
    }

    /// <summary>Begins what the player should learn next.</summary>
    private static void BeginInMenu()
    {
        if (IsTeaching || !ANetManager.Instance.isOnline) return;
        var (player, done) = (Player, Player.tutorial);
        if (player.puzzle.lastStage == 1)
        {
            // The server's answer to the last win may still be missing.
            if ((done.state & (int)ETutorialNumbering.PuzzleEntryDescription) == 0)
            {
                PlayTutorial<Tutorial1001>();
            }
            else
            {
                PlayerInfo.SetPuzzleInfo(() =>
                {
                    if (player.puzzle.lastStage == 1) PlayTutorial<Tutorial1001>();
                    else BeginInMenu();
                });
            }
        }
        else if (!done.isProceeded(ETutorialNumbering.GradePromotion) && GradeDataTable.TryCurrUpgradePossible())
        {
            PlayTutorial<Tutorial1003>();
        }
        else if (!done.isProceeded(ETutorialNumbering.PerfSkillDescription))
        {
            PlayTutorial<Tutorial1005>();
        }
        else if (!done.isProceeded(ETutorialNumbering.TrainingReward) && player.quest.IsQuestDone)
        {
            PlayTutorial<Tutorial1007>();
        }
        else if (!done.isProceeded(ETutorialNumbering.DisassemblyReward) && MenuGate.TailorShop.IsOpen)
        {
            PlayTutorial<Tutorial1050>();
        }
    }

    /// <summary>Begins the lesson of a stage. Only the newest stage is taught.</summary>
    private static void BeginInStage(int stage)
    {
        // A lesson may be left over from a play that was given up in the middle.
        EndAll();
        if (stage == TutorialManager.FIRST_TUTORIAL_STAGE) PlayTutorial<Tutorial1000>();
        if (stage != Play.lastStage) return;
        switch (stage)
        {
            case 1: PlayTutorial<Tutorial1002>(); break;
            case 2: PlayTutorial<Tutorial1006>(); break;
            case 3: PlayTutorial<Tutorial2003>(); break;
            case 4: PlayTutorial<Tutorial2004>(); break;
            case 5: PlayTutorial<Tutorial2005>(); break;
            case 6: PlayTutorial<Tutorial2006>(); break;
            case 7: PlayTutorial<Tutorial2007>(); break;
            case 8: PlayTutorial<Tutorial2008>(); break;
            case 9: PlayTutorial<Tutorial2009>(); break;
            case 10: PlayTutorial<Tutorial2010>(); break;
            case 12: PlayTutorial<Tutorial2012>(); break;
            case 13: PlayTutorial<Tutorial2013>(); break;
            case 14: PlayTutorial<Tutorial2014>(); break;
            case 15: PlayTutorial<Tutorial2015>(); break;
            case LastTaughtStage: PlayTutorial<Tutorial2020>(); break;
        }
    }

    public void LateUpdate()
    {
        for (var i = running.Count - 1; i >= 0; i--)
        {
            if (running[i] is { IsAtWork: false } over)
            {
                over.Followed();
                over.End();
            }
        }
        var light = lights.LastOrDefault();
        var isCovered = Ui.IsCovered;
        var area = isCovered ? null : light?.Area();
        Lit = light != null && area is { } lit ? (light, lit) : null;
        Ui.lesson.Show(light, area);
        LostSeconds = light != null && area == null && !isCovered && !Ui.IsTouchBlocked ? LostSeconds + World.Clock.RealDelta : 0;
        if (LostSeconds <= TimeoutSeconds) return;
        EndAll();
        if (TutorialPlaces.Find("BtnGameStart") != null) BeginInMenu();
    }

    internal void Point(TutorialLight light)
    {
        LostSeconds = 0;
        lights.Add(light);
    }

    internal void PointNoMore(TutorialLight light) => lights.Remove(light);

    internal void Ended(TutorialStep step) => running.Remove(step);

    protected override void OnWake() => World.Register(this);

    protected override void OnDestroy()
    {
        lights.Clear();
        World.Unregister(this);
        if (World.Find<CommonUIInstance>() is { IsAlive: true } ui) ui.lesson.Hidden();
    }

    /// <summary>Creates the guide as a part of the menu or of the play, to end together with it. In the menu it outlives the single screens.</summary>
    private static TutorialGuide? Create()
    {
        var root = CanvasMain.instance?.Object ?? World.Current.Find<PuzzleManager>()?.Object;
        return root == null ? null : new SceneObject("Tutorial", root).Add<TutorialGuide>();
    }
}
