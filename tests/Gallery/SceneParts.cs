namespace GameLib.Gallery;

/// <summary>Finds what is shown somewhere.</summary>
public static class SceneParts
{
    /// <summary>All components of a type at this object and below, in tree order, hidden ones included.</summary>
    public static List<T> AllBelow<T>(this SceneObject root) where T : class
    {
        List<T> found = [];
        root.GetAllBelow(found);
        return found;
    }

    /// <inheritdoc cref="AllBelow{T}(SceneObject)"/>
    public static List<T> AllBelow<T>(this IEnumerable<SceneObject> roots) where T : class => [.. roots.SelectMany(AllBelow<T>)];
}
