namespace GameLib.Engine;

/// <summary>
/// Shows a part of a picture, which repeats itself beyond its edges: a pattern that scrolls, or a section of a map.
/// </summary>
public sealed class RawImage : Graphic
{
    public Picture? Picture { get; set; }

    /// <summary>The part of the picture that fills the box, in shares of it; more than 1 repeats it.</summary>
    public Rect Part { get; set; } = Rect.Unit;

    public override void Draw(DrawList list) => list.Draw(Picture, Box.Area, Part);
}
