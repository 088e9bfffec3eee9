namespace GameLib.Foundation;

/// <summary>The back key's action for one window.</summary>
public readonly record struct SEscapeStack(int id, Action? escapeAction, UiLayer layer, bool isBeside);
