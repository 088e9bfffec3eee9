/*
 * Compares two objects without walking the tree: both are lifted to the same depth, then together
 * until they share a parent, where sibling order decides. Roots of different scenes compare by
 * load order.
 */
namespace GameLib.Engine;

/// <summary>The order in which the tree is walked: parents before children, siblings in turn.</summary>
internal static class TreeOrder
{
    public static bool IsAfter(SceneObject a, SceneObject b)
    {
        var (depthA, depthB) = (DepthOf(a), DepthOf(b));
        var isDeeper = depthA > depthB;
        for (; depthA > depthB; depthA--) a = a.Parent!;
        for (; depthB > depthA; depthB--) b = b.Parent!;
        // One is above the other, so the deeper comes later; an object is not after itself.
        if (a == b) return isDeeper;
        while (a.Parent != b.Parent) (a, b) = (a.Parent!, b.Parent!);
        if (a.Parent != null || a.Scene == b.Scene) return a.SiblingIndex > b.SiblingIndex;
        return Rank(a) > Rank(b);
    }

    private static int DepthOf(SceneObject at)
    {
        var depth = 0;
        for (var above = at.Parent; above != null; above = above.Parent) depth++;
        return depth;
    }

    private static int Rank(SceneObject root)
    {
        var loaded = root.World.Scenes.Loaded;
        for (var i = 0; i < loaded.Count; i++)
        {
            if (loaded[i] == root.Scene)
                return i;
        }
        // Scenes.Kept is not among the loaded scenes, so its roots come last.
        return int.MaxValue;
    }
}
