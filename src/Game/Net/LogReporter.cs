namespace GameLib;

/// <summary>Takes the errors that somebody should hear of.</summary>
public static class LogReporter
{
    public static void SendError(string condition, string stackTrace) => Log.Error(stackTrace.Length == 0 ? condition : $"{condition}\n{stackTrace}");
}
