namespace GameLib;

/// <summary>What the game offers and how far the player is with it: one record for each subject, kept for the subject.</summary>
public sealed class ContentInfo
{
    private readonly Dictionary<Type, object> records = [];

    public static ContentInfo Instance => World.Current.Single<ContentInfo>();

    /// <summary>The record of a subject, empty at first.</summary>
    public T Of<T>() where T : class, new()
    {
        if (records.TryGetValue(typeof(T), out var record)) return (T)record;
        var made = new T();
        records.Add(typeof(T), made);
        return made;
    }

    /// <summary>For the next player to sign in.</summary>
    public void Initialized() => records.Clear();
}
