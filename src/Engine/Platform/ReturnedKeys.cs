namespace GameLib.Engine;

/// <summary>
/// Keys that a Korean input method took and gives back, as it has no use for them: the window library doesn't pass those on.
/// All that shows them is that the window got a press, but neither a key nor a part of a syllable came of it.
/// </summary>
public sealed class ReturnedKeys(Input input)
{
    private readonly List<KeyStroke> strokes = [];
    private readonly HashSet<Key> held = [], released = [];
    private string before = "", typed = "";
    private bool isControlHeld;

    /// <summary>Whether a key that was given back is still down. Only the window's own messages tell when it is let go.</summary>
    public bool HoldsKeys => held.Count > 0;

    /// <summary>Called when the window gets a press. Whether the input method uses it is only known at <see cref="Decide"/>.</summary>
    public void Press(KeyStroke stroke)
    {
        HoldControl(stroke.IsShortcut);
        if (strokes.Count == 0) (before, typed) = (input.Composition, "");
        strokes.Add(stroke);
    }

    /// <summary>Called when the last press has reached the game as a key like any other.</summary>
    public void PassOn()
    {
        if (strokes.Count > 0) strokes.RemoveAt(strokes.Count - 1);
    }

    public void Release(Key key)
    {
        if (key is Key.LeftControl or Key.RightControl)
        {
            HoldControl(false);
        }
        else if (held.Remove(key))
        {
            input.ReportKey(key, false);
            // The key was still down, so these were repeats and no new presses.
            strokes.RemoveAll(stroke => stroke.Key == key);
        }
        else
        {
            released.Add(key);
        }
    }

    /// <summary>Called when the window has lost the focus, and the keys belong to another one.</summary>
    public void Forget()
    {
        strokes.Clear();
        held.Clear();
        isControlHeld = false;
    }

    /// <summary>Called when the input method has finished a text.</summary>
    public void Finish(string text) => typed += text;

    /// <summary>Reports what was given back, once the input method has answered all presses.</summary>
    public void Decide()
    {
        // Other languages choose and confirm words with these keys.
        if (strokes.Count > 0 && (before + typed + input.Composition).All(IsKorean))
            foreach (var stroke in strokes) Report(stroke);
        strokes.Clear();
        released.Clear();
    }

    private static bool IsKorean(char letter) => letter is >= '가' and <= '힣' or >= 'ㄱ' and <= 'ㆎ' or >= 'ᄀ' and <= 'ᇿ';

    /// <summary>Reports the control key at once, since the next letter may be a shortcut.</summary>
    private void HoldControl(bool isHeld)
    {
        if (isControlHeld == isHeld) return;
        isControlHeld = isHeld;
        input.ReportKey(Key.LeftControl, isHeld);
    }

    private void Report(KeyStroke stroke)
    {
        var (key, letter, _, isShifted) = stroke;
        if (letter != 0)
        {
            // Parts of syllables aren't reported: on some keyboards digits and signs write them, too. Neither is the space bar with Shift, which
            // changes the language.
            var isPart = char.IsLetter(letter) || input.Composition.Length > 0 && !strokes.Exists(static other => char.IsLetter(other.Letter));
            if (!isPart && !(letter == ' ' && isShifted)) input.ReportText(letter);
        }
        else if (key is { } pressed and not (Key.LeftControl or Key.RightControl) && !(pressed == Key.Backspace && before.Length > 0))
        {
            input.ReportKey(pressed, true);
            if (released.Contains(pressed)) input.ReportKey(pressed, false);
            else held.Add(pressed);
        }
    }
}
