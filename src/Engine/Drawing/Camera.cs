using System.Numerics;

namespace GameLib.Engine;

/// <summary>Shows a part of the world in a part of the screen.</summary>
public sealed class Camera : Component
{
    /// <summary>Half the height of what it sees, in units.</summary>
    public float HalfHeight { get; set; } = 3.6f;

    /// <summary>The part of the screen that it fills, in shares from the lower left.</summary>
    public Rect Viewport { get; set; } = Rect.Unit;

    /// <summary>Cameras with a higher depth draw on top.</summary>
    public float Depth { get; set; }

    /// <summary>A bit for each layer that it sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    /// <summary>Painted over its viewport first; null keeps what cameras below have drawn.</summary>
    public Vector4? Background { get; set; }

    /// <summary>Its viewport in pixels of the window from the lower left.</summary>
    public Rect PixelArea => new Rect(Vector2.Zero, World.Single<Display>().Size).Part(Viewport);

    /// <summary>From pixels of the window (as <see cref="Input.Pointer"/> has them) to the plane of the camera's z = 0.</summary>
    public Vector3 ToWorld(Vector2 pixel) => throw new NotImplementedException();

    /// <summary>From a place in the world to pixels of the window.</summary>
    public Vector2 ToScreen(Vector3 place) => throw new NotImplementedException();
}
