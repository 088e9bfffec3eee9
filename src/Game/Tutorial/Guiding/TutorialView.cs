using System.Numerics;
using GameLib.Puzzle;

namespace GameLib.Tutorial;

/// <summary>All that a lesson shows, above the windows and below what must always be answered.</summary>
public sealed class TutorialView : UiPart
{
    private readonly TutorialWords words = new();
    private Action? touched;

    /// <summary>What was lit when the words on the screen were last searched. They are searched again when it changes.</summary>
    private (TutorialLight? Light, Rect Area) read;

    /// <summary>When the present light was lit, in real seconds.</summary>
    private double litAt;

    /// <summary>When the player completed the present line before it was written, in real seconds.</summary>
    private double completedAt;

    /// <summary>The middle of what can be touched, in pixels.</summary>
    private Vector2 middle;

    public TutorialHoleController hole { get; private set; } = null!;

    public TutorialFinger finger { get; private set; } = null!;

    public TutorialNPCTalk talk { get; private set; } = null!;

    internal void Show(TutorialLight? light, Rect? pixels)
    {
        if (light == null || pixels is not { } lit)
        {
            read = default;
            finger.Hidden();
            talk.Hidden();
            Object.IsShown = Object.IsShown && hole.Leave();
            return;
        }
        Object.IsShown = true;
        touched = light.Touched;
        var area = Here(lit);
        var open = light.Target?.Invoke() ?? lit;
        middle = open.Center;
        var target = light.Touched != null ? default : Here(open);
        hole.Set(area, target);
        var isLit = area.Width > 0;
        if (read.Light != light) litAt = World.Clock.RealTime;
        if (read != (light, area))
        {
            read = (light, area);
            words.Read(Here);
        }
        talk.Set(light.Line, area, Box.Area, isWaiting: light is { Touched: not null, GoesOnByItself: false }, light.IsSpokenAside, target, isLit ? words.NameIn(area) : default);
        if (light.Swipe is { } swipe) finger.Swipe(At(swipe.shuffleBlock), At(swipe.shuffleBlock + swipe.direction) - At(swipe.shuffleBlock));
        else if (light.HasFinger && isLit) finger.Tap(target, hand => Box.Area.Holds(hand) && !talk.Covers(hand) ? words.HiddenBy(hand) : float.MaxValue);
        else finger.Hidden();
    }

    private Button? ButtonAt(Vector2 pixel) => World.Single<UiInput>().Find(pixel) is { } found ? found.Get<Button>() ?? found.GetAbove<Button>() : null;

    /// <summary>A place of the window in the units of the lesson's canvas.</summary>
    private Vector2 Here(Vector2 pixel)
    {
        var place = Object.GetAbove<Canvas>()!.Camera.ToWorld(pixel);
        return Box.ToLocal(new Vector2(place.X, place.Y));
    }

    internal Rect Here(Rect pixels)
    {
        var (low, high) = (Here(pixels.Min), Here(pixels.Max));
        return new Rect(low, high - low);
    }

    private Vector2 At(Cell cell) => Here(TutorialPlaces.PixelOf(cell));

    protected override void OnDestroy() => World.Unregister(this);

    protected override void Build()
    {
        World.Register(this);
        hole = this.AddPart(new TutorialHoleController()).Fill();
        finger = this.AddPart(new TutorialFinger()).Hidden();
        talk = this.AddPart(new TutorialNPCTalk()).Hidden();
        hole.Touched += Answer;
    }

    /// <summary>The first touch completes what is being said. The hand, and all that is lit round a button, pass touches on to it.</summary>
    private void Answer()
    {
        if (talk.IsTyping) completedAt = World.Clock.RealTime;
        talk.Complete();
        if (touched == null)
        {
            var at = Here(World.Input.Pointer);
            if (World.Clock.RealTime - litAt > UiInput.Surprise && (finger.IsTappingAt(at) || read.Area.Contains(at)) && ButtonAt(middle) is { } button) button.Click();
            else finger.Hop();
        }
        else if (World.Clock.RealTime - completedAt > UiInput.Surprise)
        {
            // The second touch of a double click doesn't take away a line that nobody can have read.
            touched();
        }
    }
}
