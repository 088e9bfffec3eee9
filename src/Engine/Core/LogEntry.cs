namespace GameLib.Engine;

/// <summary>A line of the log, and the exception that it is about if there is one.</summary>
public readonly record struct LogEntry(LogLevel Level, string Text, Exception? Exception);
