using System.Numerics;
using R3;

namespace GameLib;

/// <summary>An avatar within the interface: it moves, scales and fades with the window that it is in, and turns when it is dragged.</summary>
public sealed class AvatarWindow : UiPart, ILateUpdated
{
    private const float FieldOfView = 20, Margin = 1.12f;

    /// <summary>Degrees for each unit of a drag.</summary>
    private const float TurnByUnit = 0.7f;

    /// <summary>Where avatars of windows stand: away from all others, and from each other.</summary>
    private const float Away = 3000, Apart = 20;

    private SceneObject studio = null!;
    private Camera camera = null!;
    private RawImage image = null!;
    private LivePicture? picture;
    private float angle = 180;

    /// <summary>The avatar in the window.</summary>
    public AvatarSetupFrame Frame { get; private set; } = null!;

    /// <summary>What it shows, in heights above the ground: an avatar is 1.37 high.</summary>
    public (float Low, float High) Section
    {
        get;
        set
        {
            field = value;
            Aim();
        }
    } = (-0.05f, 1.42f);

    /// <summary>The way that the avatar looks; 180 is at the viewer.</summary>
    public float Angle
    {
        get => angle;
        set => Frame.Object.LocalTurn = MAvatar.Turned(angle = value);
    }

    protected override void Build()
    {
        studio = new SceneObject("Studio") { LocalPosition = new Vector3(Away + Apart * (Object.Id % 100), -Away, 0) };
        Frame = new SceneObject("Frame", studio).Add<AvatarSetupFrame>();
        camera = new SceneObject("Camera", studio).Add(new Camera { FieldOfView = FieldOfView, Layers = RenderLayers.Find("AVATAR") });
        image = this.AddPart(new RawImage()).Fill();
        var touches = this.AddTouchArea().Fill();
        touches.Drags.Subscribe(this, static (touch, window) => window.Angle -= touch.MovedIn(window.Box).X * TurnByUnit).AddTo(this);
        Angle = angle;
        Aim();
    }

    /// <summary>Makes the picture as fine as the window shows it.</summary>
    public void LateUpdate()
    {
        var scale = Object.GetAbove<Canvas>()?.PixelsPerUnit ?? 1;
        var (width, height) = (Math.Max(1, (int)(Box.Width * scale)), Math.Max(1, (int)(Box.Height * scale)));
        if (picture?.Size == new Vector2(width, height)) return;
        picture?.Dispose();
        camera.Target = picture = new LivePicture(width, height);
        image.Picture = picture.Picture;
    }

    protected override void OnShow() => studio.IsShown = true;

    protected override void OnHide() => studio.IsShown = false;

    protected override void OnDestroy()
    {
        studio.Destroy();
        picture?.Dispose();
    }

    private void Aim()
    {
        if (camera == null) return;
        var (low, high) = Section;
        var distance = (high - low) / 2 * Margin / MathF.Tan(FieldOfView * MathF.PI / 360);
        camera.Object.LocalPosition = new Vector3(0, (low + high) / 2, distance);
    }
}
