using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// The player's fingers and keys as of this frame. The window, or a test, reports events at any time; they take effect when the next frame
/// begins. Pointer events that follow a press or a release wait for one more frame, so that each press and release counts where it
/// happened, however fast the player is.
/// </summary>
public sealed class Input
{
    private readonly Queue<Event> events = new();
    private readonly HashSet<Key> held = [];
    private readonly HashSet<Key> pressed = [];
    private readonly List<char> text = [];

    private enum Kind : byte { Move, Down, Up, Wheel, KeyDown, KeyUp, Text, LetGo }

    /// <summary>In pixels from the lower left corner of the window.</summary>
    public Vector2 Pointer { get; private set; }

    public bool IsPointerDown { get; private set; }

    /// <summary>True in the one frame in which the finger came down.</summary>
    public bool PointerPressed { get; private set; }

    public bool PointerReleased { get; private set; }

    public float Wheel { get; private set; }

    /// <summary>The characters typed in this frame, finished ones of an input method included.</summary>
    public IReadOnlyList<char> Text => text;

    /// <summary>The text that an input method is still composing; shown at the caret but not yet part of the text.</summary>
    public string Composition { get; set; } = "";

    /// <summary>Text that the game took over from the input method in this frame. The input method must discard it.</summary>
    public string Taken { get; private set; } = "";

    public bool IsHeld(Key key) => held.Contains(key);

    public bool WasPressed(Key key) => pressed.Contains(key);

    public void ReportMove(Vector2 position) => events.Enqueue(new(Kind.Move, position));

    public void ReportDown(Vector2 position) => events.Enqueue(new(Kind.Down, position));

    public void ReportUp(Vector2 position) => events.Enqueue(new(Kind.Up, position));

    public void ReportWheel(float notches) => events.Enqueue(new(Kind.Wheel, new(0, notches)));

    public void ReportKey(Key key, bool isDown) => events.Enqueue(new(isDown ? Kind.KeyDown : Kind.KeyUp, default, (int)key));

    public void ReportText(char character) => events.Enqueue(new(Kind.Text, default, character));

    /// <summary>Ends the composition and returns its text, for callers that can't wait for the input method to finish it.</summary>
    public string TakeComposition()
    {
        if (Composition.Length == 0) return "";
        (Taken, Composition) = (Composition, "");
        return Taken;
    }

    /// <summary>Whether the pointer was last released by <see cref="ReleaseAll"/> and not by the player. Then nothing was clicked.</summary>
    public bool WasInterrupted { get; private set; }

    /// <summary>Lets go of everything, as when the window loses the focus.</summary>
    public void ReleaseAll() => events.Enqueue(new(Kind.LetGo, default));

    internal void BeginFrame()
    {
        PointerPressed = PointerReleased = false;
        Wheel = 0;
        Taken = "";
        pressed.Clear();
        text.Clear();
        while (events.TryPeek(out var next) && !Waits(next.Kind)) Apply(events.Dequeue());
    }

    /// <summary>Whether an event must wait for the next frame, because it would hide another one of this frame.</summary>
    private bool Waits(Kind next) => next switch
    {
        Kind.Move or Kind.Down or Kind.Up => PointerPressed || PointerReleased,
        // The released key may be the modifier that makes a shortcut of the pressed one.
        Kind.KeyUp => pressed.Count > 0,
        Kind.LetGo => PointerPressed || PointerReleased || pressed.Count > 0,
        _ => false,
    };

    private void Apply(Event e)
    {
        switch (e.Kind)
        {
            case Kind.Move:
                Pointer = e.At;
                break;
            case Kind.Down:
                Pointer = e.At;
                PointerPressed = !IsPointerDown;
                IsPointerDown = true;
                break;
            case Kind.Up:
                Pointer = e.At;
                PointerReleased = IsPointerDown;
                WasInterrupted = false;
                IsPointerDown = false;
                break;
            case Kind.Wheel:
                Wheel += e.At.Y;
                break;
            case Kind.KeyDown:
                if (!held.Add((Key)e.Code)) break;
                // With Alt, Enter is the key for full screen and nothing else.
                pressed.Add((Key)e.Code == Key.Enter && (IsHeld(Key.LeftAlt) || IsHeld(Key.RightAlt)) ? Key.F11 : (Key)e.Code);
                break;
            case Kind.KeyUp:
                held.Remove((Key)e.Code);
                break;
            case Kind.Text:
                text.Add((char)e.Code);
                break;
            case Kind.LetGo:
                if (IsPointerDown) (PointerReleased, WasInterrupted, IsPointerDown) = (true, true, false);
                held.Clear();
                break;
        }
    }

    private readonly record struct Event(Kind Kind, Vector2 At, int Code = 0);
}
