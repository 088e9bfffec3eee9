using System.Numerics;

namespace GameLib;

/// <summary>
/// The night stage behind the board: a picture of the place, with lights, dust, a dancer and a
/// crowd that move to the music.
/// </summary>
public sealed class StageBackdrop : Component, ILateUpdated
{
    private const float FadeSeconds = 0.5f;

    /// <summary>Half of what its camera sees in height, in units.</summary>
    private const float ViewHalf = 5;

    /// <summary>Width by height of the pictures of places.</summary>
    private const float Shape = 16f / 9;

    /// <summary>How far the crowd jumps, and the place brightens, with each beat.</summary>
    private const float Jump = 0.14f, Throb = 0.06f;

    private static readonly Vector4 dusk = new(0.8f, 0.78f, 0.9f, 1);

    private readonly MusicBeat beat = new();
    private readonly List<StageBeam> beams = [];
    private Camera camera = null!;
    private Sprite place = null!, crowd = null!;
    private EPuzzleWorldType? shown;

    /// <summary>How long the lights take to go down or up again, in seconds, and how much of them stays.</summary>
    private const float MoodSeconds = 0.9f, LostLight = 0.42f;

    private float gloom;

    public StageDancer Dancer { get; private set; } = null!;

    /// <summary>When a play is lost the lights go down, and only the dancer still stands in one.</summary>
    public void Mourn(bool isLost)
    {
        if (isLost == gloom > 0) return;
        camera.Object.CancelTweens();
        camera.Object.Vary(gloom, isLost ? 1 : 0, MoodSeconds, share => Dancer.Sorrow = gloom = share).Ease(Ease.InOutSine);
    }

    /// <summary>False while the picture of the place is on its way.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Turns to another place as soon as its picture is there.</summary>
    public void Show(EPuzzleWorldType world)
    {
        if (shown == world) return;
        shown = world;
        IsReady = false;
        var picture = "stage_{0:00}".With((int)world + 1);
        ResourcesLoaderAsync.LoadAsset<Picture>($"img_{picture}", picture, true, BundlePriority.Scene, loaded =>
        {
            if (shown != world || !IsAlive) return;
            place.Picture = loaded;
            IsReady = true;
            Object.Vary(0, 1, FadeSeconds, light => Object.Get<DrawGroup>()!.Tint = new Vector4(light, light, light, 1));
        }, () => IsReady = true);
    }

    public void LateUpdate()
    {
        var seen = camera.SeenArea;
        var width = MathF.Max(seen.Width, seen.Height * Shape);
        Object.Position = new Vector3(seen.Center, 0);
        place.Size = new Vector2(width, width / Shape);
        var hit = beat.Hit;
        hit *= 1 - gloom;
        place.Tint = (dusk * (1 + Throb * hit) * float.Lerp(1, LostLight, gloom)) with { W = 1 };
        if (crowd.Picture is { } people)
        {
            var size = new Vector2(width, width * people.Size.Y / people.Size.X);
            crowd.Size = size;
            crowd.Object.LocalPosition = new Vector3(0, (size.Y - seen.Height) / 2 - size.Y * 0.42f + Jump * hit, 0);
        }
        var now = beat.Now;
        foreach (var beam in beams) beam.Swing(now, hit, seen);
        Dancer.Dance(now, seen);
    }

    protected override void OnWake()
    {
        Object.Add(new DrawGroup { Layers = PuzzleLayers.Stage, Tint = Colour.Black });
        camera = new SceneObject("WorldCamera").Add(new Camera { Layers = PuzzleLayers.Stage, Depth = -1, HalfHeight = ViewHalf, Background = Colour.Black });
        place = new SceneObject("Place", Object).Add<Sprite>();
        var lights = ResourcesLoader.Open("img_stage", BundlePriority.Scene);
        AddBeam(-0.42f, "#FF5FA2", 0);
        AddBeam(-0.16f, "#49E6FF", 0.37f);
        AddBeam(0.44f, "#B06BFF", 0.71f);
        new SceneObject("Dust", Object).Add(new Particles(dust, lights?.Load<Picture>(dust.Texture)));
        Dancer = new StageDancer(Object);
        crowd = new SceneObject("Crowd", Object).Add(new Sprite { Picture = lights?.Load<Picture>("stage_crowd") });

        void AddBeam(float side, string colour, float phase) => beams.Add(new StageBeam(Object, lights?.Load<Picture>("stage_beam"), side, Colour.Parse(colour), phase));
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
