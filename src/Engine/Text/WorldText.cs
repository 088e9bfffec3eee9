using System.Numerics;

namespace GameLib.Engine;

/// <summary>Text in the world, around the place of its object.</summary>
public sealed class WorldText : Drawn
{
    public TextLayout Layout { get; } = new();

    /// <summary>Which point of the text sits at the object, as a share of its size from the lower left.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f);

    public override void Draw(DrawList list)
    {
        // Layouts measure in pixels, the world in units.
        list.Place = Matrix4x4.CreateScale(1 / Sprite.PixelsPerUnit) * list.Place;
        var size = Layout.PreferredSize;
        list.Draw(Layout, new Vector2(-Pivot.X * size.X, (1 - Pivot.Y) * size.Y));
    }
}
