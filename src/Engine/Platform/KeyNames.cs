namespace GameLib.Engine;

/// <summary>From the window library's key codes to ours.</summary>
internal static class KeyNames
{
    // Keys that write nothing are numbered by their place on the keyboard, with this bit set.
    private const int Placed = 1 << 30;

    public static Key? Find(int code) => code switch
    {
        8 or 9 or 13 or 27 or 32 or >= '0' and <= '9' => (Key)code,
        >= 'a' and <= 'z' => (Key)(code - 'a' + 'A'),
        ',' => Key.Comma,
        '.' => Key.Period,
        '/' => Key.Slash,
        127 => Key.Delete,
        >= Placed + 58 and <= Placed + 69 => Key.F1 + (code - Placed - 58),
        Placed + 74 => Key.Home,
        Placed + 75 => Key.PageUp,
        Placed + 77 => Key.End,
        Placed + 78 => Key.PageDown,
        Placed + 79 => Key.Right,
        Placed + 80 => Key.Left,
        Placed + 81 => Key.Down,
        Placed + 82 => Key.Up,
        Placed + 88 => Key.Enter,
        >= Placed + 89 and <= Placed + 97 => Key.NumPad1 + (code - Placed - 89),
        Placed + 98 => Key.NumPad0,
        Placed + 224 => Key.LeftControl,
        Placed + 225 => Key.LeftShift,
        Placed + 226 => Key.LeftAlt,
        // Shortcuts of a Mac begin with the command key.
        Placed + 227 when OperatingSystem.IsMacOS() => Key.LeftControl,
        Placed + 231 when OperatingSystem.IsMacOS() => Key.RightControl,
        Placed + 228 => Key.RightControl,
        Placed + 229 => Key.RightShift,
        Placed + 230 => Key.RightAlt,
        _ => null,
    };
}
