namespace GameLib.Engine;

/// <summary>A named set of root objects that come and go together.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> roots = [];

    public string Name { get; } = name;

    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>
    /// Whether the player has left the scene. It can be seen until it has faded out, but nothing starts in it any more, and routines and
    /// delayed calls end.
    /// </summary>
    public bool IsLeft { get; set; }

    public SceneObject? Find(string objectName)
    {
        foreach (var root in roots)
        {
            if (root.Name == objectName) return root;
            if (root.Find(objectName) is { } found) return found;
        }
        return null;
    }

    /// <summary>The first component of a type, from the roots down, hidden ones included.</summary>
    public T? GetBelow<T>() where T : class
    {
        foreach (var root in roots)
        {
            if (root.GetBelow<T>() is { } found) return found;
        }
        return null;
    }

    internal void DestroyAll()
    {
        while (roots.Count > 0) roots[^1].Destroy();
    }
}
