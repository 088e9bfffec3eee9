namespace GameLib.Gallery;

/// <summary>Finds components in a tree of objects.</summary>
public static class SceneParts
{
    /// <summary>All components of a type on this object and below, in the order of the tree, hidden ones included.</summary>
    public static List<T> AllBelow<T>(this SceneObject root) where T : class
    {
        List<T> found = [];
        root.GetAllBelow(found);
        return found;
    }

    /// <inheritdoc cref="AllBelow{T}(SceneObject)"/>
    public static List<T> AllBelow<T>(this IEnumerable<SceneObject> roots) where T : class => [.. roots.SelectMany(AllBelow<T>)];
}
