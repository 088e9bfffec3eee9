namespace GameLib.Tests;

/// <summary>A new player who touches only what a lesson highlights, and plays freely while nothing is highlighted.</summary>
internal sealed class Beginner(World world)
{
    private const int Pause = 8;

    /// <summary>
    /// How long this player looks at a new screen before doing anything without a lesson. What the lesson will light up may still be
    /// sliding in.
    /// </summary>
    private const double FirstLookSeconds = 0.5;

    /// <summary>Buttons of shows and questions that stand between two lessons.</summary>
    private static readonly string[] ways = ["btnGradeConfirm", "btnVideoSkip", "btnExit", "btnSkip"];

    private readonly Hand hand = new(world, () =>
    {
        world.Step(1 / 30f);
        world.EndFrame();
    });

    private int frame, alone, dark;

    public required string Guest { get; init; }

    /// <summary>What this player does while no lesson highlights anything; returns false if there was nothing to do.</summary>
    public Func<bool> Own { get; init; } = static () => false;

    /// <summary>The questions that this player has said yes to.</summary>
    public List<string> Agreed { get; } = [];

    /// <summary>The steps of lessons that have highlighted something, in order, by the names of their texts.</summary>
    public List<string> Seen { get; } = [];

    public void Act()
    {
        dark = CommonUIInstance.instance.lesson.Object.IsVisible && TutorialGuide.instance?.Lit == null ? dark + 1 : 0;
        if (++frame % Pause != 0) return;
        if (CommonUIInstance.instance.popup is { IsOpen: true } popup)
        {
            Agree(popup);
        }
        else if (EscapeManager.instance.Window is { Object.IsShown: true } question)
        {
            question.btnCancel.Click();
        }
        else if (StoryManager.instance is { } story)
        {
            story.Next();
        }
        else if (TutorialGuide.instance?.Lit is { } lit)
        {
            Touch(lit.Light, lit.Area);
        }
        else if (TutorialGuide.instance is not { LostSeconds: > 0 and < FirstLookSeconds } && (!CommonUIInstance.instance.IsCovered || CommonUIInstance.instance.OpenWindow != null))
        {
            Assert.True(dark < 15, "the dark stays");
            PlayFreely();
        }
    }

    private void Agree(UIMainPopup popup)
    {
        if (popup.btnSingleOk.Object.IsVisible)
        {
            popup.btnSingleOk.Click();
            return;
        }
        Agreed.Add(popup.text);
        popup.SetChoiseValue(1);
    }

    private void Touch(TutorialLight light, Rect area)
    {
        alone = 0;
        if (Seen.LastOrDefault() != light.Line.language) Seen.Add(light.Line.language);
        hand.Follow(light, area);
    }

    private void PlayFreely()
    {
        var ui = CommonUIInstance.instance;
        if (ui.IsTouchBlocked) return;
        if (ui.collectionPop.Object.Find("Panel") is { IsVisible: true })
        {
            ui.collectionPop.PanelExit();
            return;
        }
        if (ui.OpenWindow is { } window)
        {
            if (window is UIMainObtain) ui.obtainWindow.OnExit();
            return;
        }
        if (FrontPage.instance?.pamphlets is { Object.IsVisible: true })
        {
            EscapeManager.instance.EscapePop();
            return;
        }
        if (Own()) return;
        // Without any guidance, the beginner goes back to the menu.
        if (++alone > 100 && CanvasMain.instance is { loadSceneName.Length: > 0 } menu) menu.UnloadMenu();
        foreach (var way in ways)
        {
            if (TutorialPlaces.Find(way) is { } found && TutorialPlaces.IsUsable(found))
                found.Get<Button>()?.Click();
        }
        if (world.Find<PuzzleManager>() is not { } play) return;
        World.Current.Scenes.Active.GetBelow<UIPuzzleFirstClearObtain>()?.btnSelect.Click();
        // The lesson is over, and the rest of the stage would only take time, so it is won at once.
        if (play.state.CurrentValue == EPuzzleState.Idle && !TutorialManager.isPuzzleTutorialProgress) play.SetState(EPuzzleState.Clear);
    }
}
