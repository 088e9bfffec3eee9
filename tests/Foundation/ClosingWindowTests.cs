namespace GameLib.Tests;

/// <summary>
/// When a player presses a button of a window, and then the back key while the window closes, the button still does what it promised, and
/// does it once.
/// </summary>
public sealed class ClosingWindowTests
{
    /// <summary>The length of a frame until a window is open. It is long to save time, since the test mostly waits there.</summary>
    private const float LongFrameSeconds = 0.1f;

    /// <summary>The length of a frame while a window closes.</summary>
    private const float FrameSeconds = 1 / 30f;

    /// <summary>Test scenes in which windows open. Each window is tried with all of its buttons.</summary>
    public static TheoryData<string> Scenes =>
    [
        "BattleRoyalLobby", "Cards", "Celebrations", "ChapterMap", "ClothesShop", "Collection", "CommonWindows", "Contest", "EventTower", "GameOver", "GiftScreens", "Items", "ItemShop",
        "License", "MainMenu", "NextStage", "Packs", "Plaza", "Portal", "Ranking", "Result", "RewardWindows", "SharedWindows", "SmallStarts", "Story", "Tailor",
    ];

    [Theory]
    [MemberData(nameof(Scenes))]
    public void TheBackKeyTakesNothingBack(string scene)
    {
        List<(int Step, Type Window, int Button)> presses = [];
        HashSet<Type> known = [];
        Show(scene, null, step =>
        {
            foreach (var window in Windows())
            {
                if (known.Add(window.GetType()))
                    presses.AddRange(Enumerable.Range(0, ButtonsOf(window).Count).Select(button => (step, window.GetType(), button)));
            }
        });
        var closing = 0;
        foreach (var press in presses)
        {
            if (Press(scene, press, isHasty: false) is not { } promised) continue;
            closing++;
            Assert.Equal((press, promised), (press, Press(scene, press, isHasty: true)));
        }
        Assert.NotEqual(0, closing);
    }

    /// <param name="name">The scene.</param>
    /// <param name="last">Its last step; null for all.</param>
    /// <param name="look">Gets the last step, or each of them.</param>
    private static void Show(string name, int? last, Action<int> look)
    {
        using var world = new World { IsPatient = true };
        var scene = (TestScene)Activator.CreateInstance(TestScene.All.First(known => known.Name == name).GetType())!;
        scene.Open();
        world.Run(0.5f, LongFrameSeconds);
        for (var step = 0; step <= (last ?? scene.Steps.Count - 1); step++)
        {
            scene.Steps[step].Action();
            world.Run(1, LongFrameSeconds);
            if (last == null || step == last) look(step);
        }
    }

    /// <summary>What a press on a button has led to a while later; null if the button doesn't close its window.</summary>
    private static string? Press(string scene, (int Step, Type Window, int Button) press, bool isHasty)
    {
        string? outcome = null;
        Show(scene, press.Step, _ =>
        {
            var world = World.Current;
            ButtonsOf(Windows().First(window => window.GetType() == press.Window))[press.Button].Click();
            if (!world.Single<ClosingWindows>().IsAny) return;
            // If the player is hasty, the back key is pressed one, three and five frames later.
            for (var frame = 1; frame <= 5; frame++)
            {
                world.Input.ReportKey(Key.Escape, isHasty && frame % 2 == 1);
                world.Run(FrameSeconds);
            }
            world.Input.ReportKey(Key.Escape, false);
            world.Run(1);
            outcome = Describe();
        });
        return outcome;
    }

    private static List<UiPart> Windows()
    {
        var parts = World.Current.Scenes.Loaded.Append(World.Current.Scenes.Kept).SelectMany(static scene => scene.Roots).AllBelow<UiPart>();
        return parts.FindAll(static part => part.Object.IsVisible && part is StoryPopup or SharedWindow and not UIMainPopup);
    }

    private static List<Button> ButtonsOf(Component window) =>
        window.Object.AllBelow<Button>().FindAll(static button => button is { IsRunning: true, IsInteractable: true });

    private static string Describe()
    {
        var (world, ui) = (World.Current, CommonUIInstance.instance);
        object?[] facts =
        [
            world.Clock.Scale, ui.popup.text, ui.noticeWindow.text, ui.isSceneLoading, EscapeManager.instance.Window.Object.IsShown, ANetManager.Instance.isWaiting,
            world.Find<PuzzleManager>()?.state.CurrentValue, StoryManager.instance?.btnSkip.Object.IsShown,
        ];
        return string.Join(' ', [.. facts, .. Windows().Select(static window => window.GetType().Name), .. world.Scenes.Loaded.Select(static scene => scene.Name)]);
    }
}
