namespace GameLib;

/// <summary>The back key's action for one window.</summary>
public readonly record struct SEscapeStack(int id, Action? escapeAction);
