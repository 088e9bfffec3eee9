using R3;

namespace GameLib.Engine;

/// <summary>
/// A piece of behaviour on a scene object. It wakes once, as soon as its object is visible; starts before its first
/// frame; and is told when it is shown and hidden. To be stepped, implement <see cref="IUpdated"/>,
/// <see cref="IAnimated"/> or <see cref="ILateUpdated"/>.
/// </summary>
public abstract class Component
{
    private bool isEnabled = true;
    private bool isAwake;
    private List<IDisposable>? owned;

    public SceneObject Object { get; private set; } = null!;

    public World World => Object.World;

    public bool IsAlive { get; private set; } = true;

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value) return;
            isEnabled = value;
            RefreshRunning();
        }
    }

    /// <summary>Whether the component is enabled and its object visible.</summary>
    public bool IsRunning { get; private set; }

    internal bool IsStarted { get; set; }

    /// <summary>Starts a routine, which ends with this component or when its object is hidden.</summary>
    public Routine Start(IEnumerator<Wait> steps) => World.Routines.Start(this, steps);

    public void StopRoutines() => World.Routines.StopAll(this);

    /// <summary>Disposes something together with this component.</summary>
    public void Own(IDisposable disposable)
    {
        if (!IsAlive) disposable.Dispose();
        else (owned ??= []).Add(disposable);
    }

    /// <summary>Makes a stream on first use, which completes with the component.</summary>
    protected Subject<T> Stream<T>(ref Subject<T>? subject)
    {
        if (subject == null) Own(subject = new Subject<T>());
        return subject;
    }

    public void Destroy()
    {
        if (!IsAlive) return;
        var wasRunning = IsRunning;
        IsRunning = false;
        Object.Remove(this);
        ChangeTree();
        if (wasRunning) Guarded("OnHide", static c => c.OnHide());
        IsAlive = false;
        World.Routines.StopAll(this);
        if (isAwake) Guarded("OnDestroy", static c => c.OnDestroy());
        if (owned == null) return;
        foreach (var disposable in owned) disposable.Dispose();
        owned = null;
    }

    protected virtual void OnWake() { }

    protected virtual void OnStart() { }

    protected virtual void OnShow() { }

    protected virtual void OnHide() { }

    protected virtual void OnDestroy() { }

    /// <summary>Runs as soon as the component has its object, whether or not that is visible.</summary>
    protected virtual void OnAttach() { }

    /// <summary>Runs when the object has been put below another.</summary>
    protected internal virtual void OnParentChanged(bool keptWorldPlace) { }

    internal void Attach(SceneObject to)
    {
        if (Object != null) throw new InvalidOperationException($"{GetType().Name} is already on \"{Object.Name}\".");
        Object = to;
        Guarded("OnAttach", static c => c.OnAttach());
        RefreshRunning();
    }

    internal void RefreshRunning()
    {
        if (Object == null || !IsAlive) return;
        // An object wakes by being visible, whether or not the component is enabled.
        if (!isAwake && Object.IsVisible)
        {
            isAwake = true;
            World.Updates.Add(this);
            Guarded("OnWake", static c => c.OnWake());
        }
        var running = isEnabled && Object.IsVisible && IsAlive;
        if (running == IsRunning) return;
        IsRunning = running;
        ChangeTree();
        if (running)
        {
            if (!IsStarted) World.Updates.IsAnyReady = true;
            Guarded("OnShow", static c => c.OnShow());
            return;
        }
        if (!Object.IsVisible) World.Routines.StopAll(this);
        Guarded("OnHide", static c => c.OnHide());
    }

    /// <summary>Invalidates what is cached about the tree's order.</summary>
    internal void ChangeTree()
    {
        if (Object != null) World.Scenes.TreeVersion++;
    }

    internal void RunStart()
    {
        IsStarted = true;
        Guarded("OnStart", static c => c.OnStart());
    }

    /// <summary>Runs a step, and reports an exception as a fault of the world that names the component.</summary>
    internal void Guarded(string step, Action<Component> action)
    {
        try
        {
            action(this);
        }
        catch (Exception exception)
        {
            World.Fault($"{step} of {GetType().Name} on \"{Object.Name}\"", exception);
        }
    }
}
