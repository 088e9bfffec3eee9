namespace GameLib.Engine;

/// <summary>Cuts off everything drawn on this object and below it that lies outside an area. Masks within masks add up.</summary>
public class Mask : Component
{
    /// <summary>In the object's own space; it may be turned.</summary>
    public virtual Rect Area { get; set; }

    /// <summary>Shows it only where this picture, stretched over the area, is opaque.</summary>
    public Picture? Shape { get; set; }
}
