namespace GameLib.Engine;

/// <summary>Objects that wait hidden to be used again, the longest waiting first.</summary>
public class Pool<T>(Func<T> create, SceneObject? home = null) where T : Component
{
    private readonly Queue<T> idle = new();
    private readonly HashSet<T> resting = [];

    public int IdleCount => idle.Count;

    public T Rent()
    {
        T? item = null;
        while (item == null && idle.TryDequeue(out var next))
        {
            resting.Remove(next);
            item = next.Live();
        }
        item ??= create();
        // The number is even while the object is rented and odd while it rests.
        item.Object.RentalNumber += 2 - item.Object.RentalNumber % 2;
        item.Object.IsShown = true;
        BeforeRent(item);
        return item;
    }

    /// <summary>Takes an object back; returning it twice does nothing.</summary>
    public void Return(T item)
    {
        if (!item.IsAlive || !resting.Add(item)) return;
        BeforeReturn(item);
        item.Object.RentalNumber++;
        item.Object.IsShown = false;
        if (home is { IsAlive: true }) item.Object.SetParent(home);
        idle.Enqueue(item);
    }

    /// <summary>Destroys the longest waiting until a share of them is left, but never below a minimum.</summary>
    public void Shrink(float share, int minimum = 0)
    {
        var keep = Math.Max(minimum, (int)(idle.Count * share));
        while (idle.Count > keep) Drop();
    }

    /// <summary>Runs on a shown object just before it is handed out.</summary>
    protected virtual void BeforeRent(T item) { }

    /// <summary>Runs just before the object is hidden.</summary>
    protected virtual void BeforeReturn(T item) { }

    private void Drop()
    {
        var item = idle.Dequeue();
        resting.Remove(item);
        if (item.IsAlive) item.Object.Destroy();
    }
}
