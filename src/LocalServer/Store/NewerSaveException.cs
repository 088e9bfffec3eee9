namespace GameLib.LocalServer;

/// <summary>Thrown for a file that a newer game has written, and which this one would damage.</summary>
public sealed class NewerSaveException(string file) : IOException($"{file} was written by a newer version of the game, which this one can't read.");
