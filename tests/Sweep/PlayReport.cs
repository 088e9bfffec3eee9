namespace GameLib.Tests;

/// <summary>How a play ended.</summary>
/// <param name="Left">Moves or seconds when the mission was met.</param>
/// <param name="Used">Moves or seconds.</param>
/// <param name="Collected">Mission blocks that have reached the counter.</param>
/// <param name="Seconds">In the game's time.</param>
public sealed record PlayReport(bool IsCleared, int Left, int Score, int Used, int Collected, float Seconds);
