namespace GameLib;

/// <summary>What the back key does for one window.</summary>
public readonly record struct SEscapeStack(int id, Action? escapeAction);
