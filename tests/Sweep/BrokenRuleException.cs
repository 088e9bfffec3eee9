namespace GameLib.Tests;

/// <summary>A play did what no play may do.</summary>
public sealed class BrokenRuleException(string message) : Exception(message);
