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

    /// <summary>The area that the sprite covers, in the object's own space.</summary>
    public Rect Area =>
        Picture == null ? default : Rect.Around(Size ?? Picture.Size / PixelsPerUnit, Picture.Pivot);

    public override void Draw(DrawList list)
    {
        if (Picture == null) return;
        var (x, width) = IsFlippedX ? (1, -1) : (0, 1);
        var (y, height) = IsFlippedY ? (1, -1) : (0, 1);
        list.Draw(Picture, Area, new Rect(x, y, width, height));
    }
}
