namespace GameLib.Engine;

/// <summary>A single component that outlives every change of scene, together with its object.</summary>
public abstract class PersistentComponent<T> : SingleComponent<T> where T : PersistentComponent<T>, new()
{
    protected override void OnFirstWake() => Object.KeepAcrossScenes();
}
