namespace GameLib.Engine;

/// <summary>
/// Loads scenes by name. A scene is code that builds objects, in one go or in steps; each step yields its progress
/// from 0 to 1, so that a loading screen keeps moving meanwhile.
/// </summary>
public sealed class Scenes
{
    private readonly Dictionary<string, Func<IEnumerable<float>>> builders = [];
    private readonly List<Scene> loaded = [];
    private readonly List<Building> running = [];

    internal Scenes()
    {
        Active = new Scene("");
        loaded.Add(Active);
    }

    /// <summary>Where new root objects go.</summary>
    public Scene Active { get; private set; }

    /// <summary>The objects that survive changes of scene.</summary>
    public Scene Kept { get; } = new("Kept");

    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Whether this frame has built a part of a scene.</summary>
    public bool IsBuilding { get; private set; }

    /// <summary>Changes whenever objects or components come, go, are shown, hidden or reordered.</summary>
    public int TreeVersion { get; internal set; }

    /// <summary>Raised for every scene that has been loaded, after its objects woke and before they start.</summary>
    public event Action<Scene>? SceneLoaded;

    public void Define(string name, Action build) => Define(name, () => BuildAtOnce(build));

    public void Define(string name, Func<IEnumerable<float>> build) => builders[name] = build;

    public Scene? Find(string name) => loaded.Find(s => s.Name == name);

    /// <summary>Replaces all scenes by this one, at once.</summary>
    public Scene Open(string name) => Finish(Begin(name, false));

    /// <summary>Loads a scene beside the present ones, at once.</summary>
    public Scene Add(string name) => Finish(Begin(name, true));

    /// <summary>Replaces all scenes by this one, a step a frame. The present ones go at the first step.</summary>
    public SceneLoad OpenInSteps(string name) => Begin(name, false);

    public SceneLoad AddInSteps(string name) => Begin(name, true);

    /// <summary>Makes a loaded scene the active one, so that new root objects go there.</summary>
    public void Activate(string name) => Active = Find(name) ?? Active;

    public void Unload(string name)
    {
        if (Find(name) is { } scene) Unload(scene);
    }

    internal void Step()
    {
        IsBuilding = running.Count > 0;
        for (var i = 0; i < running.Count; i++)
        {
            if (Advance(running[i]))
                running.RemoveAt(i--);
        }
    }

    internal void DestroyAll()
    {
        foreach (var building in running) building.Steps.Dispose();
        running.Clear();
        foreach (var scene in loaded.ToArray()) scene.DestroyAll();
        Kept.DestroyAll();
    }

    private static IEnumerable<float> BuildAtOnce(Action build)
    {
        build();
        yield break;
    }

    private SceneLoad Begin(string name, bool added)
    {
        if (!builders.TryGetValue(name, out var build)) throw new ArgumentException($"There is no scene \"{name}\".");
        var load = new SceneLoad(name);
        running.Add(new Building(load, new Scene(name), build().GetEnumerator(), added));
        return load;
    }

    private Scene Finish(SceneLoad load)
    {
        var building = running.Find(b => b.Load == load)!;
        while (!Advance(building)) { }
        running.Remove(building);
        return load.Error == null ? building.Scene : throw new InvalidOperationException($"Scene \"{load.Name}\" failed.", load.Error);
    }

    /// <summary>Takes one step; true when the load has ended, even by a failure.</summary>
    private bool Advance(Building building)
    {
        var (load, scene, steps, _) = building;
        if (load.IsDone) return true;
        // The scene was unloaded or replaced while it was being built.
        if (building.IsBegun && !loaded.Contains(scene)) load.Abandon();
        if (!load.IsAbandoned)
        {
            if (!building.IsBegun) Enter(building);
            if (TryStep(building)) return false;
        }
        steps.Dispose();
        load.IsDone = true;
        if (load.IsAbandoned || load.Error != null)
        {
            Unload(scene);
            return true;
        }
        load.Progress = 1;
        SceneLoaded?.Invoke(scene);
        return true;
    }

    private bool TryStep(Building building)
    {
        var before = Active;
        Active = building.Scene;
        try
        {
            if (!building.Steps.MoveNext()) return false;
            building.Load.Progress = Math.Clamp(building.Steps.Current, 0, 1);
            return true;
        }
        catch (Exception exception)
        {
            building.Load.Error = exception;
            Log.Error($"Scene \"{building.Load.Name}\" could not be built", exception);
            return false;
        }
        finally
        {
            if (loaded.Contains(before)) Active = before;
        }
    }

    private void Enter(Building building)
    {
        building.IsBegun = true;
        if (!building.Added)
        {
            // The old scenes go first, so that a single component is gone before its successor wakes.
            var old = loaded.ToArray();
            loaded.Clear();
            foreach (var gone in old) gone.DestroyAll();
            Active = building.Scene;
        }
        loaded.Add(building.Scene);
    }

    private void Unload(Scene scene)
    {
        loaded.Remove(scene);
        scene.DestroyAll();
        if (Active != scene) return;
        if (loaded.Count == 0) loaded.Add(new Scene(""));
        Active = loaded[^1];
    }

    private sealed record Building(SceneLoad Load, Scene Scene, IEnumerator<float> Steps, bool Added)
    {
        public bool IsBegun { get; set; }
    }
}
