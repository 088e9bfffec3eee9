namespace GameLib.Player;

/// <summary>The state of each subject of the game, in one record for each.</summary>
public sealed class ContentInfo
{
    private readonly Dictionary<Type, object> records = [];

    public static ContentInfo Instance => World.Current.Single<ContentInfo>();

    public T Of<T>() where T : class, new()
    {
        if (records.TryGetValue(typeof(T), out var record)) return (T)record;
        var made = new T();
        records.Add(typeof(T), made);
        return made;
    }

    public void Initialized() => records.Clear();
}
