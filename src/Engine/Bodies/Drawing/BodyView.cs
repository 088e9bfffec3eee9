using System.Numerics;

namespace GameLib.Engine;

/// <summary>A camera's data for drawing solid bodies.</summary>
internal readonly struct BodyView
{
    /// <summary>How far away the eye of a camera without perspective is taken to be.</summary>
    private const float Far = 1000;

    private readonly bool isPerspective;

    public BodyView(Camera camera)
    {
        isPerspective = camera.IsPerspective;
        var place = camera.Object.ToWorld;
        (Right, Up) = (Vector3.Normalize(new(place.M11, place.M12, place.M13)), Vector3.Normalize(new(place.M21, place.M22, place.M23)));
        Forward = Vector3.Cross(Up, Right);
        Eye = camera.IsPerspective ? place.Translation : place.Translation - Forward * Far;
        ToDevice = camera.ToDevice();
        PixelsAtOne = camera.IsPerspective ? camera.PixelsAtOne : camera.PixelsPerUnit;
        Size = camera.PixelArea.Size;
        Light = camera.Light;
    }

    public Vector3 Eye { get; }

    public Vector3 Right { get; }

    public Vector3 Up { get; }

    public Vector3 Forward { get; }

    public Matrix4x4 ToDevice { get; }

    /// <summary>How many pixels a unit covers at a distance of one; without perspective, at any distance.</summary>
    public float PixelsAtOne { get; }

    /// <summary>In pixels.</summary>
    public Vector2 Size { get; }

    public FigureLight Light { get; }

    /// <summary>Where a place lies in the picture, in pixels from the upper left.</summary>
    public Vector2 PixelOf(Vector3 place)
    {
        var at = Vector4.Transform(new Vector4(place, 1), ToDevice);
        return Size / 2 * (Vector2.One + new Vector2(at.X, -at.Y) / MathF.Max(0.01f, at.W));
    }

    /// <summary>Where a box lies in the picture, in pixels from the lower left; null when it lies outside.</summary>
    /// <param name="middle">Its middle.</param>
    /// <param name="half">Half of what it measures to the right, upwards and forwards as the camera sees it.</param>
    public Rect? Find(Vector3 middle, Vector3 half)
    {
        var at = Vector4.Transform(new Vector4(middle, 1), ToDevice);
        if (at.W < 0.01f || at.Z < -half.Z || at.Z > at.W + half.Z) return null;
        var reach = new Vector2(half.X, half.Y) * (PixelsAtOne / at.W);
        var centre = Size / 2;
        var pixel = new Vector2(at.X, at.Y) / at.W * centre;
        // The near side of the box looks larger, and farther from the middle of the picture.
        var near = isPerspective ? at.W / MathF.Max(0.01f, at.W - half.Z) : 1;
        var low = centre + Vector2.Min(pixel - reach, (pixel - reach) * near);
        var high = centre + Vector2.Max(pixel + reach, (pixel + reach) * near);
        (low, high) = (Vector2.Max(low, Vector2.Zero), Vector2.Min(high, Size));
        return low.X < high.X && low.Y < high.Y ? new Rect(low, high - low) : null;
    }
}
