/*
 * Walks a tree parent first and keeps the best hit so far in the struct itself, so Search must run
 * on one mutable variable, from which Found is read afterwards. A hidden object, an enabled group
 * that doesn't block the pointer, or an enabled mask that misses the point ends its whole branch.
 */
using System.Numerics;

namespace GameLib.Engine;

/// <summary>Finds what the player sees at a point: the last thing drawn there that can be touched.</summary>
internal struct HitTest(Vector2 point)
{
    private int topOrder = int.MinValue;

    public SceneObject? Found { get; private set; }

    public void Search(SceneObject at, int order = 0)
    {
        if (!at.IsShown) return;
        var components = at.Components;
        for (var i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                case UiGroup { IsEnabled: true, BlocksPointer: false }:
                    return;
                case DrawGroup group:
                    order += group.Order;
                    break;
                case Mask { IsEnabled: true } mask when !mask.Area.Contains(In(at)):
                    return;
            }
        }
        // A second pass, since a group or mask may come after the touchable among the components.
        for (var i = 0; i < components.Count; i++)
        {
            if (!components[i].IsEnabled || components[i] is not ITouchable { IsTouchable: true } touchable) continue;
            var own = order + (components[i] is Drawn drawn ? drawn.Order : 0);
            // Equal orders go to the later one: after a hit at 5, another 5 replaces it, a 4
            // doesn't.
            if (own < topOrder || !touchable.Box.Area.Contains(In(at))) continue;
            (topOrder, Found) = (own, at);
        }
        for (var i = 0; i < at.Children.Count; i++) Search(at.Children[i], order);
    }

    private readonly Vector2 In(SceneObject at)
    {
        var local = at.ToLocal(new Vector3(point, 0));
        return new Vector2(local.X, local.Y);
    }
}
