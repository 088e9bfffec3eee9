namespace GameLib.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>One line a fact, for whoever has to find out later what happened. Listeners may collect or upload lines.</summary>
public static class Log
{
    private static readonly Lock gate = new();

    public static event Action<LogEntry>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    public static void Error(string what, Exception exception) => Write(LogLevel.Error, what, exception);

    private static void Write(LogLevel level, string text, Exception? exception = null)
    {
        lock (gate)
        {
            try
            {
                (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(exception == null ? $"[{level}] {text}" : $"[{level}] {text}: {exception}");
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidOperationException)
            {
                // The output goes to a file on a full disk, to a terminal that is gone, or to a writer that is closed by now.
            }
        }
        Written?.Invoke(new LogEntry(level, text, exception));
    }
}
