namespace GameLib.Foundation;

/// <summary>Something that happened in the game, and what belongs to it.</summary>
public sealed record TrackedEvent(DateTime At, string Name, (string Name, object Value)[] Parameters);
