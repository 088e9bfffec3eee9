namespace GameLib.Engine;

/// <summary>A press as the window got it, before any input method.</summary>
/// <param name="Key">What it is beside the letter that it writes.</param>
/// <param name="Letter">What it writes by itself; 0 for nothing.</param>
public readonly record struct KeyStroke(Key? Key, char Letter, bool IsShortcut = false, bool IsShifted = false);
