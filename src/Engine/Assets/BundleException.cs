namespace GameLib.Engine;

/// <summary>A bundle file is missing, damaged or not a bundle at all, or something in it is not what it should be.</summary>
public sealed class BundleException(string message, Exception? inner = null) : Exception(message, inner)
{
    /// <summary>The name of the opened bundle that has the wrong contents.</summary>
    public string? Bundle { get; init; }
}
