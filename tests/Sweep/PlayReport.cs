namespace GameLib.Tests;

/// <summary>How a play ended.</summary>
/// <param name="Left">How many moves or seconds were left when the mission was met.</param>
/// <param name="Used">How many moves or seconds were used.</param>
/// <param name="Collected">How many mission blocks have reached the counter.</param>
/// <param name="Seconds">How long the play took in the game's time.</param>
public sealed record PlayReport(bool IsCleared, int Left, int Score, int Used, int Collected, float Seconds);
