using System.Numerics;

namespace GameLib.Foundation;

/// <summary>
/// The game is laid out for 16:9. A taller screen gets bars above and below, and every camera of a scene keeps between
/// them; a wider one gets bars only over strips that something covers. Windows change their shape, and this follows.
/// </summary>
public sealed class Letterboxing : UiPart
{
    /// <summary>Height by width.</summary>
    public const float FIXED_SCREEN_RATIO = 0.5625f;

    private const float AudienceHeight = 130;

    /// <summary>The depth of the bars' own camera. It draws above all others, even the shared interface, so whatever reaches into a bar is hidden.</summary>
    private const float Depth = 200;

    private const uint Layer = 1 << 10;

    private static readonly string[] freeCameras = ["ProfileCamera", "PreviewAvatar_Camera"];

    private static readonly Vector4 ground = Colour.Parse("#0E0826");

    private Image left = null!, right = null!, top = null!, bottom = null!, audience = null!;

    private Label onAir = null!;

    private Image drawingScale = null!;

    private static Display Display => World.Current.Single<Display>();

    /// <summary>Whether the screen is taller than 16:9.</summary>
    public bool isHigherRatio => IsHigher(Display.Size);

    /// <summary>The 16:9 part of the screen.</summary>
    public static Rect GetCorrectCameraRect()
    {
        var size = Display.Size;
        if (!IsHigher(size)) return Rect.Unit;
        var height = FIXED_SCREEN_RATIO * size.X / size.Y;
        return new Rect(0, (1 - height) / 2, 1, height);
    }

    public static Letterboxing Create()
    {
        var holder = new SceneObject("Letterboxing");
        holder.KeepAcrossScenes();
        var camera = new SceneObject("Camera", holder).Add(new Camera { Layers = Layer, Depth = Depth });
        return new SceneObject("Bars", holder).Add(new Canvas { Camera = camera }).AddPart(new Letterboxing()).Fill();
    }

    protected override void Build()
    {
        left = AddBar();
        right = AddBar();
        top = AddBar();
        bottom = AddBar();
        top.AddImage("frame_lamps").Untouchable().Along(Edge.Bottom, 90);
        audience = bottom.AddImage("frame_audience").Untouchable();
        onAir = top.AddLabel("ON AIR", new TextStyle(44) { Colour = Colour.Parse("#FF5FA2"), Outline = 2, OutlineColour = Colour.Parse("#5A1238") });
        drawingScale = bottom.AddImage("logo");
        drawingScale.KeepsShape = true;
    }

    protected override void OnShow()
    {
        Display.Resized += Fit;
        World.Scenes.SceneLoaded += Correct;
        Fit();
    }

    protected override void OnHide()
    {
        Display.Resized -= Fit;
        World.Scenes.SceneLoaded -= Correct;
    }

    private static bool IsHigher(Vector2 size) => size.Y / size.X > FIXED_SCREEN_RATIO;

    private Image AddBar() => this.AddFill(ground);

    private void Fit()
    {
        var pixel = 1 / (Object.GetAbove<Canvas>()?.PixelsPerUnit ?? 1);
        var height = isHigherRatio ? (Display.Size.Y - FIXED_SCREEN_RATIO * Display.Size.X) / 2 * pixel : 0;
        top.Along(Edge.Top, height).Shown(isHigherRatio);
        bottom.Along(Edge.Bottom, height).Shown(isHigherRatio);
        // When the bar is lower than the picture of the audience, part of the picture lies below the window's edge, or the heads would hide the game.
        audience.Along(Edge.Bottom, AudienceHeight, new Margins(0, 0, 0, MathF.Min(0, height - AudienceHeight)));
        onAir.Height(MathF.Min(60, height)).MinSize = 1;
        drawingScale.Height(MathF.Min(84, height));
        left.Along(Edge.Left, Display.Unsafe.Left * pixel).Shown(!isHigherRatio);
        right.Along(Edge.Right, Display.Unsafe.Right * pixel).Shown(!isHigherRatio);
        Correct(null);
    }

    private void Correct(Scene? scene)
    {
        var own = Object.GetAbove<Canvas>()?.Camera;
        foreach (var camera in World.Single<Cameras>().All.ToArray())
        {
            if (camera != own && !freeCameras.Contains(camera.Object.Name) && camera.Object.Get<CameraViewportCorrection>() == null)
                camera.Object.Add(new CameraViewportCorrection());
        }
    }
}
