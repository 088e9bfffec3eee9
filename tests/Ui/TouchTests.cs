/*
 * Checks which part of the interface a press, drag or release belongs to, and when it counts as a
 * click. The tests put parts on the canvas, move a finger with the fixture's Press, Drag, Release
 * and Click, and compare the shared log, to which the actions add their names in the order they
 * run. Time matters: Press and Release each take one frame of a sixtieth of a second, so a Click
 * takes two, and longer waits let buttons that have just come up begin to answer. Buttons made
 * without a place lie on top of each other in the middle, the later ones above.
 */
using System.Numerics;
using R3;

namespace GameLib.Tests;

public sealed class TouchTests : UiFixture
{
    private readonly List<string> log = [];

    /// <summary>
    /// Looked up in the world at each use, so the tests have no setup of their own.
    /// </summary>
    private UiInput Input => World.Single<UiInput>();

    [Fact]
    public void AButtonGivesWayInTheSameFrameAndClicksOnceOnRelease()
    {
        var button = Canvas.AddButton("button", "OK").Size(200, 80).OnClick(() => log.Add("click")).OnPress(() => log.Add("press"));
        Press(button);
        Assert.True(button.Object.LocalScale.X < 1);
        Assert.Equal(["press"], log);
        Release();
        Assert.Equal(["press", "click"], log);
        Frame(60);
        Assert.Equal(Vector3.One, button.Object.LocalScale);

        Press(button);
        // The finger leaves the button, which is 80 high, so letting go adds a press to the log
        // but no click.
        Drag(new(0, 300));
        Release();
        Assert.Equal(["press", "click", "press"], log);

        button.IsInteractable = false;
        Click(button);
        // Still the three entries from before: a disabled button tells neither a press nor a
        // click.
        Assert.Equal(3, log.Count);
        Assert.True(Input.Find(PixelOf(button)) != null, "a disabled button still covers what is below");
    }

    /// <summary>What came up behind a cover takes no press that was merely repeated, but each from whoever has moved there meanwhile.</summary>
    [Fact]
    public void BehindACoverOnlyAMovedMouseMeansAButton()
    {
        var (first, second) = (Button(Canvas, "first"), Button(Canvas, "second").Hidden());
        // A second's wait, here and after the swap, makes sure that the time a new button rests
        // isn't what holds the press back.
        Frame(60);
        Click(first);
        first.Hidden();
        second.Shown(true);
        Frame(60);
        // From here on a press at the old spot counts as a repeated one until the mouse has moved.
        Input.Uncover();
        Click(second);
        Assert.Equal(["first"], log);
        // Moving away and back to the same pixel is enough: it is the movement that counts, not
        // where the mouse ends up.
        Drag(new(100, 0));
        Drag(new(-100, 0));
        Input.Uncover();
        Click(second);
        Assert.Equal(["first", "second"], log);
    }

    [Fact]
    public void AButtonThatFadesInMeanwhileIsWholeWhenItIsOnAgain()
    {
        var button = Canvas.AddButton("button", "OK").Size(200, 80);
        button.Group().Opacity = 0.4f;
        button.IsInteractable = false;
        // The group becomes opaque while the button is off. A button that kept the 0.4 from when
        // it was disabled, and set it again here, would stay faint.
        button.Group().Opacity = 1;
        button.IsInteractable = true;
        Assert.Equal(1, button.Group().Opacity);
    }

    /// <summary>Whoever lets go in another window has clicked on nothing here, and can click again.</summary>
    [Fact]
    public void APressThatIsTakenAwayIsNoClick()
    {
        var button = Button(Canvas, "button");
        Press(button);
        // This ends the press without a release over the button, so the button must forget it and
        // not click later.
        World.Input.ReleaseAll();
        Frame();
        Assert.Empty(log);
        Click(button);
        Assert.Equal(["button"], log);
    }

    [Fact]
    public void AButtonThatShrinksStillAnswersAtItsEdge()
    {
        // The place is 196 of 200 units along the full width. The button then shrinks under the
        // finger, but the release is still judged as lying on it.
        Press(Button(Canvas, "button"), 0.98f);
        Frame(10);
        Release();
        Assert.Equal(["button"], log);
    }

    /// <summary>The second click of a double click isn't meant for what the first one has brought.</summary>
    [Fact]
    public void AButtonThatComesUpUnderTheMouseRestsForAMoment()
    {
        var (start, stop) = (Button(Canvas, "start"), Button(Canvas, "stop").Hidden());
        start.OnClick(() => Swap(start, stop));
        stop.OnClick(() => Swap(stop, start));
        Click(start);
        // Three clicks take six frames, all within the moment in which the new button rests.
        for (var i = 0; i < 3; i++) Click(stop);
        Assert.Equal(["start"], log);
        // A button reacts at once if the player moves the mouse to it.
        Drag(new(100, 0));
        Click(stop);
        // The mouse hasn't moved since the swap, so this click is lost. After half a second
        // without moving the same click counts.
        Click(start);
        Frame(30);
        Click(start);
        Assert.Equal(["start", "stop", "start"], log);
        // A button that comes back in its own place is no surprise, and reacts at once.
        stop.Hidden();
        start.Shown(true);
        Click(start);
        Assert.Equal(4, log.Count);

        static void Swap(Button from, Button to)
        {
            from.Hidden();
            to.Shown(true);
        }
    }

    /// <summary>Windows whose crosses lie over each other close one after the other, however fast they are pressed.</summary>
    [Fact]
    public void APressTooManyIsNotMeantForWhatAWindowHasCovered()
    {
        var below = Button(Canvas, "below").Named("below");
        var windows = Enumerable.Range(0, 2).Select(_ => Button(Canvas, "cross")).ToArray();
        // Each cross hides itself, so the next click at the same pixel meets the other cross, and
        // then the button below them.
        foreach (var cross in windows) cross.OnClick(() => cross.Hidden());
        Frame(60);
        // The first two clicks close the windows. The other two come too soon after that for the
        // button they uncover.
        for (var i = 0; i < 4; i++) Click(below);
        Assert.Equal(["cross", "cross"], log);
        Frame(30);
        Click(below);
        windows[0].Shown(true);
        // The wait lets the cross that came back answer. Its click uncovers the button below
        // again, which would rest if the mouse didn't move next.
        Frame(60);
        Click(below);
        // The player has gone elsewhere with the mouse, and come back.
        Drag(new(100, 0));
        Click(below);
        Assert.Equal(["cross", "cross", "below", "cross", "below"], log);
    }

    [Fact]
    public void ADoubleClickOpensTheChoicesOrMakesOne()
    {
        var below = Button(Canvas, "below").Size(2000, 2000);
        var choices = Canvas.AddDropdown("one", "two").At(-300, 0);
        // The second click must not close the list that the first one has opened.
        for (var i = 0; i < 2; i++) Click(choices);
        Assert.True(choices.IsOpen);
        Frame(60);
        // The pixel is kept because the row may be gone after the first click, when its place can
        // no longer be asked for.
        var row = PixelOf(Canvas.Object.Find("Choices")!.AllBelow<Button>()[1]);
        for (var i = 0; i < 2; i++)
        {
            World.Input.ReportDown(row);
            Frame();
            Release();
        }
        Assert.Equal((1, false), (choices.Index, choices.IsOpen));
        // The large button lies under everything here, so it would have logged the second click if
        // that had fallen through the closed list.
        Assert.Empty(log);
        Assert.True(below.IsRunning);
    }

    [Fact]
    public void ChoicesCloseWhenTheWindowChanges()
    {
        var choices = Canvas.AddDropdown("one", "two").At(-300, 0);
        foreach (var width in (int[])[2000, 1000])
        {
            Click(choices);
            Assert.True(choices.IsOpen);
            // The list must close as the size is set, as no frame passes before the check.
            World.Single<Display>().Size = new(width, 800);
            Assert.False(choices.IsOpen);
        }
    }

    /// <summary>Lists would otherwise make their clicking sound when a screen sets them.</summary>
    [Fact]
    public void ChoicesTellOnlyWhatThePlayerChanges()
    {
        var choices = Canvas.AddDropdown("one", "two").At(-300, 0).OnChoose(() => log.Add("chosen"));
        // Setting the index from code must not call the action, unlike a choice of the player's.
        choices.Index = 1;
        // The first round picks row 1, which is already chosen, and the check at the start of the
        // second round shows that nothing was told. The second round picks row 0, the one real
        // change.
        for (var row = 1; row >= 0; row--)
        {
            Click(choices);
            Frame();
            Assert.Empty(log);
            Click(Canvas.Object.Find("Choices")!.AllBelow<Button>()[row]);
        }
        Assert.Equal(0, choices.Index);
        Assert.Equal(["chosen"], log);
    }

    /// <summary>A swipe that happens to begin and end on a button was meant for something else.</summary>
    [Theory]
    [InlineData(6, true)]
    [InlineData(40, false)]
    public void APressThatTravelsIsNoTap(int pixels, bool isTap)
    {
        var button = Button(Canvas, "button");
        Press(button);
        Drag(new(pixels, 0));
        // The finger returns to where it began, so only the way it has gone in between can decide.
        Drag(new(-pixels, 0));
        Release();
        Assert.Equal(isTap ? ["button"] : [], log);
    }

    [Fact]
    public void QuickHandsAreMetWhereTheyPressedAndLetGo()
    {
        var (left, right) = (Button(Canvas, "left").At(-300, 0), Button(Canvas, "right").At(300, 0));
        var slider = Canvas.AddSlider(0, 0, 10).Size(200, 20).At(0, 200);
        Frame();
        var hand = World.Input;
        // All presses come within one frame.
        foreach (var button in (Button[])[left, right, left])
        {
            hand.ReportDown(PixelOf(button));
            hand.ReportUp(PixelOf(button));
            // The pointer ends up far from the buttons, so a press looked up at its latest place
            // would hit nothing.
            hand.ReportMove(new(5, 5));
        }
        hand.ReportDown(PixelOf(slider));
        hand.ReportMove(PixelOf(slider, 0.9f));
        hand.ReportUp(PixelOf(slider, 0.9f));
        // The frames work through the events in their order. One that saw only the last state of
        // the finger would lose clicks.
        Frame(12);
        Assert.Equal(["left", "right", "left"], log);
        // Nine tenths of a range from 0 to 10 is 9. The tolerance leaves room for how the handle
        // lies on the track.
        Assert.Equal(9, slider.Value, 0.5f);
    }

    [Fact]
    public void WhatIsDrawnOnTopIsTouched()
    {
        var other = new SceneObject("Popup").Add(new Canvas { Order = 1 });
        var below = Button(Canvas, "below");
        var sibling = Button(Canvas, "sibling");
        Click(below);
        // Order within a canvas beats the order of creation, so the earlier button now lies over
        // its sibling.
        below.Object.Add(new DrawGroup { Order = 5 });
        Click(below);
        var popup = Button(other, "popup");
        // The popup has come up under a resting mouse, so it needs this wait before it answers.
        // Its canvas then wins over the order of 5 inside the other one.
        Frame(30);
        Click(below);
        popup.Group().BlocksPointer = false;
        Click(below);
        popup.Group().BlocksPointer = true;
        // A group that blocks the pointer but isn't interactive swallows the click: nothing is
        // logged, and the button below doesn't get it either. Hence six clicks leave five entries.
        popup.Group().IsInteractable = false;
        Click(below);
        other.Object.IsShown = false;
        Click(below);
        Assert.Equal(["sibling", "below", "popup", "below", "below"], log);
        Assert.NotNull(sibling);
    }

    [Fact]
    public void TheBoardCanAskWhoseTouchItIs()
    {
        var panel = Canvas.AddImage("panel").Size(100, 100);
        panel.AddLabel("text", 20).At(300, 0);
        World.Input.ReportMove(new(10, 10));
        Frame();
        Assert.False(Input.IsPointerOver);
        Press(panel);
        Drag(new(500, 0));
        Assert.True(Input.IsPointerOver, "the finger came down on the panel and belongs to it until it lifts");
        Release();
        Assert.False(Input.IsPointerOver);

        var button = Button(panel, "button");
        Input.IsOn = false;
        Click(button);
        Assert.Empty(log);
        Input.IsOn = true;
        // The press comes while input is on and the release while it is off, so the click is lost,
        // and turning input on again must not bring it back.
        Press(button);
        Input.IsOn = false;
        Release();
        Input.IsOn = true;
        Click(button);
        Assert.Equal(["button"], log);

        Input.IsOn = false;
        // The marker on the panel also lets the button inside it answer while input is off.
        panel.Object.Add(new Message());
        Click(button);
        Assert.Equal(["button", "button"], log);
    }

    [Fact]
    public void AListTakesTheDragAndItsButtonTheClick()
    {
        var view = Canvas.AddScrollView().Size(300, 200);
        view.Content.Height = 1000;
        var button = Button(view.Content, "row").At(Anchor.Top);
        Press(button);
        Drag(new(0, 60));
        Assert.True(view.IsDragging);
        // The first few pixels only told the drag from a click, and didn't scroll.
        Assert.Equal(48, view.Scrolled.Y, 0.5f);
        Release();
        Assert.Empty(log);

        // Outside of the view the button can't be seen, nor touched.
        view.JumpTo(new(0, 60));
        // The jump moves the upper 60 of the button's 80 units out of the view. The place asked
        // for is 72 from its bottom, so it is cut off.
        Assert.Null(Input.Find(PixelOf(button, 0.5f, 0.9f)));
    }

    /// <summary>This also holds for a list that lies in the flying one and stands still itself. What lies over the list works as usual.</summary>
    [Fact]
    public void ThePressThatStopsAFlyingListIsNoClick()
    {
        var view = Canvas.AddScrollView().Size(300, 400);
        view.Content.Height = 20000;
        var shelf = view.Content.AddScrollView(isVertical: false, isHorizontal: true).Fill();
        // The row fills the inner list, so a press in the middle of the view lands on it wherever
        // the outer list has flown to.
        Button(shelf.Content, "row").At(Anchor.Left).Size(300, 20000).IsSpringy = false;
        var above = Button(Canvas, "above").At(0, -150);

        Fling();
        Click(view);
        Assert.Empty(log);
        // The press has ended the flight for good, so another frame must not move the list. The
        // next click finds it at rest and reaches the row.
        var stopped = view.Scrolled;
        Frame();
        Assert.Equal(stopped, view.Scrolled);
        Click(view);
        Assert.Equal(["row"], log);

        Fling();
        Click(above);
        Fling();
        Press(view);
        // The press that stops the list can still become a drag, and letting go afterwards is no
        // click on the row.
        Drag(new(0, 100));
        Assert.True(view.IsDragging);
        Frame(60);
        Release();
        Assert.Equal(["row", "above"], log);

        // The list has nearly stopped, so the press is a click again.
        Fling();
        Frame(150);
        Click(view);
        Assert.Equal(["row", "above", "row"], log);

        // Leaves the list in flight, so the caller has to press before it slows down. The drag
        // keeps the press itself from clicking the row.
        void Fling()
        {
            Press(view);
            Drag(new(0, 150));
            Release();
            Frame(5);
        }
    }

    [Fact]
    public void TouchAreasHandOnDragsAndSlidersFollow()
    {
        var area = Canvas.AddTouchArea().Size(200, 200).At(0, 200);
        area.DragBegins.Subscribe(_ => log.Add("begin"));
        // Each report holds the movement since the last one: 40 pixels over two frames are told as
        // 20 and 20.
        area.Drags.Subscribe(t => log.Add($"{t.MovedIn(Canvas.Box).X:0}"));
        area.DragEnds.Subscribe(_ => log.Add("end"));
        Press(area);
        Drag(new(40, 0), 2);
        Release();
        Assert.Equal(["begin", "20", "20", "end"], log);

        var slider = Canvas.AddSlider(0, 0, 10).Size(200, 20);
        slider.Step = 1;
        slider.OnChange(v => log.Add($"{v}"));
        // The press alone sets the value: 0.52 of the range is 5.2, which the step rounds to 5.
        // The drag then runs past the end and stops at 10.
        Press(slider, 0.52f);
        Drag(new(500, 0), 1);
        Release();
        Assert.Equal(["5", "10"], log[4..]);
    }

    [Fact]
    public void OfAGroupOfTogglesOneIsOn()
    {
        var group = new ToggleGroup();
        var tabs = Enumerable.Range(0, 3).Select(i =>
        {
            var tab = Canvas.AddToggle("tab").Size(50, 50).At(i * 100, 0).OnChange(on => log.Add($"{i} {on}"));
            tab.Group = group;
            return tab;
        }).ToArray();
        tabs[0].IsOn = true;
        Click(tabs[2]);
        // A click on the toggle that is on doesn't turn it off, so the group isn't left without
        // one, and nothing is logged.
        Click(tabs[2]);
        // The toggle that goes on tells so before the one it replaces goes off, so an action may
        // find both reports in this order.
        Assert.Equal(["0 True", "2 True", "0 False"], log);
        Assert.Equal((tabs[2], false, true), (group.Current, tabs[0].OnMark!.IsShown, tabs[2].OnMark!.IsShown));
    }

    /// <summary>
    /// The name goes only into the log. The action that adds it is set first, so it is logged
    /// before actions that a test adds later.
    /// </summary>
    private Button Button(IUi parent, string name) =>
        parent.AddButton("button").Size(200, 80).OnClick(() => log.Add(name));

    /// <summary>
    /// Has no code of its own: the interface alone marks the object it is added to.
    /// </summary>
    private sealed class Message : Component, IAnswersAlways;
}
