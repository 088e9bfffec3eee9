namespace GameLib.Engine;

/// <summary>
/// Anything drawn in 2D. What is drawn later lies on top: by camera depth, then by order, then by place in the tree.
/// </summary>
public abstract class Drawn : Appearance
{
    /// <summary>A special look; others may share it. Null for the plain one.</summary>
    public Material? Material { get; set; }

    /// <summary>The area behind which nothing can be seen while the tint is opaque, in the object's own space; null for most.</summary>
    internal virtual Rect? Hides => null;

    /// <summary>
    /// Adds quads to the list, in the object's own space. Must not change anything, since it may run any number of times a frame. The list
    /// applies place, tint, material and masks by itself.
    /// </summary>
    public abstract void Draw(DrawList list);
}
