namespace GameLib.Tests;

/// <summary>Thrown when a play does what no play may do.</summary>
public sealed class BrokenRuleException(string message) : Exception(message);
