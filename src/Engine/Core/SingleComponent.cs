namespace GameLib.Engine;

/// <summary>
/// A component of which a world has one. The first to wake is the instance, and a later one removes its own object.
/// A scene composes it where it belongs; without a scene it makes itself when first asked for.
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
