namespace GameLib.Tests;

/// <summary>How a play ended.</summary>
/// <param name="Left">Moves or seconds when the mission was met.</param>
/// <param name="Seconds">In the game's time.</param>
public sealed record PlayReport(bool IsCleared, int Left, int Score, int Moves, float Seconds);
