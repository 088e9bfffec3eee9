namespace GameLib.Engine;

/// <summary>Starts new components and steps those that ask for it, always in the same order.</summary>
public sealed class Updates
{
    private readonly List<Component> waiting = [];
    private readonly List<Component> updated = [];
    private readonly List<Component> late = [];

    /// <summary>Whether a component has become ready to start since the last frame. Pools keep many that are not.</summary>
    internal bool IsAnyReady { get; set; }

    internal void Add(Component component) => waiting.Add(component);

    internal void Start()
    {
        if (!IsAnyReady) return;
        IsAnyReady = false;
        // Starting one may wake others: they start in the same frame, after those that were there.
        var kept = 0;
        for (var i = 0; i < waiting.Count; i++)
        {
            var component = waiting[i];
            if (!component.IsAlive) continue;
            if (!component.IsRunning)
            {
                waiting[kept++] = component;
                continue;
            }
            if (component is IUpdated) updated.Add(component);
            if (component is ILateUpdated) late.Add(component);
            component.RunStart();
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    internal void Run()
    {
        var gone = false;
        for (int i = 0, count = updated.Count; i < count; i++)
        {
            var component = updated[i];
            if (!component.IsAlive) gone = true;
            else if (component.IsRunning) Update(component);
        }
        if (gone) updated.RemoveAll(static c => !c.IsAlive);
    }

    internal void RunLate()
    {
        var gone = false;
        for (int i = 0, count = late.Count; i < count; i++)
        {
            var component = late[i];
            if (!component.IsAlive) gone = true;
            else if (component.IsRunning) LateUpdate(component);
        }
        if (gone) late.RemoveAll(static c => !c.IsAlive);
    }

    private static void Update(Component component)
    {
        try
        {
            ((IUpdated)component).Update();
        }
        catch (Exception exception)
        {
            component.World.Fault($"Update of {component.GetType().Name} on \"{component.Object.Name}\"", exception);
        }
    }

    private static void LateUpdate(Component component)
    {
        try
        {
            ((ILateUpdated)component).LateUpdate();
        }
        catch (Exception exception)
        {
            component.World.Fault($"LateUpdate of {component.GetType().Name} on \"{component.Object.Name}\"", exception);
        }
    }
}
