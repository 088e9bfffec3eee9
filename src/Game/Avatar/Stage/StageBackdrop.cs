using System.Numerics;

namespace GameLib;

/// <summary>
/// What the eye sees of the place itself, kept as a picture. The place stands still and the eye hardly moves, so it is
/// painted anew only now and then, which costs far less than in every frame.
/// </summary>
public sealed class StageBackdrop : Component
{
    /// <summary>How far the place may be from where it should be seen, in pixels.</summary>
    private const float Tolerance = 1;

    private Camera painter = null!, screen = null!;
    private Sprite sprite = null!;
    private LivePicture? picture;
    private Vector3 paintedFrom;
    private bool isStale;

    public required float Depth { get; init; }

    /// <summary>The light on the place.</summary>
    public Vector4 Light
    {
        set => sprite.Tint = value;
    }

    /// <summary>How much larger than it is the picture is shown, for an eye that goes nearer than the one that it is painted for.</summary>
    public float Zoom { get; set; } = 1;

    /// <summary>How far it is moved then, in halves of the window's height.</summary>
    public Vector2 Pan
    {
        set => screen.Shake = value * screen.HalfHeight;
    }

    /// <summary>Says that the place has changed.</summary>
    public void Repaint() => isStale = true;

    /// <summary>Shows what an eye sees from its present place.</summary>
    /// <param name="distance">Of what must not swim, in metres.</param>
    public void Follow(Camera eye, float distance)
    {
        var size = eye.PixelArea.Size;
        if (size.X < 1 || size.Y < 1) return;
        if (picture?.Size != size)
        {
            picture?.Dispose();
            picture = painter.Target = new LivePicture((int)size.X, (int)size.Y);
            sprite.Picture = picture.Picture;
        }
        (painter.FieldOfView, painter.Shake) = (eye.FieldOfView, eye.Shake);
        var at = eye.Object.Position;
        var moved = (Vector3.Distance(at, paintedFrom) + eye.Shake.Length()) * size.Y / (2 * distance * MathF.Tan(eye.FieldOfView * MathF.PI / 360));
        painter.IsEnabled = isStale || moved > Tolerance || !picture.IsDrawn;
        if (painter.IsEnabled) paintedFrom = eye.Shake == Vector2.Zero ? at : new Vector3(float.MaxValue);
        isStale = false;
        sprite.Size = screen.SeenArea.Size * Zoom;
    }

    protected override void OnAttach()
    {
        painter = new SceneObject("Painter", Object).Add(new Camera { Layers = PuzzleLayers.Ground, Depth = Depth, Background = Colour.Black });
        screen = new SceneObject("Backdrop", Object).Add(new Camera { Layers = PuzzleLayers.Backdrop, Depth = Depth });
        sprite = screen.Object.Add(new Sprite { Layers = PuzzleLayers.Backdrop, Material = new Material { Blend = Blend.Replace } });
    }

    protected override void OnDestroy() => picture?.Dispose();
}
