namespace GameLib.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The program's log, one line for each event. Listeners may collect or upload the lines.</summary>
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
                // The output may be a file on a full disk, a terminal that is gone, or a writer that has been closed.
            }
        }
        Written?.Invoke(new LogEntry(level, text, exception));
    }
}
