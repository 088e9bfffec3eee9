namespace GameLib;

/// <summary>No answer, or none that can be understood. The message is short and meant for the player to pass on.</summary>
public sealed class ApiFault(string message, Exception? cause = null) : Exception(message, cause);
