namespace GameLib.Engine;

/// <summary>
/// A component that exists once in each world. The first to wake becomes the instance, and a later one removes its own object. Scenes add
/// it where it belongs; if none has, it is created when first asked for.
/// </summary>
public abstract class SingleComponent<T> : Component where T : SingleComponent<T>, new()
{
    public static T instance => World.Current.Find<T>() ?? new SceneObject(typeof(T).Name).Add<T>();

    protected sealed override void OnWake()
    {
        if (World.Find<T>() != null)
        {
            Object.Destroy();
            return;
        }
        World.Register((T)this);
        OnFirstWake();
    }

    protected sealed override void OnDestroy()
    {
        if (World.Find<T>() != this) return;
        OnLastDestroy();
        World.Unregister((T)this);
    }

    /// <summary>Runs once, when the instance wakes.</summary>
    protected virtual void OnFirstWake() { }

    /// <summary>Runs when the instance goes, while it can still be found.</summary>
    protected virtual void OnLastDestroy() { }
}
