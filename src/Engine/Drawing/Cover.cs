using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// The topmost thing that fills the whole window. What lies below it goes on, but need not be drawn. What the <see cref="ScreenCamera"/>
/// shows counts only in frames that build a scene, since they have no time to spare. In all others, a screen that is about to open is drawn
/// behind its closed curtain, which brings its pictures to the device in advance.
/// </summary>
public readonly record struct Cover(Camera? Camera, int Entry)
{
    /// <summary>In pixels: edges may miss the window's by a rounding error.</summary>
    private const float Tolerance = 0.1f;

    /// <summary>Finds what covers the window, if anything does.</summary>
    /// <param name="world">The world that is to be drawn.</param>
    /// <param name="list">The list that will draw it.</param>
    public static Cover Find(World world, DrawList list)
    {
        var order = list.Order;
        var cameras = world.Single<Cameras>().All;
        var curtains = world.Single<ScreenCamera>().Camera;
        order.Refresh(world);
        for (var i = cameras.Count - 1; i >= 0; i--)
        {
            var camera = cameras[i];
            if (camera == curtains && !world.Scenes.IsBuilding || camera.Target != null || camera.IsPerspective
                || camera.Shake != Vector2.Zero || camera.Viewport != Rect.Unit || camera.Tint.W < 1)
            {
                continue;
            }
            for (var entry = order.Entries.Length - 1; entry >= 0; entry--)
            {
                if (FillsAll(order, order.Entries[entry], camera))
                    return new Cover(camera, entry);
            }
        }
        return default;
    }

    /// <summary>Whether it hides all that a camera sees.</summary>
    public bool Hides(Camera camera) => Camera != null && camera != Camera && camera.Target == null && camera.Depth <= Camera.Depth;

    private static bool FillsAll(DrawOrder order, in DrawOrder.Entry entry, Camera camera)
    {
        var drawn = entry.Drawn;
        if (drawn.Hides is not { } area || entry.Mask >= 0 || drawn.Material != null || (entry.Layers & camera.Layers) == 0) return false;
        if (drawn.Tint.W * order.TintOf(entry).W < 1) return false;
        var place = drawn.Object.ToWorld;
        // Turned areas are rare, and not worth the work.
        if (place.M12 != 0 || place.M21 != 0) return false;
        var low = camera.ToScreen(Vector3.Transform(new Vector3(area.Min, 0), place));
        var high = camera.ToScreen(Vector3.Transform(new Vector3(area.Max, 0), place));
        var window = camera.PixelArea.Size;
        return low.X <= Tolerance && low.Y <= Tolerance && high.X >= window.X - Tolerance && high.Y >= window.Y - Tolerance;
    }
}
