using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// The root of a screen of the interface. It fills what its camera shows and measures it in units of a reference
/// size, so that a layout looks the same at every resolution.
/// </summary>
public sealed class Canvas : Component, IUi, ILateUpdated
{
    /// <summary>Canvases lie above everything else that their camera sees.</summary>
    private const int BaseOrder = 1_000_000;

    /// <summary>How many orders the parts of one canvas have among themselves.</summary>
    private const int OrdersEach = 1000;

    private DrawGroup group = null!;

    public UiBox Box { get; private set; } = null!;

    public Vector2 Reference
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    } = new(1280, 720);

    /// <summary>
    /// How the canvas is scaled: 0 keeps the reference width, 1 its height, and a number between them something in between. Null shows the
    /// whole reference size.
    /// </summary>
    public float? Match
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    }

    /// <summary>Canvases of a higher order lie on top and get the pointer first.</summary>
    public int Order
    {
        get;
        set
        {
            field = value;
            if (Object != null) group.Order = FirstOrder;
        }
    }

    /// <summary>The drawing order at which its parts begin, for what must lie between two canvases.</summary>
    public int FirstOrder => BaseOrder + Order * OrdersEach;

    /// <summary>The camera that shows the canvas; at first the one of the interface, which covers the whole screen.</summary>
    public Camera Camera
    {
        get => field.Live() ?? World.Single<ScreenCamera>().Camera;
        set
        {
            field = value;
            if (Object == null) return;
            UseLayers();
            Fit();
        }
    } = null!;

    /// <summary>Pixels of the screen for each unit, also while it is just changing its size.</summary>
    public float PixelsPerUnit
    {
        get
        {
            var (wide, high) = (Camera.PixelArea.Width / Reference.X, Camera.PixelArea.Height / Reference.Y);
            return Match is { } match ? MathF.Pow(wide, 1 - match) * MathF.Pow(high, match) : MathF.Min(wide, high);
        }
    }

    public void LateUpdate() => Fit();

    protected override void OnAttach()
    {
        Box = Object.GetOrAdd<UiBox>();
        group = Object.GetOrAdd<DrawGroup>();
        group.Order = FirstOrder;
        UseLayers();
        Fit();
    }

    protected override void OnShow()
    {
        Fit();
        World.Single<UiInput>().Add(this);
    }

    protected override void OnHide() => World.Single<UiInput>().Remove(this);

    /// <summary>Shows the canvas to its own camera only.</summary>
    private void UseLayers() => group.Layers = (Camera.Layers & ~Camera.ScreenLayer) is > 0 and var own ? own : Camera.ScreenLayer;

    /// <summary>Follows the size of the screen and the camera's place.</summary>
    private void Fit()
    {
        if (Object == null) return;
        var camera = Camera;
        Box.Size = camera.PixelArea.Size / PixelsPerUnit;
        Object.LocalScale = new Vector3(camera.HalfHeight * 2 / Box.Height);
        Object.Position = camera.Object.Position with { Z = 0 };
    }
}
