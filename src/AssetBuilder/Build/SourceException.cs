namespace GameLib.AssetBuilder.Build;

/// <summary>A mistake in a source file. Its message has the form that the build and editors show as an error at that line.</summary>
public sealed class SourceException(string file, int line, string reason)
    : Exception($"{file}({line}): error CONTENT: {reason}");
