namespace GameLib.Engine;

/// <summary>Writes down what went wrong while the game goes on. What fails in every frame is told a few times only.</summary>
internal sealed class FaultLog
{
    private const int TimesTold = 3;

    /// <summary>How often each fault has happened. The whole trace tells them apart: two screens may fail alike, and in the same method of .NET.</summary>
    private readonly Dictionary<(string Where, Type Kind, string? Trace), int> counts = [];

    public void Add(string where, Exception exception)
    {
        var key = (where, exception.GetType(), exception.StackTrace);
        var count = counts[key] = counts.GetValueOrDefault(key) + 1;
        if (count <= TimesTold) Log.Error(where, exception);
        if (count == TimesTold) Log.Error($"{where}: fails again and again and is not reported any more.");
    }
}
