using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// Brings the pointer to the part of the interface that lies on top, at the very start of a frame, so that it can
/// answer within the same frame. The board has touches of its own and may ask here whether one is meant for it.
/// </summary>
public sealed class UiInput
{
    /// <summary>Moving by this share of the screen's height begins a drag.</summary>
    private const float DragThreshold = 1 / 72f;

    /// <summary>After moving by this share of the screen's height, releasing no longer clicks the button.</summary>
    private const float TapReach = 1 / 36f;

    /// <summary>For how many real seconds a part that came up under a resting pointer takes no press, as that was meant for what lay there before.</summary>
    public const float Surprise = 0.5f;

    /// <summary>
    /// The <see cref="Button.Surprise"/> of a button that may cost something or close what has just opened. Even a slow second press at the same
    /// place does neither.
    /// </summary>
    public const float LongSurprise = 1.2f;

    private readonly World world = World.Current;
    private readonly List<Canvas> canvases = [];
    private SceneObject? touched, pressed, dragged;
    private Camera? camera;
    private Vector2 start, before, startPixel;

    /// <summary>Where the pressed part was touched, in the part's own space.</summary>
    private Vector3 spot;

    /// <summary>Where the pointer rests, and since when.</summary>
    private Vector2 rest;
    private double restsSince;

    /// <summary>The button that was pressed last; null if that was something else.</summary>
    private Button? last;

    /// <summary>When the last button was pressed, and until when it was there.</summary>
    private double lastPress, lastSeen;

    /// <summary>When a cover over the whole window was last taken away.</summary>
    private double clearSince;

    private bool canDrag, isHeld, hasTravelled;
    private int overFrame = -1;
    private bool isOver;

    public UiInput() => world.InputRead += Route;

    /// <summary>When off, only an <see cref="IAnswersAlways"/> answers the pointer, but all parts still cover what lies below them.</summary>
    public bool IsOn { get; set; } = true;

    /// <summary>Whether the pointer is over something touchable, or came down on it and is still held.</summary>
    public bool IsPointerOver
    {
        get
        {
            if (isHeld) return true;
            if (overFrame == world.Clock.Frame) return isOver;
            overFrame = world.Clock.Frame;
            return isOver = Find(world.Input.Pointer, out _) != null;
        }
    }

    /// <summary>The text field that receives typed text.</summary>
    public TextField? Focus
    {
        get => field.Live();
        set
        {
            if (field == value) return;
            var last = field;
            field = value;
            last.Live()?.FocusChanged();
            value?.FocusChanged();
        }
    }

    /// <summary>The topmost touchable object at a pixel of the window.</summary>
    public SceneObject? Find(Vector2 pixel) => Find(pixel, out _);

    /// <summary>Whether a click on the middle of a part would meet it, with nothing lying over it, and be answered.</summary>
    public bool CanReach(UiPart part)
    {
        if (!Answers(part.Object) || part.Object.GetAbove<Canvas>() is not { } canvas) return false;
        var area = part.Box.Area;
        var middle = Vector3.Transform(new Vector3((area.Min + area.Max) / 2, 0), part.Object.ToWorld);
        for (var at = Find(canvas.Camera.ToScreen(middle)); at != null; at = at.Parent)
            if (at == part.Object) return true;
        return false;
    }

    /// <summary>Tells that a cover over the whole window is gone. Only now does the player see what has come up behind it.</summary>
    public void Uncover() => clearSince = world.Clock.RealTime;

    internal void Add(Canvas canvas) => canvases.Add(canvas);

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    private void Route()
    {
        var input = world.Input;
        // Turning the wheel counts as moving the pointer, since the player expects new things to come up under it.
        if (input.Wheel != 0 || Reach(input.Pointer - rest) > TapReach) (rest, restsSince) = (input.Pointer, world.Clock.RealTime);
        if (last is { IsRunning: true }) lastSeen = world.Clock.RealTime;
        if (touched is { IsVisible: false } || touched != null && !Answers(touched)) Cancel();
        if (input.PointerPressed) Press(input.Pointer);
        else if (touched != null) Move(input.Pointer);
        if (input.PointerReleased) Release(input.Pointer);
        if (input.Wheel != 0 && IsOn && Find(input.Pointer, out _) is { } below)
            Above<IWheeled>(below)?.Get<IWheeled>()?.Wheeled(input.Wheel);
    }

    private void Press(Vector2 pixel)
    {
        Cancel();
        var found = Find(pixel, out camera);
        isHeld = found != null;
        // Completes what the input method is composing, so that whatever the press does applies to the whole text.
        Focus?.Complete();
        if (Focus is { KeepsFocus: false } && (found == null || !Answers(found) || Above<TextField>(found) != Focus.Object)) Focus = null;
        // Something below the interface was touched, such as a board, so the next press doesn't repeat the last one.
        if (found == null) last = null;
        if (found == null || !Answers(found)) return;
        touched = found;
        startPixel = pixel;
        canDrag = true;
        hasTravelled = false;
        start = before = At(pixel);
        pressed = Above<IPressed>(touched);
        if (IsSurprise(pressed) || IsUncovered(pressed) || IsFlying(found))
        {
            pressed = null;
        }
        else if (pressed != null)
        {
            last = pressed.Get<Button>();
            lastPress = lastSeen = world.Clock.RealTime;
        }
        if (pressed != null) spot = pressed.ToLocal(new Vector3(start, 0));
        Tell<IPressed>(pressed, static (part, touch) => part.Pressed(touch), start);
    }

    /// <summary>
    /// Whether a part came up under the pointer too late for a press to be meant for it. A button without a face answers at once, unless it rests
    /// longer than others. One that is pressed twice in a row is known to the player, unless it rests even longer than <see cref="LongSurprise"/>:
    /// then it may ask for something else by now.
    /// </summary>
    private bool IsSurprise(SceneObject? part)
    {
        if (part?.Get<Button>() is not { } button || button.Image == null && button.Surprise <= Surprise || button == last && button.Surprise <= LongSurprise) return false;
        // After a change of screens, a press at the same place may be the last one repeated. Whoever has moved the mouse meanwhile means what is there.
        var isRepeated = lastPress >= restsSince && clearSince > button.ShownAt;
        var (seen, least) = isRepeated ? (clearSince, LongSurprise) : (button.ShownAt, 0);
        return seen > restsSince && world.Clock.RealTime - seen < MathF.Max(button.Surprise, least);
    }

    /// <summary>
    /// Whether a button lay below a window that the last press has closed. Then that press was merely repeated. A button that says the same may be
    /// meant, though: windows lie over each other, and in some lists the next row moves up.
    /// </summary>
    private bool IsUncovered(SceneObject? part) => last is { IsRunning: false } && part?.Get<Button>() is { } button
        && (part.Name, button.Text) != (last.Object.Name, last.Text) && button.ShownAt < lastPress && lastPress >= restsSince
        && world.Clock.RealTime - lastSeen < MathF.Max(button.Surprise, last.Surprise);

    /// <summary>Whether a list carries a part past the finger, which then only stops the list.</summary>
    private static bool IsFlying(SceneObject part)
    {
        for (var at = part; at != null; at = at.Parent)
            if (at.Get<ScrollView>() is { IsFlying: true }) return true;
        return false;
    }

    private bool Answers(SceneObject part) => IsOn || Above<IAnswersAlways>(part) != null;

    private void Move(Vector2 pixel)
    {
        var place = At(pixel);
        var way = Reach(pixel - startPixel);
        hasTravelled |= way > TapReach;
        if (canDrag && way > DragThreshold) BeginDrag(pixel, place);
        if (place != before) Tell<IDragged>(dragged, static (part, touch) => part.Dragged(touch), place);
        before = place;
    }

    /// <summary>The length of a movement, as a share of the screen's height.</summary>
    private float Reach(Vector2 way) => way.Length() / world.Single<Display>().Size.Y;

    private void BeginDrag(Vector2 pixel, Vector2 place)
    {
        canDrag = false;
        dragged = Above<IDragged>(touched!);
        while (dragged != null && !dragged.Get<IDragged>()!.TakesDrag(pixel - startPixel))
            dragged = dragged.Parent is { } above ? Above<IDragged>(above) : null;
        if (dragged == null) return;
        if (pressed != dragged) EndPress(place, false);
        Tell<IDragged>(dragged, static (part, touch) => part.DragBegan(touch), place);
    }

    private void Release(Vector2 pixel)
    {
        isHeld = false;
        if (touched == null) return;
        var place = At(pixel);
        EndDrag(place);
        var isClick = !world.Input.WasInterrupted && !hasTravelled && pressed is { IsVisible: true }
            && Find(pixel - startPixel + Spot(pressed), out _) is { } below && Above<IPressed>(below) == pressed;
        EndPress(place, isClick);
        touched = null;
    }

    private void Cancel()
    {
        EndDrag(before);
        EndPress(before, false);
        touched = null;
    }

    private void EndDrag(Vector2 place)
    {
        var part = dragged;
        dragged = null;
        Tell<IDragged>(part, static (part, touch) => part.DragEnded(touch), place);
    }

    private void EndPress(Vector2 place, bool isClick)
    {
        var part = pressed;
        pressed = null;
        if (isClick) Tell<IPressed>(part, static (part, touch) => part.Released(touch, true), place);
        else Tell<IPressed>(part, static (part, touch) => part.Released(touch, false), place);
    }

    private void Tell<T>(SceneObject? target, Action<T, Touch> tell, Vector2 place) where T : class
    {
        for (var i = 0; target is { IsAlive: true } && i < target.Components.Count; i++)
        {
            if (target.Components[i] is not T part) continue;
            try
            {
                tell(part, new Touch(place, start, before));
            }
            catch (Exception exception)
            {
                world.Fault($"A touch of {part.GetType().Name} on \"{target.Name}\"", exception);
            }
        }
    }

    private Camera Eye => camera.Live() ?? world.Single<ScreenCamera>().Camera;

    private Vector2 At(Vector2 pixel)
    {
        var place = Eye.ToWorld(pixel);
        return new Vector2(place.X, place.Y);
    }

    /// <summary>Where the touched spot of a part is now, as a pixel. A button that shrinks takes its edge away from under the finger.</summary>
    private Vector2 Spot(SceneObject part) => Eye.ToScreen(Vector3.Transform(spot, part.ToWorld));

    private SceneObject? Find(Vector2 pixel, out Camera? seenBy)
    {
        SceneObject? found = null;
        Canvas? top = null;
        foreach (var canvas in canvases)
        {
            var by = canvas.Camera;
            if (!by.IsRunning || !by.PixelArea.Contains(pixel)) continue;
            if (top != null && !IsAbove(canvas, top)) continue;
            var place = by.ToWorld(pixel);
            var test = new HitTest(new Vector2(place.X, place.Y));
            test.Search(canvas.Object);
            if (test.Found == null) continue;
            (found, top) = (test.Found, canvas);
        }
        seenBy = top?.Camera;
        return found;
    }

    private static bool IsAbove(Canvas a, Canvas b)
    {
        if (a.Camera.Depth != b.Camera.Depth) return a.Camera.Depth > b.Camera.Depth;
        return a.Order == b.Order ? TreeOrder.IsAfter(a.Object, b.Object) : a.Order > b.Order;
    }

    /// <summary>The nearest object with a running part of a kind, from here upwards; none where a group is switched off.</summary>
    private static SceneObject? Above<T>(SceneObject from) where T : class
    {
        SceneObject? found = null;
        for (var at = from; at != null; at = at.Parent)
        {
            for (var i = 0; i < at.Components.Count; i++)
            {
                var component = at.Components[i];
                if (component is UiGroup { IsInteractable: false }) return null;
                if (component is T && component.IsRunning) found ??= at;
            }
        }
        return found;
    }
}
