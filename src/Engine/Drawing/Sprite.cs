using System.Numerics;

namespace GameLib.Engine;

/// <summary>A picture in the world, at its natural size unless <see cref="Size"/> says otherwise.</summary>
public sealed class Sprite : Drawn
{
    /// <summary>Single-size pixels of a picture in one unit of the world.</summary>
    public const float PixelsPerUnit = 100;

    public Picture? Picture { get; set; }

    /// <summary>In units; null for the picture's own size.</summary>
    public Vector2? Size { get; set; }

    public bool IsFlippedX { get; set; }

    public bool IsFlippedY { get; set; }

    public override void Draw(DrawList list) => throw new NotImplementedException();
}
