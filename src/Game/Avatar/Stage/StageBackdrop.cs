using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Avatar;

/// <summary>
/// The scenery kept as a picture. The camera hardly moves, so the scenery is redrawn only now and then, which is much cheaper than drawing it
/// each frame.
/// </summary>
public sealed class StageBackdrop : Component
{
    /// <summary>How far the picture may be off before it is redrawn, in pixels.</summary>
    private const float Tolerance = 1;

    private Camera painter = null!, screen = null!;
    private Sprite sprite = null!;
    private LivePicture? picture;
    private Vector3 paintedFrom;
    private bool isStale;

    public required float Depth { get; init; }

    /// <summary>The tint of the picture.</summary>
    public Vector4 Light
    {
        set => sprite.Tint = value;
    }

    /// <summary>The scale of the picture, for a camera that is closer than the one it was drawn for.</summary>
    public float Zoom { get; set; } = 1;

    /// <summary>The offset of the scaled picture, in halves of the window's height.</summary>
    public Vector2 Pan
    {
        set => screen.Shake = value * screen.HalfHeight;
    }

    public void Repaint() => isStale = true;

    /// <summary>Shows what a camera sees from its present position.</summary>
    /// <param name="distance">How far away the things are that must not seem to slip, in metres.</param>
    /// <param name="aside">How far to the right of the camera the scenery is seen from, in metres.</param>
    public void Follow(Camera eye, float distance, float aside = 0)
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
        painter.Object.LocalPosition = new Vector3(aside, 0, 0);
        var at = painter.Object.Position;
        var moved = (Vector3.Distance(at, paintedFrom) + eye.Shake.Length()) * size.Y / (2 * distance * MathF.Tan(eye.FieldOfView * MathF.PI / 360));
        isStale |= moved > Tolerance;
        painter.IsEnabled = isStale && !screen.IsHidden || !picture.IsDrawn;
        if (painter.IsEnabled && !World.Single<Display>().IsPaused) (isStale, paintedFrom) = (false, eye.Shake == Vector2.Zero ? at : new Vector3(float.MaxValue));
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
