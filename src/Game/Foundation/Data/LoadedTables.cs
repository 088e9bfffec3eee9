namespace GameLib.Foundation;

/// <summary>Remembers which tables have been read, so that they can be read anew from other bundles.</summary>
public sealed class LoadedTables
{
    private readonly List<Action> forget = [];

    public void Use<TTable>(TTable table) where TTable : class
    {
        var world = World.Current;
        world.Register(table);
        forget.Add(() => world.Unregister(table));
    }

    public void ForgetAll()
    {
        foreach (var action in forget) action();
        forget.Clear();
    }
}
