namespace GameLib.Foundation;

/// <summary>Makes one object of a scene reachable from everywhere. Of several the first one counts.</summary>
public abstract class SceneMarker<T> : Component where T : SceneMarker<T>
{
    public static T? instance => World.Current.Find<T>();

    protected override void OnWake()
    {
        if (instance == null) World.Register((T)this);
    }

    protected override void OnDestroy() => World.Unregister((T)this);
}
