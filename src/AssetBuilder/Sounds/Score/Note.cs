namespace GameLib.AssetBuilder.Sounds;

/// <summary>One note to play. Times in seconds.</summary>
/// <param name="Harmony">The chord under it.</param>
public readonly record struct Note(Line Line, double At, float Seconds, float Pitch, float Decibels, Chord Harmony);
