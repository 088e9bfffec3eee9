namespace GameLib.LocalServer;

/// <summary>A newer game has written the file. This one would spoil it.</summary>
public sealed class NewerSaveException(string file) : IOException($"{file} was written by a newer version of the game, which this one can't read.");
