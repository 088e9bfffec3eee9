using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Avatar;

/// <summary>The lit platform of the wardrobe, which replaces the menu's stage. Its camera moves closer for small parts.</summary>
public sealed class WardrobeStage : Component, ILateUpdated
{
    private const string Set = "set_wardrobe";

    /// <summary>The camera's field of view, in degrees.</summary>
    private const float Field = 21.7f;

    /// <summary>The camera's place in the drawing order: in front of any other stage and behind the menu.</summary>
    private const float Depth = 2;

    /// <summary>How far the avatar is left of the window's centre, in window heights. The lists take the right side.</summary>
    private const float Aside = 0.507f;

    /// <summary>How far behind the avatar the wall is, in metres.</summary>
    private const float Wall = 2.5f;

    private static readonly float slope = MathF.Tan(Field * MathF.PI / 360);

    /// <summary>The share of the remaining way that the camera covers, per second.</summary>
    private const float Haste = 7;

    /// <summary>The centre and the height of the camera's view at the avatar, in metres.</summary>
    private static readonly Vector2 whole = new(0.67f, 1.76f), near = new(0.96f, 1.24f);

    private readonly MusicBeat beat = World.Current.Single<MusicBeat>();
    private readonly List<StageBeam> beams = [];
    private Vector2 view = whole;
    private Camera eye = null!, stand = null!;
    private StageBackdrop backdrop = null!;

    /// <summary>Everything on the platform turns with it.</summary>
    public SceneObject Platform { get; private set; } = null!;

    /// <summary>False while the wall behind the avatar is loading.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Whether the camera shows only head and shoulders.</summary>
    public bool IsNear { get; set; }

    public void LateUpdate()
    {
        var wanted = IsNear ? near : whole;
        view = Vector2.Distance(view, wanted) < 0.002f ? wanted : Vector2.Lerp(view, wanted, 1 - MathF.Exp(-Haste * World.Clock.Delta));
        eye.Object.LocalPosition = PlaceFor(view);
        // The wall is drawn once and then scaled to match the camera's distance.
        var (from, to) = (PlaceFor(whole), eye.Object.LocalPosition);
        backdrop.Zoom = (from.Z + Wall) / (to.Z + Wall);
        var room = new Vector2(backdrop.Zoom - 1);
        backdrop.Pan = Vector2.Clamp(new Vector2(from.X - to.X, from.Y - to.Y) / ((to.Z + Wall) * slope), -room, room);
        backdrop.Follow(stand, PlaceFor(whole).Z);
        foreach (var beam in beams) beam.Swing(beat.Now, beat.Hit);
    }

    protected override void OnAttach()
    {
        Platform = new SceneObject("Platform", Object);
        stand = new SceneObject("Stand", Object) { LocalPosition = PlaceFor(whole) }.Add(new Camera { Layers = 0, Depth = Depth, FieldOfView = Field });
        backdrop = stand.Object.Add(new StageBackdrop { Depth = Depth });
        eye = new SceneObject("Eye", Object).Add(new Camera { Layers = RenderLayers.Find("MAIN_UI_AVATAR"), Depth = Depth + 1, FieldOfView = Field });
        var ground = new SceneObject("Ground", Object);
        ground.Add(new DrawGroup { Layers = PuzzleLayers.Ground });
        ResourcesLoaderAsync.LoadAsset<Model>(Set, Set, true, BundlePriority.Scene, loaded =>
        {
            if (!IsAlive) return;
            ground.AddModel(loaded);
            backdrop.Repaint();
            IsReady = true;
        }, () => IsReady = true);
        var lamps = new SceneObject("Lamps", Object);
        lamps.Add(new DrawGroup { Layers = eye.Layers });
        if (ResourcesLoader.Open("img_stage", BundlePriority.Scene)?.Load<Model>("beam") is not { } beam) return;
        beams.Add(new StageBeam(lamps, beam, -0.75f, Colour.Parse("#FF8AC8"), 0));
        beams.Add(new StageBeam(lamps, beam, 0.75f, Colour.Parse("#8AE8FF"), 0.5f));
    }

    protected override void OnShow() => ShowMenuStage(false);

    protected override void OnHide() => ShowMenuStage(true);

    private static Vector3 PlaceFor(Vector2 seen) => new(Aside * seen.Y, seen.X, seen.Y / (2 * slope));

    /// <summary>Shows or hides the menu's stage. It is hidden while the wardrobe is open, since drawing it would double the cost.</summary>
    private void ShowMenuStage(bool isShown)
    {
        if (MainAvatar.Instance is not { } avatar) return;
        avatar.Town.Object.IsShown = isShown;
        if (isShown) avatar.ShowPlayerAvatar();
        else avatar.HidePlayerAvatar();
    }
}
