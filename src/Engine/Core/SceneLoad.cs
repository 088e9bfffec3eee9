namespace GameLib.Engine;

/// <summary>A scene that is being loaded. Wait for it in a routine with <c>Wait.Until(() => load.IsDone)</c>.</summary>
public sealed class SceneLoad(string name)
{
    public string Name { get; } = name;

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; internal set; }

    public bool IsDone { get; internal set; }

    /// <summary>The reason when the scene could not be built.</summary>
    public Exception? Error { get; internal set; }

    internal bool IsAbandoned { get; private set; }

    /// <summary>Gives the load up; what has been built so far is destroyed.</summary>
    public void Abandon() => IsAbandoned = true;
}
