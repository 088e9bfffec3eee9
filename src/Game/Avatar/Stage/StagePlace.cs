using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Avatar;

/// <summary>
/// The scenery behind the board: lights that swing to the music, dust, and a crowd that jumps. The player's avatar stands at its origin.
/// </summary>
public sealed class StagePlace : Component, ILateUpdated
{
    /// <summary>How long the light takes to go out before the scenery changes.</summary>
    private const float OutSeconds = 0.2f;

    /// <summary>How long the light takes to come back after the scenery has changed.</summary>
    private const float FadeSeconds = 0.5f;

    /// <summary>How long the lights take to dim after a lost play, or to brighten again.</summary>
    private const float MoodSeconds = 0.9f;

    /// <summary>The share of light that remains after a lost play.</summary>
    private const float LostLight = 0.42f;

    /// <summary>Half the height that the orthographic camera sees, in units. It shows what is in front of everything else.</summary>
    private const float ViewHalf = 5;

    /// <summary>How far the crowd jumps and the scenery brightens with each beat.</summary>
    private const float Jump = 0.14f, Throb = 0.07f;

    /// <summary>How much higher the crowd jumps for joy.</summary>
    private const float Leap = 0.3f;

    /// <summary>The tint of the scenery, which makes the avatars and the board stand out.</summary>
    private static readonly Vector4 dusk = new(0.80f, 0.78f, 0.88f, 1);

    private readonly MusicBeat beat = World.Current.Single<MusicBeat>();
    private readonly List<StageBeam> beams = [];
    private Camera camera = null!;
    private SceneObject ground = null!, front = null!, lamps = null!;
    private Sprite crowd = null!;
    private EPuzzleWorldType? shown;
    private float light, gloom, joy;

    public StageCamera Eye { get; private set; } = null!;

    /// <summary>False while the scenery is loading.</summary>
    public bool IsReady
    {
        get;
        private set
        {
            field = value;
            if (value) World.Single<Arrivals>().Arrive(this);
            else World.Single<Arrivals>().Await(this);
        }
    }

    private bool IsCovered => World.Find<CommonUIInstance>() is { IsFading: true } or { isSceneLoading: true };

    /// <summary>Changes to another scenery as soon as it is loaded.</summary>
    public void Show(EPuzzleWorldType world)
    {
        if (shown == world) return;
        // Only one scenery is kept, because each takes many megabytes.
        var last = shown is { } before ? EnumHelper.GetPuzzleWorldName(before) : null;
        shown = world;
        IsReady = false;
        var name = EnumHelper.GetPuzzleWorldName(world);
        ResourcesLoaderAsync.LoadAsset<Model>(name, name, true, BundlePriority.Scene, loaded =>
        {
            if (shown == world && IsAlive) World.Single<Uploads>().Prepare([loaded], [], () => Darken(() => Enter(world, loaded, last)));
        }, () => IsReady = true);
    }

    /// <summary>
    /// Puts the light out before the scenery changes, so that nobody sees the change. If the scenery is dark or covered already, there is
    /// no wait.
    /// </summary>
    private void Darken(Action then)
    {
        ground.CancelTweens();
        if (IsCovered || light == 0) then();
        else ground.Vary(light, 0, OutSeconds, share => light = share).OnEnd(then);
    }

    private void Enter(EPuzzleWorldType world, Model place, string? last)
    {
        if (shown != world || !IsAlive) return;
        ground.DestroyChildren();
        ground.AddModel(place);
        Eye.Backdrop.Repaint();
        Eye.Light = PlaceLight.Of(world);
        if (last != null) ResourcesLoader.ForceUnloadAssetBundle(last, true);
        IsReady = true;
        if (IsCovered) light = 1;
        else ground.Vary(0, 1, FadeSeconds, share => light = share);
    }

    /// <summary>Dims the lights and sends the crowd away after a lost play, or undoes that.</summary>
    public void Mourn(bool isLost)
    {
        if (isLost == gloom > 0) return;
        lamps.CancelTweens();
        lamps.Vary(gloom, isLost ? 1 : 0, MoodSeconds, share => gloom = share).Ease(Ease.InOutSine);
    }

    /// <summary>Has the crowd jump higher, and calm down again. A smaller delight doesn't interrupt a greater one.</summary>
    /// <param name="delight">From 0 to 1.</param>
    /// <param name="seconds">How long it takes to calm down.</param>
    public void Cheer(float delight, float seconds)
    {
        if (delight < joy) return;
        crowd.Object.CancelTweens();
        crowd.Object.Vary(delight, 0, seconds, share => joy = share);
    }

    public void LateUpdate()
    {
        var seen = camera.SeenArea;
        front.Position = new Vector3(seen.Center, 0);
        var hit = beat.Hit * (1 - gloom);
        Eye.Backdrop.Light = (dusk * (light * (1 + Throb * hit) * float.Lerp(1, LostLight, gloom))) with { W = 1 };
        if (crowd.Picture is { } people)
        {
            var width = MathF.Max(seen.Width, seen.Height * 16 / 9);
            var size = new Vector2(width, width * people.Size.Y / people.Size.X);
            crowd.Size = size;
            crowd.Tint = new Vector4(1, 1, 1, 1 - gloom);
            crowd.Object.LocalPosition = new Vector3(0, (size.Y - seen.Height) / 2 - size.Y * 0.42f + (Jump + Leap * joy) * hit, 0);
        }
        var now = beat.Now;
        foreach (var beam in beams) beam.Swing(now, hit);
    }

    protected override void OnWake()
    {
        Eye = new SceneObject("WorldCamera").Add<StageCamera>();
        camera = new SceneObject("FrontCamera").Add(new Camera { Layers = PuzzleLayers.Stage, Depth = -1, HalfHeight = ViewHalf });
        ground = new SceneObject("Ground", Object);
        ground.Add(new DrawGroup { Layers = PuzzleLayers.Ground });
        lamps = new SceneObject("Lamps", Object);
        lamps.Add(new DrawGroup { Layers = PuzzleLayers.Place });
        front = new SceneObject("Front", Object);
        front.Add(new DrawGroup { Layers = PuzzleLayers.Stage });

        var lights = ResourcesLoader.Open("img_stage", BundlePriority.Scene);
        if (lights?.Load<Model>("beam") is { } beam)
        {
            beams.Add(new StageBeam(lamps, beam, -0.9f, Colour.Parse("#FF5FA2"), 0));
            beams.Add(new StageBeam(lamps, beam, 0.75f, Colour.Parse("#49E6FF"), 0.37f));
            beams.Add(new StageBeam(lamps, beam, 4.1f, Colour.Parse("#B06BFF"), 0.71f));
        }
        new SceneObject("Dust", front).Add(new Particles(dust, lights?.Load<Picture>(dust.Texture)));
        crowd = new SceneObject("Crowd", front).Add(new Sprite { Picture = lights?.Load<Picture>("stage_crowd") });
    }

    /// <summary>A hidden scenery must not cost any rendering.</summary>
    protected override void OnShow() => SetEyes(true);

    protected override void OnHide() => SetEyes(false);

    private void SetEyes(bool isOpen)
    {
        if (Eye is { IsAlive: true }) Eye.Object.IsShown = isOpen;
        if (camera is { IsAlive: true }) camera.Object.IsShown = isOpen;
    }

    private static readonly ParticleRecipe dust = new()
    {
        Kind = ParticleKind.Loop,
        Texture = "stage_bokeh",
        Count = 16,
        Life = 9,
        Speed = 0.35f,
        Radius = 8,
        Size = 0.15f,
        EndSize = 0.75f,
        Colour = new Vector4(1, 0.85f, 1, 0.32f),
        EndColour = new Vector4(0.6f, 0.8f, 1, 0),
        IsAdditive = true,
        IsLooping = true,
    };
}
