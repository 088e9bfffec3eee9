namespace GameLib.Engine;

/// <summary>From the window library's key codes to ours.</summary>
internal static class KeyNames
{
    // Keys that write nothing are numbered by their place on the board, with this bit set.
    private const int placed = 1 << 30;

    public static Key? Find(int code) => code switch
    {
        8 or 9 or 13 or 27 or 32 or >= '0' and <= '9' => (Key)code,
        >= 'a' and <= 'z' => (Key)(code - 'a' + 'A'),
        ',' => Key.Comma,
        '.' => Key.Period,
        '/' => Key.Slash,
        127 => Key.Delete,
        >= placed + 58 and <= placed + 69 => Key.F1 + (code - placed - 58),
        placed + 74 => Key.Home,
        placed + 75 => Key.PageUp,
        placed + 77 => Key.End,
        placed + 78 => Key.PageDown,
        placed + 79 => Key.Right,
        placed + 80 => Key.Left,
        placed + 81 => Key.Down,
        placed + 82 => Key.Up,
        placed + 88 => Key.Enter,
        >= placed + 89 and <= placed + 97 => Key.NumPad1 + (code - placed - 89),
        placed + 98 => Key.NumPad0,
        placed + 224 => Key.LeftControl,
        placed + 225 => Key.LeftShift,
        placed + 226 => Key.LeftAlt,
        // Shortcuts of a Mac begin with the command key.
        placed + 227 when OperatingSystem.IsMacOS() => Key.LeftControl,
        placed + 231 when OperatingSystem.IsMacOS() => Key.RightControl,
        placed + 228 => Key.RightControl,
        placed + 229 => Key.RightShift,
        placed + 230 => Key.RightAlt,
        _ => null,
    };
}
