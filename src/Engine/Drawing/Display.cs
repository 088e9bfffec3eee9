using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// The screen as the world knows it: <c>world.Single&lt;Display&gt;()</c>. The window keeps it up to date; without one,
/// a test sets it by hand.
/// </summary>
public sealed class Display
{
    /// <summary>In pixels.</summary>
    public Vector2 Size
    {
        get;
        set
        {
            if (field == value || value.X < 1 || value.Y < 1) return;
            field = value;
            Resized?.Invoke();
        }
    } = new(1280, 720);

    /// <summary>Strips at the edges, in pixels, that something covers or cuts off; none on a desktop.</summary>
    public Margins Unsafe
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Resized?.Invoke();
        }
    }

    public Rect SafeArea => new Rect(Vector2.Zero, Size).Shrink(Unsafe);

    /// <summary>True while the window is minimised; nothing is drawn then.</summary>
    public bool IsPaused
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            PauseChanged?.Invoke(value);
        }
    }

    /// <summary>False while the player is busy with another window.</summary>
    public bool IsFocused
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            FocusChanged?.Invoke(value);
        }
    } = true;

    /// <summary>
    /// Where text is being typed, in pixels from the lower left; null when nowhere. Only then does the system's input
    /// method run, and it shows its candidates there.
    /// </summary>
    public Rect? TypingArea { get; set; }

    public event Action? Resized;

    public event Action<bool>? PauseChanged;

    public event Action<bool>? FocusChanged;

    /// <summary>Raised when the player is needed, but busy with another window.</summary>
    public event Action? Called;

    /// <summary>Raised when the game wants to end.</summary>
    public event Action? Closing;

    /// <summary>Raised when the player logs off or the machine is shut down. The system ends the program as soon as the listeners have returned.</summary>
    public event Action? SessionEnding;

    /// <summary>Calls players who are busy with another window, because something won't wait for them long.</summary>
    public void Call()
    {
        if (!IsFocused) Called?.Invoke();
    }

    /// <summary>Closes the window, and the program with it.</summary>
    public void Close() => Closing?.Invoke();

    internal void EndSession() => SessionEnding?.Invoke();
}
