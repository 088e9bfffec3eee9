namespace GameLib.Engine;

/// <summary>A bundle file is missing, damaged or not a bundle at all.</summary>
public sealed class BundleException(string message, Exception? inner = null) : Exception(message, inner);
