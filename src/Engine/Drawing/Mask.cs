namespace GameLib.Engine;

/// <summary>Cuts off everything drawn on this object and below it that lies outside an area. Masks within masks add up.</summary>
public class Mask : Component
{
    /// <summary>In the object's own space; it may be turned.</summary>
    public virtual Rect Area { get; set; }

    /// <summary>How far from each edge it begins to fade.</summary>
    public Margins Fades { get; set; }

    /// <summary>A picture that is stretched over the area: things are seen only where it is opaque.</summary>
    public Picture? Shape { get; set; }

    /// <summary>
    /// Where the shape has its gaps, in the object's own space, if that is known. What touches none of them is drawn
    /// without asking the shape for every pixel.
    /// </summary>
    public IReadOnlyList<Rect>? Gaps { get; set; }
}
