using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>A film's set, far below the board, with its own camera. It is shown only while the film plays.</summary>
public sealed class FilmSet : Component, ILateUpdated
{
    /// <summary>The set's vertical position, in units: far below the board. The films move their performers there.</summary>
    private const float Depth = -300;

    private const float Field = 31;

    /// <summary>The ratio of the window's width to its height for which the films are made.</summary>
    private const float Shape = 16f / 9;

    /// <summary>
    /// How much further to the side the camera stands in wider windows: a share of its usual distance to the side, for each 1 by which the
    /// window's ratio exceeds <see cref="Shape"/>.
    /// </summary>
    private const float PerShape = 0.34f;

    /// <summary>The ratio of width to height up to which a set fills the window. In wider windows the picture is enlarged.</summary>
    private const float Widest = 2.3f;

    /// <summary>The smallest share of the picture that is left when it is enlarged. With less, heads would be cut off.</summary>
    private const float Least = 0.88f;

    /// <summary>The share of a beam that hangs above the floor.</summary>
    private const float ToFloor = 0.64f;

    /// <summary>How long a cut takes to or from the play's own world, in seconds.</summary>
    private const float CutSeconds = 0.2f;

    /// <summary>The darkness over the picture in the middle of a cut.</summary>
    private static readonly Vector4 dusk = Colour.Parse("#1B1238") with { W = 0.9f };

    private readonly List<StageBeam> beams = [];
    private Camera eye = null!;
    private SceneObject ground = null!, stand = null!;
    private bool isLoading;

    /// <summary>The name of the model that is the set.</summary>
    public required string Model { get; init; }

    public required float CameraDepth { get; init; }

    /// <summary>Whether the performer stands beside the board, which lies elsewhere on wide and narrow windows.</summary>
    public bool IsBesideBoard { get; init; }

    /// <summary>Whether spotlights swing over the set.</summary>
    public bool HasBeams { get; init; }

    /// <summary>The colour of what is seen beyond the set.</summary>
    public Vector4 Beyond { get; init; } = Colour.Black;

    /// <summary>The light on those who perform.</summary>
    public FigureLight Light { get; init; } = FigureLight.Studio;

    public TimelinePlayer Film { get; private set; } = null!;

    public Camera Eye => eye;

    public bool IsReady => ground.Children.Count > 0;

    /// <summary>Shows the set in place of the stage behind the board, or that stage again. Either fades in from the dark.</summary>
    public void Show(bool isShown)
    {
        Object.IsShown = isShown;
        if (World.Find<PuzzleWorld>() is not { } world) return;
        world.IsSeen = !isShown;
        var canvas = new SceneObject("Dusk").Add(new Canvas());
        if (IsBesideBoard && World.Single<Cameras>().Find("FrontCamera") is { } front) canvas.Camera = front;
        canvas.AddFill(dusk).Untouchable().Fill().FadeTo(0, CutSeconds).RealTime().OnEnd(canvas.Object.Destroy);
    }

    /// <summary>Loads the set ahead, since a film doesn't wait for it.</summary>
    public void Prepare()
    {
        if (isLoading) return;
        isLoading = true;
        ResourcesLoaderAsync.LoadAsset<Model>(Model, Model, true, BundlePriority.Scene, loaded => World.Single<Uploads>().Prepare([loaded], [], () =>
        {
            if (IsAlive) ground.AddModel(loaded);
        }));
    }

    /// <summary>
    /// Lights the set to the beat, and adjusts the view to the window's shape. Avatars beside the board stay there, however near the camera
    /// goes.
    /// </summary>
    public void LateUpdate()
    {
        var beat = World.Single<MusicBeat>();
        eye.Light = Light.OnBeat(beat.Hit) with { Floor = Depth };
        foreach (var beam in beams) beam.Swing(beat.Now, beat.Hit);
        var size = eye.PixelArea.Size;
        if (size.Y <= 0) return;
        if (IsBesideBoard) stand.LocalPosition = new Vector3((size.X / size.Y - Shape) * PerShape * eye.Object.LocalPosition.X, 0, 0);
        else eye.FieldOfView = Field * Math.Clamp(Widest * size.Y / size.X, Least, 1);
    }

    protected override void OnAttach()
    {
        Object.LocalPosition = new Vector3(0, Depth, 0);
        Object.Add(new DrawGroup { Layers = PuzzleLayers.Place });
        ground = new SceneObject("Ground", Object);
        stand = new SceneObject("Stand", Object);
        eye = new SceneObject("Eye", stand).Add(new Camera { Layers = PuzzleLayers.Place, Depth = CameraDepth, FieldOfView = Field, Background = Beyond });
        // Added here, since the set is hidden when all other cameras of the scene get this correction.
        eye.Object.Add(new CameraViewportCorrection());
        Film = Object.Add(new TimelinePlayer());
        if (!HasBeams || ResourcesLoader.Open("img_stage", BundlePriority.Scene)?.Load<Model>("beam") is not { } light) return;
        var lamps = new SceneObject("Lamps", Object);
        foreach (var (x, colour, phase) in ((float, string, float)[])[(-1.5f, "#FFD98A", 0), (-0.4f, "#FF9AC8", 0.4f), (0.5f, "#FFF0C4", 0.7f), (1.5f, "#FFD98A", 0.2f)])
            beams.Add(new StageBeam(lamps, light, x, Colour.Parse(colour), phase, ToFloor));
    }

    protected override void OnShow() => Prepare();
}
