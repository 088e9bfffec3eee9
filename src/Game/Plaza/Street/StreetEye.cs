using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Plaza;

/// <summary>The cameras that see the street from the side: one for the scenery, one for the avatars before it.</summary>
public sealed class StreetEye : Component
{
    /// <summary>Half the height of what is seen, in units.</summary>
    public const float HalfHeight = 6;

    /// <summary>How high above the ground the middle of the picture is, in units.</summary>
    public const float Height = 4;

    private const float Furthest = 80;

    /// <summary>The drawing order of the cameras: the interface is drawn over what they see.</summary>
    private const float Depth = -2;

    private Camera camera = null!;

    public float X
    {
        get => Object.LocalPosition.X;
        set => Object.LocalPosition = new Vector3(Math.Clamp(value, First, Last), Height, 0);
    }

    /// <summary>An end of the cameras' way along the street. In a wide window it is further from the end of the street.</summary>
    public float First => MathF.Max(0, StreetScenery.Left + HalfWidth);

    /// <inheritdoc cref="First"/>
    public float Last => MathF.Max(First, MathF.Min(Furthest, StreetScenery.Left + StreetScenery.Length - HalfWidth));

    /// <summary>Half of what is seen in width.</summary>
    public float HalfWidth => camera.SeenArea.Width / 2;

    /// <summary>Where on the street a pixel of the window is.</summary>
    public float StreetAt(Vector2 pixel) => camera.ToWorld(pixel).X;

    /// <summary>Where a place of the world is on a canvas that covers the same part of the window, from the middle of the canvas.</summary>
    public Vector2 OnCanvas(Vector3 place, UiBox canvas) => new Vector2(place.X - X, place.Y - Height) * UnitOn(canvas);

    /// <summary>How long a unit of the street is on a canvas that covers the same part of the window.</summary>
    public float UnitOn(UiBox canvas) => canvas.Height / (2 * HalfHeight);

    protected override void OnAttach()
    {
        Look(PuzzleLayers.Ground, Depth - 1).Background = Colour.Parse("#1A1054");
        camera = Look(PuzzleLayers.Place, Depth);
        X = 0;
    }

    private Camera Look(uint layers, float depth) => new SceneObject("Eye", Object).Add(new Camera { HalfHeight = HalfHeight, Layers = layers, Depth = depth });
}
