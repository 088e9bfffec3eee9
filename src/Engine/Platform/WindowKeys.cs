using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>Reads the keys in the messages that Linux windows get.</summary>
internal static unsafe partial class WindowKeys
{
    private const int LinuxWindow = 2, Press = 2, Release = 3;

    private const uint Shift = 1, Control = 4;

    /// <param name="message">The message as the window library passes it on: its own header, then the system's event.</param>
    /// <param name="isPress">False when the key was released.</param>
    public static bool TryRead(byte* message, out KeyStroke stroke, out bool isPress)
    {
        stroke = default;
        isPress = false;
        if (*(int*)(message + 4) != LinuxWindow) return false;
        var e = message + 8;
        isPress = *(int*)e == Press;
        if (!isPress && *(int*)e != Release) return false;
        var state = *(uint*)(e + 80);
        byte letter = 0;
        // Read without the modifiers, which would turn letters into other characters.
        var count = Look(e, &letter, 1, out var sign, 0);
        var isShortcut = (state & Control) != 0;
        stroke = new KeyStroke(Find((int)sign), count == 1 && letter is >= 32 and < 127 ? (char)letter : '\0', isShortcut, (state & Shift) != 0);
        return true;
    }

    private static Key? Find(int sign) => sign switch
    {
        0xFF08 => Key.Backspace,
        0xFF09 or 0xFE20 => Key.Tab,
        0xFF0D or 0xFF8D => Key.Enter,
        0xFF1B => Key.Escape,
        0xFF50 => Key.Home,
        0xFF51 => Key.Left,
        0xFF52 => Key.Up,
        0xFF53 => Key.Right,
        0xFF54 => Key.Down,
        0xFF55 => Key.PageUp,
        0xFF56 => Key.PageDown,
        0xFF57 => Key.End,
        0xFFE3 => Key.LeftControl,
        0xFFE4 => Key.RightControl,
        0xFFFF => Key.Delete,
        >= 0xFFBE and <= 0xFFC9 => Key.F1 + (sign - 0xFFBE),
        _ => KeyNames.Find(sign),
    };

    [LibraryImport("libX11.so.6", EntryPoint = "XLookupString")]
    private static partial int Look(byte* e, byte* text, int size, out nuint sign, nint compose);
}
