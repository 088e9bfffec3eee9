using System.Numerics;

namespace GameLib.Engine;

/// <summary>Shows a part of the world in a part of the screen. It looks along z and may be moved, turned and scaled.</summary>
public sealed class Camera : Component, ITinted
{
    /// <summary>The layer that only the camera of the interface sees.</summary>
    public const uint ScreenLayer = 1u << 31;

    private const float DepthRange = 1000;

    /// <summary>Half the height of what it sees, in units.</summary>
    public float HalfHeight { get; set; } = 3.6f;

    /// <summary>The angle from the lower to the upper edge of the picture, in degrees, for a camera with perspective; 0 for one without.</summary>
    public float FieldOfView { get; set; }

    public bool IsPerspective => FieldOfView > 0;

    /// <summary>With perspective, nothing nearer than <see cref="Near"/> or farther than <see cref="Far"/> is seen.</summary>
    public float Near { get; set; } = 0.1f;

    /// <inheritdoc cref="Near"/>
    public float Far { get; set; } = 100;

    /// <summary>The picture that the camera draws into in place of the screen.</summary>
    public LivePicture? Target { get; set; }

    /// <summary>The part of the screen that it fills, in shares from the lower left.</summary>
    public Rect Viewport { get; set; } = Rect.Unit;

    /// <summary>Cameras with a higher depth draw on top.</summary>
    public float Depth
    {
        get;
        set
        {
            field = value;
            if (IsRunning) World.Single<Cameras>().Place(this);
        }
    }

    /// <summary>A bit for each layer that it sees; at first all but that of the interface.</summary>
    public uint Layers { get; set; } = ~ScreenLayer;

    /// <summary>Multiplies the colours of all that is flat, so that it can be faded as one.</summary>
    public Vector4 Tint { get; set; } = Vector4.One;

    /// <summary>Painted over its viewport first; null keeps what cameras below have drawn.</summary>
    public Vector4? Background { get; set; }

    /// <summary>The light in which the camera sees solid bodies.</summary>
    public FigureLight Light { get; set; } = FigureLight.Studio;

    /// <summary>Moves the picture without moving the camera, so that touches still land where they should.</summary>
    public Vector2 Shake { get; set; }

    /// <summary>Whether something opaque lay over all that it sees when the last frame was drawn.</summary>
    public bool IsHidden { get; internal set; }

    /// <summary>Its viewport in pixels of the window from the lower left.</summary>
    public Rect PixelArea => Target is { } target ? new Rect(Vector2.Zero, target.Size) : new Rect(Vector2.Zero, World.Single<Display>().Size).Part(Viewport);

    /// <summary>With perspective: how many pixels a unit covers at a distance of one.</summary>
    internal float PixelsAtOne => PixelArea.Height / (2 * MathF.Tan(FieldOfView * MathF.PI / 360));

    /// <summary>With perspective: how many pixels a unit covers at a place; 0 where the camera doesn't look, since nothing there needs a size.</summary>
    internal float PixelsPerUnitAt(Vector3 place)
    {
        const float margin = 2;
        var local = Object.ToLocal(place);
        var size = PixelsAtOne / MathF.Max(Near, -local.Z);
        // A wide thing may reach into the picture from outside.
        var edge = margin * PixelArea.Size / 2;
        return -local.Z < Near || MathF.Abs(local.X) * size > edge.X || MathF.Abs(local.Y) * size > edge.Y ? 0 : size;
    }

    public float PixelsPerUnit => PixelArea.Height / (2 * HalfHeight);

    /// <summary>The part of the world that an unturned camera sees.</summary>
    public Rect SeenArea
    {
        get
        {
            var pixels = PixelArea.Size;
            var seen = pixels / (pixels.Y / (2 * HalfHeight));
            var at = Object.Position;
            return new Rect(new Vector2(at.X, at.Y) - seen / 2, seen);
        }
    }

    /// <summary>From pixels of the window (as <see cref="Input.Pointer"/> has them) to the plane that the camera is in.</summary>
    public Vector3 ToWorld(Vector2 pixel)
    {
        var area = PixelArea;
        return Vector3.Transform(new Vector3((pixel - area.Center) / PixelsPerUnit, 0), Object.ToWorld);
    }

    /// <summary>From a place in the world to pixels of the window.</summary>
    public Vector2 ToScreen(Vector3 place)
    {
        var local = Object.ToLocal(place);
        return PixelArea.Center + new Vector2(local.X, local.Y) * (IsPerspective ? PixelsAtOne / -local.Z : PixelsPerUnit);
    }

    /// <summary>From the world to the square from -1 to 1 that the device draws.</summary>
    internal Matrix4x4 ToDevice()
    {
        Matrix4x4.Invert(Object.ToWorld, out var view);
        var pixels = PixelArea.Size;
        var shape = pixels.X / pixels.Y;
        return view * Matrix4x4.CreateTranslation(new Vector3(Shake, 0)) * (IsPerspective
            ? Matrix4x4.CreatePerspectiveFieldOfView(FieldOfView * MathF.PI / 180, shape, Near, Far)
            : Matrix4x4.CreateOrthographic(2 * HalfHeight * shape, 2 * HalfHeight, -DepthRange, DepthRange));
    }

    protected override void OnShow() => World.Single<Cameras>().Place(this);

    protected override void OnHide() => World.Single<Cameras>().Remove(this);
}
