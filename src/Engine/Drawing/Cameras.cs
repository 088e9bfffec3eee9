namespace GameLib.Engine;

/// <summary>The cameras that are at work, the lowest first.</summary>
public sealed class Cameras
{
    private readonly List<Camera> all = [];

    public IReadOnlyList<Camera> All => all;

    /// <summary>Those that see a dense veil, once for each.</summary>
    internal List<Camera> Veiled { get; } = [];

    /// <summary>What the last veil has left behind, until it has lifted.</summary>
    internal SceneObject? Dusk { get; set; }

    /// <summary>What lies below can hardly be seen. Without veils that is nothing.</summary>
    internal float VeilDepth
    {
        get
        {
            var depth = float.MinValue;
            foreach (var camera in Veiled) depth = MathF.Max(depth, camera.Depth);
            return depth;
        }
    }

    /// <summary>The first camera at work whose object has that name.</summary>
    public Camera? Find(string name) => all.Find(c => c.Object.Name == name);

    internal void Remove(Camera camera) => all.Remove(camera);

    internal void Place(Camera camera)
    {
        all.Remove(camera);
        var at = all.FindIndex(c => c.Depth > camera.Depth);
        all.Insert(at < 0 ? all.Count : at, camera);
    }
}
