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
    /// Hands quads to the list, in the object's own space. It only looks at the state, any number of times a frame.
    /// The list has taken in place, tint, material and masks already.
    /// </summary>
    public abstract void Draw(DrawList list);
}
