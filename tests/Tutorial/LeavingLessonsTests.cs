namespace GameLib.Tests;

/// <summary>Whoever tries to get out of a lesson at each of its steps gets on all the same, and can play afterwards.</summary>
public sealed class LeavingLessonsTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    private const int Pause = 8;

    /// <summary>The back buttons of the screens that lessons lead through.</summary>
    private static readonly string[] backs = ["Back", "btnMainExit", "btnSupportPackExit", "btnLicenseCenterExit"];

    private readonly HashSet<string> left = [];

    public enum Way
    {
        BackKey,
        BackButton,
    }

    [Theory]
    [InlineData(Way.BackKey)]
    [InlineData(Way.BackButton)]
    public void TheFirstRoadLeadsOn(Way way)
    {
        var beginner = Begin(way == Way.BackKey ? "뒤로키" : "뒤로단추");
        Follow(beginner, static () => TutorialManager.IsRoadDone() && Player.avatar.GetGrade() == 2 && Player.quest.questInfo.qId > 1, () => TryToLeave(beginner, way));
        AssertCanPlay();
    }

    /// <summary>At each step once.</summary>
    private void TryToLeave(Beginner beginner, Way way)
    {
        if (!TutorialManager.isTutorialProgress || CommonUIInstance.instance.IsCovered) return;
        var lit = TutorialGuide.instance!.Lit;
        if (!left.Add($"{beginner.Seen.LastOrDefault()} {lit?.Light.Line.language} {lit?.Area.Min} {CanvasMain.instance?.loadSceneName}")) return;
        switch (way)
        {
            case Way.BackKey:
                PressEscape();
                // Back from the question whether to leave.
                if (EscapeManager.instance.Window.Object.IsShown || World.Find<PuzzleManager>() != null) PressEscape();
                break;
            case Way.BackButton when backs.Select(TutorialPlaces.Find).FirstOrDefault(static back => back != null) is { } back:
                Touch(back.Get<UiBox>()!);
                break;
        }
    }

    private void PressEscape()
    {
        World.Input.ReportKey(Key.Escape, true);
        Frame();
        World.Input.ReportKey(Key.Escape, false);
        for (var i = 0; i < Pause; i++) Frame();
    }

    private void AssertCanPlay()
    {
        Open(EMAIN_UI_TYPE.GAME_START);
        Press(static () => ButtonOf($"Center_Stage_{Player.puzzle.lastStage:00}"));
        Press(static () => ButtonOf("btnPuzzlePlay"));
        Until(() => World.Find<PuzzleManager>() != null, "a play begins");
    }

    private void Open(EMAIN_UI_TYPE place)
    {
        CanvasMain.instance!.UnloadMenu(() => CanvasMain.instance.SetUIActive(place));
        Until(static () => CanvasMain.instance!.loadSceneName.Length > 0 && MainManager.sceneStete.Value == ESceneStete.Idle && !CommonUIInstance.instance.IsCovered, $"{place} opens");
    }

    /// <summary>Touches a button once nothing lies over it.</summary>
    private void Press(Func<Button?> find)
    {
        Until(() => find() is { } button && TutorialPlaces.IsUsable(button.Object) && TutorialPlaces.IsOpen(button.Object), "the button can be touched");
        Touch(find()!.Box);
    }

    private void Touch(UiBox box)
    {
        var area = TutorialPlaces.PixelsOf(box);
        World.Input.ReportDown(area.Min + area.Size / 2);
        Frame();
        World.Input.ReportUp(area.Min + area.Size / 2);
        Frame();
    }

    private static Button? ButtonOf(string name) => TutorialPlaces.Find(name) is { } found ? found.Get<Button>() ?? found.GetBelow<Button>() : null;
}
