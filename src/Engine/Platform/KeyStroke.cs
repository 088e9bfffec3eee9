namespace GameLib.Engine;

/// <summary>A press as the window got it, before any input method.</summary>
/// <param name="Key">The key, if the game knows it.</param>
/// <param name="Letter">The character that the key writes by itself; 0 for none.</param>
public readonly record struct KeyStroke(Key? Key, char Letter, bool IsShortcut = false, bool IsShifted = false);
