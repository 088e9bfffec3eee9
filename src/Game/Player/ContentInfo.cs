namespace GameLib.Player;

/// <summary>The game's state beyond the player, such as packs, shops and rankings, in one record for each subject.</summary>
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
