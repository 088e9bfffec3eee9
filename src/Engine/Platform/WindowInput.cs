using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace GameLib.Engine;

/// <summary>
/// Reports every event of the window, in order. Asking for the state once a frame would miss quick clicks, and the text
/// that an input method is still composing is only told in events.
/// </summary>
internal sealed unsafe class WindowInput : IDisposable
{
    private const uint WindowEvent = 0x200, SystemEvent = 0x201, KeyDown = 0x300, KeyUp = 0x301, TextEditing = 0x302, TextInput = 0x303;
    private const uint MouseMotion = 0x400, MouseDown = 0x401, MouseUp = 0x402, MouseWheel = 0x403;
    private const uint EndOfSession = 0x16;
    private const byte FocusLost = 13, SizeChanged = 6, LeftButton = 1;
    private const int TextLength = 32, LeftControl = 0x40, Controls = 0xC0;

    // The library calls back a static function; there is one window.
    private static WindowInput? current;

    private readonly World world;
    private readonly Display display;
    private readonly ReturnedKeys returned;
    private Rect? typingArea;
    private bool watchesKeys;

    // The window's height as the events tell it: those that follow a change of size are counted from the new height, before the display knows it.
    private int height;

    /// <summary>What the game has taken over from the input method. Some input methods send it all the same afterwards.</summary>
    private string taken = "";

    public WindowInput(World world)
    {
        this.world = world;
        display = world.Single<Display>();
        returned = new ReturnedKeys(world.Input);
        height = (int)display.Size.Y;
        current = this;
        Sdl.AddEventWatch(&OnEvent, 0);
        if (OperatingSystem.IsWindows()) Sdl.SetEventState(SystemEvent, 1);
        Sdl.StopTextInput();
        var clipboard = world.Single<Clipboard>();
        clipboard.Read = Sdl.GetClipboardText;
        clipboard.Write = static text => Sdl.SetClipboardText(text);
    }

    /// <summary>Called when all events of a frame have come: only then is it known which keys the input method has given back.</summary>
    public void EndEvents() => returned.Decide();

    /// <summary>Turns the system's input method on and off, and keeps it where the caret is.</summary>
    public void FollowTyping()
    {
        if (world.Input.Taken is { Length: > 0 } text)
        {
            taken = text;
            // Makes the input method forget what it was composing.
            Sdl.StopTextInput();
            Sdl.StartTextInput();
        }
        WatchKeys(display.TypingArea != null || returned.HoldsKeys);
        if (display.TypingArea == typingArea) return;
        if (display.TypingArea is { } area)
        {
            if (typingArea == null) Sdl.StartTextInput();
            Sdl.SetTextInputRect(new Sdl.Area((int)area.X, (int)(display.Size.Y - area.Top), (int)area.Width, (int)area.Height));
        }
        else
        {
            Sdl.StopTextInput();
            world.Input.Composition = "";
        }
        typingArea = display.TypingArea;
    }

    public void Dispose()
    {
        Sdl.RemoveEventWatch(&OnEvent, 0);
        current = null;
    }

    private void WatchKeys(bool isOn)
    {
        if (watchesKeys == isOn || !OperatingSystem.IsLinux()) return;
        watchesKeys = isOn;
        Sdl.SetEventState(SystemEvent, isOn ? 1 : 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnEvent(nint data, byte* e)
    {
        try
        {
            current?.Take(*(uint*)e, new ReadOnlySpan<byte>(e, 56));
        }
        catch (Exception exception)
        {
            Log.Error("An input event", exception);
        }
        return 1;
    }

    /// <summary>
    /// Whether a message is WM_ENDSESSION and the session really ends, since that may have been cancelled. The message begins with the
    /// window library's own header and the window's handle.
    /// </summary>
    private static bool IsEndOfSession(byte* message) => *(uint*)(message + 16) == EndOfSession && *(nint*)(message + 24) != 0;

    private static string ReadText(ReadOnlySpan<byte> e)
    {
        var text = e.Slice(12, TextLength);
        var end = text.IndexOf((byte)0);
        return Encoding.UTF8.GetString(end < 0 ? text : text[..end]);
    }

    private static int ReadInt(ReadOnlySpan<byte> e, int at) => BitConverter.ToInt32(e[at..]);

    private Vector2 ReadPlace(ReadOnlySpan<byte> e) => new(ReadInt(e, 20), height - ReadInt(e, 24));

    private void Take(uint type, ReadOnlySpan<byte> e)
    {
        var input = world.Input;
        switch (type)
        {
            case MouseMotion:
                input.ReportMove(ReadPlace(e));
                break;
            case MouseDown when e[16] == LeftButton:
                input.ReportDown(ReadPlace(e));
                break;
            case MouseUp when e[16] == LeftButton:
                input.ReportUp(ReadPlace(e));
                break;
            case MouseWheel:
                input.ReportWheel(ReadInt(e, 20));
                break;
            case SystemEvent when OperatingSystem.IsLinux():
                TakeSystemEvent(e);
                break;
            case SystemEvent when OperatingSystem.IsWindows():
                if (IsEndOfSession((byte*)MemoryMarshal.Read<nint>(e[8..]))) display.EndSession();
                break;
            case KeyDown or KeyUp when KeyNames.Find(ReadInt(e, 20)) is { } key:
                if (type == KeyDown) returned.PassOn();
                input.ReportKey(key, type == KeyDown);
                break;
            case KeyDown:
                returned.PassOn();
                break;
            case TextEditing:
                input.Composition = ReadText(e);
                if (input.Composition.Length > 0) taken = "";
                break;
            case TextInput:
                TakeText(ReadText(e));
                break;
            case WindowEvent when e[12] == SizeChanged:
                height = ReadInt(e, 20);
                break;
            case WindowEvent when e[12] == FocusLost:
                input.ReleaseAll();
                returned.Forget();
                break;
        }
    }

    private void TakeText(string text)
    {
        var isKnown = text == taken;
        taken = "";
        if (isKnown) return;
        world.Input.Composition = "";
        returned.Finish(text);
        foreach (var character in text) world.Input.ReportText(character);
    }

    private void TakeSystemEvent(ReadOnlySpan<byte> e)
    {
        if (!WindowKeys.TryRead((byte*)MemoryMarshal.Read<nint>(e[8..]), out var stroke, out var isPress)) return;
        if (isPress)
        {
            // The input method asks the library whether the control key is held. The library doesn't know if the input method has kept the press of
            // that key.
            Sdl.SetModifiers(Sdl.GetModifiers() & ~Controls | (stroke.IsShortcut ? LeftControl : 0));
            returned.Press(stroke);
        }
        else if (stroke.Key is { } key)
        {
            returned.Release(key);
        }
        taken = "";
    }
}
