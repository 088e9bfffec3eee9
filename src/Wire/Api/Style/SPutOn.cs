namespace GameLib.Wire;

/// <summary>A part to be worn, and where, by the letter of <see cref="SAvatarInfo"/>. Part 0 takes off.</summary>
public sealed record SPutOn(string parts, int clothId);
