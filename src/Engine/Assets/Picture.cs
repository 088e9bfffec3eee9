using System.Drawing;
using System.Numerics;

namespace GameLib.Engine;

/// <summary>A named region of a page of pixels.</summary>
public sealed record Picture(string Name, PicturePage Page, Rectangle Region)
{
    /// <summary>Pixels for each unit of the screen: 2 for pictures that are made at double size.</summary>
    public float Scale { get; init; } = 1;

    public Border Border { get; init; }

    /// <summary>The point of the picture that lies at the position of the object showing it, as a share of its size from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>The natural size on the screen, in units.</summary>
    public Vector2 Size => new(Region.Width / Scale, Region.Height / Scale);
}
