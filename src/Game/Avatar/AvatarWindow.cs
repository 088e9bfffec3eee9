using System.Numerics;
using GameLib.Foundation;
using R3;

namespace GameLib.Avatar;

/// <summary>An avatar inside the interface, which moves, scales and fades with its window and can be turned by dragging.</summary>
public sealed class AvatarWindow : UiPart, IUpdated
{
    private const float FieldOfView = 20, Margin = 1.12f;

    /// <summary>Degrees for each unit of a drag.</summary>
    private const float TurnByUnit = 0.7f;

    /// <summary>The avatars of windows stand far from the scene and apart from each other, so that no camera sees two.</summary>
    private const float Away = 3000, Apart = 20;

    private const int Row = 100;

    private static readonly Vector4 shadow = Colour.Parse("#2A1A6E");

    private SceneObject studio = null!;
    private Camera camera = null!;
    private CameraView view = null!;
    private TouchArea touches = null!;
    private float angle = 180;
    private bool isDragged;

    /// <summary>Whether the camera looks at one part only.</summary>
    private bool isClose;

    /// <summary>The extra height above the <see cref="Section"/> for a high hat, balloons, or a nameplate over them.</summary>
    private float room;

    public AvatarSetupFrame Frame { get; private set; } = null!;

    /// <summary>
    /// Taps that don't turn the avatar. They don't reach what lies behind it, so whatever reacts to taps on the whole screen has to
    /// subscribe to these, too.
    /// </summary>
    public Observable<Touch> Clicks => touches.Clicks;

    /// <summary>The visible range of heights above the ground. An avatar is 1.37 high.</summary>
    public (float Low, float High) Section
    {
        get;
        set
        {
            field = value;
            Aim();
        }
    } = (-0.05f, 1.42f);

    /// <summary>Whether the window shows the avatar down to the ground. If not, it shows a portrait, which keeps its size whatever is worn.</summary>
    private bool IsWhole => Section.Low < 0;

    /// <summary>The avatar's direction in degrees; 180 is towards the viewer.</summary>
    public float Angle
    {
        get => angle;
        set => Frame.Object.LocalTurn = MAvatar.Turned(angle = value);
    }

    /// <summary>How fast the avatar turns by itself while it isn't being dragged, in degrees a second.</summary>
    public float Spin { get; set; }

    /// <summary>Whether only a dark shape is to be seen.</summary>
    public bool IsShadow
    {
        set => view.Colour = value ? shadow : Vector4.One;
    }

    /// <summary>Points the camera at one part, slightly from above.</summary>
    /// <param name="height">Where it is, in metres above the ground.</param>
    /// <param name="distance">In metres.</param>
    /// <param name="tilt">In degrees.</param>
    public void LookAt(float height, float distance, float tilt)
    {
        isClose = true;
        var slope = tilt * MathF.PI / 180;
        camera.Object.LocalPosition = new Vector3(0, height + distance * MathF.Sin(slope), distance * MathF.Cos(slope));
        camera.Object.LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -slope);
    }

    public void Update()
    {
        if (Spin != 0 && !isDragged) Angle += Spin * World.Clock.Delta;
        var needed = Frame.avatarGrade_?.grade?.Rise ?? (IsWhole ? Frame.avatar_?.Headroom : null) ?? 0;
        if (needed == room || isClose) return;
        room = needed;
        Aim();
    }

    /// <summary>Adds a second avatar beside the first.</summary>
    public AvatarSetupFrame AddFrame(string name) => new SceneObject(name, studio).Add<AvatarSetupFrame>();

    protected override void Build()
    {
        studio = new SceneObject("Studio") { LocalPosition = new Vector3(Away + Apart * (Object.Id % Row), -Away - Apart * (Object.Id / Row % Row), 0) };
        // Windows that all scenes share outlive the one in which they were made.
        if (Object.Scene == World.Scenes.Kept) studio.KeepAcrossScenes();
        Frame = new SceneObject("Frame", studio).Add<AvatarSetupFrame>();
        camera = new SceneObject("Camera", studio).Add(new Camera { FieldOfView = FieldOfView, Layers = RenderLayers.Find("AVATAR") });
        view = this.AddPart(new CameraView(camera)).Fill();
        touches = this.AddTouchArea().Fill();
        touches.DragBegins.Subscribe(this, static (_, window) => window.isDragged = true).AddTo(this);
        touches.DragEnds.Subscribe(this, static (_, window) => window.isDragged = false).AddTo(this);
        touches.Drags.Subscribe(this, static (touch, window) => window.Angle -= touch.MovedIn(window.Box).X * TurnByUnit).AddTo(this);
        Angle = angle;
        Aim();
    }

    protected override void OnShow() => studio.IsShown = true;

    protected override void OnHide() => studio.IsShown = false;

    protected override void OnDestroy() => studio.Destroy();

    private void Aim()
    {
        if (camera == null) return;
        var (low, high) = (Section.Low, Section.High + room);
        var distance = (high - low) / 2 * Margin / MathF.Tan(FieldOfView * MathF.PI / 360);
        camera.Object.LocalPosition = new Vector3(0, (low + high) / 2, distance);
    }
}
