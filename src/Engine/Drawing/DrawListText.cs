using System.Numerics;

namespace GameLib.Engine;

public sealed partial class DrawList
{
    private Vector2 pixelOrigin;
    private bool isPerspective;

    /// <summary>Text with its own colours, its upper left corner at <paramref name="at"/>.</summary>
    public void Draw(TextLayout text, Vector2 at) => text.Draw(this, at);

    /// <summary>The nearest point that lies between two pixels of the screen, where letters are sharpest.</summary>
    internal Vector2 SnapToPixel(Vector2 at)
    {
        if (isPerspective || MathF.Abs(Place.M12) + MathF.Abs(Place.M21) > 1e-6f || Place.M11 <= 0 || Place.M22 <= 0) return at;
        var world = Vector3.Transform(new Vector3(at, 0), Place);
        var pixel = (new Vector2(world.X, world.Y) - pixelOrigin) * pixelsPerWorldUnit;
        var shift = (new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) - pixel) / pixelsPerWorldUnit;
        return at + shift / new Vector2(Place.M11, Place.M22);
    }
}
