namespace GameLib.Engine;

/// <summary>Starts new components and steps those that ask for it, always in the same order.</summary>
public sealed class Updates
{
    private readonly List<Component> waiting = [];
    private readonly List<Component> updated = [];
    private readonly List<Component> animated = [];
    private readonly List<Component> late = [];

    /// <summary>
    /// Whether a component has become ready to start since the last frame. If not, the waiting ones needn't be searched: pools keep many
    /// that aren't ready.
    /// </summary>
    internal bool IsAnyReady { get; set; }

    internal void Add(Component component) => waiting.Add(component);

    internal void Start()
    {
        if (!IsAnyReady) return;
        IsAnyReady = false;
        // Starting a component may wake others: they start in the same frame, after those that were there.
        var kept = 0;
        for (var i = 0; i < waiting.Count; i++)
        {
            var component = waiting[i];
            if (!component.IsAlive) continue;
            if (!component.IsRunning || component.Object.Scene.IsLeft)
            {
                waiting[kept++] = component;
                continue;
            }
            if (component is IUpdated) updated.Add(component);
            if (component is IAnimated) animated.Add(component);
            if (component is ILateUpdated) late.Add(component);
            component.RunStart();
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    internal void Run() => Step(updated, "Update", static c => ((IUpdated)c).Update());

    internal void Animate() => Step(animated, "Animate", static c => ((IAnimated)c).Animate());

    internal void RunLate() => Step(late, "LateUpdate", static c => ((ILateUpdated)c).LateUpdate());

    private static void Step(List<Component> components, string name, Action<Component> step)
    {
        var gone = false;
        for (int i = 0, count = components.Count; i < count; i++)
        {
            var component = components[i];
            if (!component.IsAlive) gone = true;
            else if (component.IsRunning) component.Guarded(name, step);
        }
        if (gone) components.RemoveAll(static c => !c.IsAlive);
    }
}
