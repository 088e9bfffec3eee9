namespace GameLib.Engine;

/// <summary>The cameras that are at work, the lowest first.</summary>
public sealed class Cameras
{
    private readonly List<Camera> all = [];

    public IReadOnlyList<Camera> All => all;

    /// <summary>The cameras of the windows that darken the world behind them until it can hardly be seen, each once for every such window.</summary>
    internal List<Camera> Veiled { get; } = [];

    /// <summary>The darkness that fades out where the last <see cref="Veil"/> was, after its window has closed.</summary>
    internal SceneObject? Dusk { get; set; }

    /// <summary>The depth of the topmost camera in <see cref="Veiled"/>, below which hardly anything can be seen; the lowest number if there is none.</summary>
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
