/*
 * Builds the pack-opening scene from named objects in OnAttach and hands callers what they need to
 * run it: the camera, the avatar, the packs' models and a timeline player. A name given to an
 * object here has to match the name in the timelines' tracks. Both kinds of pack share the same
 * places, such as Pack_Closed: timelines move and show the places, while ShowPack chooses the
 * models seen in them. Light tints a list that OnAttach begins and AddSparks lengthens. Until
 * OnAttach has run, the handles are null or empty.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>
/// The scene in which packs are opened, far away from all others: a pack, its light, and the player's avatar. Timelines
/// move the objects by name; between them the pack floats.
/// </summary>
public sealed class PackStage : Component
{
    private const string Art = "support_pack", Scenery = "set_support_pack", Layer = "AVATAR";

    private const float Field = 31;

    /// <summary>The endings of the names of a pack's models: closed, with an open mouth, and the strip that is torn off.</summary>
    private static readonly string[] pieces = ["", "_open", "_strip"];

    /// <summary>
    /// Relative to the parent of this component's object; everything else in the stage hangs below
    /// that object and moves with it.
    /// </summary>
    private static readonly Vector3 away = new(0, -2000, 0);

    /// <summary>
    /// Starts at 1000, far beyond the 3.6 of the floating loop, so the loop never reaches it and
    /// the objects that use it stay out of sight.
    /// </summary>
    private static readonly ShowClip never = new() { Start = 1000 };

    /// <summary>The animation of the pack while nothing is opened. Lengths are in metres.</summary>
    private static readonly Timeline floating = new()
    {
        Length = 3.6f,
        Tracks =
        [
            new("Pack", new MoveClip
            {
                X = Still(0.42f),
                Z = Still(0.1f),
                Y = new(new(0, 0.16f), new(1.8f, 0.24f, Ease.InOutSine), new(3.6f, 0.16f, Ease.InOutSine)),
                Yaw = new(new(0, -20), new(1.8f, 14, Ease.InOutSine), new(3.6f, -20, Ease.InOutSine)),
                Angle = new(new(0, -3), new(0.9f, -5, Ease.InOutSine), new(2.7f, -1, Ease.InOutSine), new(3.6f, -3, Ease.InOutSine)),
                ScaleX = Still(1),
                ScaleY = Still(1),
            }),
            new("Pack_Closed", new ShowClip { Length = 3.6f }),
            new("Pack_Open", never),
            new("Pack_Strip", new MoveClip { X = Still(0), Y = Still(0.783f), Z = Still(0), Angle = Still(0) }),
            new("Rays", new ShowClip { Length = 3.6f }, new MoveClip
            {
                X = Still(0.98f),
                Y = Still(0.62f),
                Z = Still(-3.8f),
                Scale = new(new(0, 1.5f), new(1.8f, 1.65f, Ease.InOutSine), new(3.6f, 1.5f, Ease.InOutSine)),
                Opacity = Still(0.5f),
                Angle = new(new(0, 0), new(3.6f, 30)),
            }),
            new("Mouth", never),
            new("Shaft", never),
            new("Ring", never),
            new("Extra", never),
            new("Dancer", new MoveClip { X = Still(-0.62f), Z = Still(0.05f), Yaw = Still(18) }),
            new("Ground", new MoveClip { Opacity = Still(1) }),
            new("Eye", new MoveClip { X = Still(-0.34f), Y = Still(0.76f), Z = Still(3.25f) }),
        ],
    };

    private SceneObject ground = null!;
    /// <summary>
    /// The objects that Light tints: four from OnAttach, then Sparks and Burst from AddSparks.
    /// Anything left out keeps its own colour.
    /// </summary>
    private SceneObject[] lights = [];

    public Camera Eye { get; private set; } = null!;

    public TimelinePlayer Film { get; private set; } = null!;

    /// <summary>The player's avatar.</summary>
    public AvatarSetupFrame Dancer { get; private set; } = null!;

    /// <summary>The pieces of a support pack. <see cref="fashionPacks"/> holds those of every other pack, in the same order.</summary>
    public SceneObject[] basicPacks { get; private set; } = [];

    public SceneObject[] fashionPacks { get; private set; } = [];

    /// <summary>The free pack that comes with ten.</summary>
    public SceneObject box11 { get; private set; } = null!;

    /// <summary>The colour of the light from the pack.</summary>
    public Vector4 Light
    {
        // Tints only what is in the list at that moment, so a colour set before OnAttach is lost.
        set
        {
            foreach (var light in lights) light.GetOrAdd<DrawGroup>().Tint = value;
        }
    }

    /// <summary>Whether the scenery is shown.</summary>
    public bool HasGround
    {
        set => ground.IsShown = value;
    }

    /// <summary>
    /// Any kind but SUPPORT_PACK gets the fashion models. One index serves both arrays, because
    /// AddPack returns an entry for each of the same three places.
    /// </summary>
    public void ShowPack(EPresentType pack)
    {
        for (var i = 0; i < basicPacks.Length; i++)
        {
            basicPacks[i].IsShown = pack == EPresentType.SUPPORT_PACK;
            fashionPacks[i].IsShown = pack != EPresentType.SUPPORT_PACK;
        }
    }

    /// <summary>Lets the pack float until another timeline begins.</summary>
    public void Rest()
    {
        // A repeated call mustn't throw the pack back to the start of its loop: at 2 seconds it
        // just floats on. Another timeline is replaced at once, even if it is still playing.
        if (Film.IsPlaying && Film.Timeline == floating) return;
        (Film.Timeline, Film.IsLooping) = (floating, true);
        Film.Play();
    }

    protected override void OnAttach()
    {
        Object.LocalPosition = away;
        // The camera below is limited to this same layer.
        Object.Add(new DrawGroup { Layers = RenderLayers.Find(Layer) });
        // The middle of the scenery lies beside its origin.
        ground = new SceneObject("Ground", Object) { LocalPosition = new Vector3(-1.5f, 0, 0) };
        // The scenery arrives later than the rest, and the stage may be gone by then, hence the
        // check of IsAlive.
        ResourcesLoaderAsync.LoadAsset<Model>(Scenery, Scenery, true, BundlePriority.Scene, loaded =>
        {
            if (IsAlive) ground.AddModel(loaded);
        });
        Eye = new SceneObject("Eye", Object).Add(new Camera { Layers = RenderLayers.Find(Layer), FieldOfView = Field });
        var rays = AddLight("Rays", Object);
        var ring = AddLight("Ring", Object);
        // Two nested objects: the timeline turns the outer one, so the half turn of the inner one
        // isn't overwritten by a Yaw such as 18.
        Dancer = new SceneObject("Frame", new SceneObject("Dancer", Object)) { LocalTurn = MAvatar.Turned(180) }.Add<AvatarSetupFrame>();
        var pack = new SceneObject("Pack", Object);
        // In the order of the endings in pieces: AddPack pairs them by index.
        SceneObject[] places = [new("Pack_Closed", pack), new("Pack_Open", pack), new("Pack_Strip", pack)];
        basicPacks = AddPack("support", places);
        fashionPacks = AddPack("style", places);
        // Has to come before AddSparks, which extends this list; assigned afterwards, it would
        // drop the sparks from the tinting.
        lights = [rays, ring, AddLight("Mouth", pack), AddLight("Shaft", pack)];
        AddSparks(pack);
        var extra = new SceneObject("Extra", Object) { LocalScale = new Vector3(0.5f) };
        box11 = new SceneObject("box11", extra);
        // The strip lies at 0.783, the height that the floating timeline gives to Pack_Strip.
        AddPack("bonus", [box11, new("Open", box11, false), new("Strip", box11) { LocalPosition = new Vector3(0, 0.783f, 0) }]);
        Film = Object.Add(new TimelinePlayer());
    }

    /// <summary>
    /// A single key at time 0 gives a curve that keeps its value.
    /// </summary>
    private static Curve Still(float value) => new(new CurveKey(0, value));

    /// <summary>
    /// Loads for "support" the models pack_support, pack_support_open and pack_support_strip. A
    /// missing model is replaced by an empty object, so the indices still fit the places. More
    /// places than pieces would fail.
    /// </summary>
    private static SceneObject[] AddPack(string name, SceneObject[] places) =>
        [.. places.Select((place, i) => Load($"pack_{name}{pieces[i]}") is { } model ? place.AddModel(model) : new SceneObject(name, place))];

    private static SceneObject AddLight(string name, SceneObject parent)
    {
        var light = new SceneObject(name, parent);
        // "Rays" loads light_rays, but "Mouth" loads light_soft. Without a model the object stays
        // empty, and timelines can still find it by name.
        if (Load("light_" + (name == "Mouth" ? "soft" : name.ToLowerInvariant())) is { } model) light.AddModel(model);
        return light;
    }

    private static Model? Load(string name) => ResourcesLoader.Load<Model>(Art, name, BundlePriority.Scene);

    /// <summary>Sizes are in metres. All but the gold and the confetti take the colour of the light.</summary>
    private void AddSparks(SceneObject pack)
    {
        var top = new Vector3(0, 0.8f, 0.1f);
        // The base recipe: Burst and Gold copy it and change only what they name, so an edit here
        // reaches them too.
        var spark = new ParticleRecipe
        {
            Texture = "spark",
            Count = 16,
            Life = 0.7f,
            Speed = 1.5f,
            Drag = 0.8f,
            Radius = 0.2f,
            Direction = 90,
            Spread = 150,
            Size = 0.16f,
            EndSize = 0.02f,
            EndColour = new(1, 1, 1, 0),
            IsAdditive = true,
        };
        lights =
        [
            .. lights,
            Add("Sparks", spark),
            Add("Burst", spark with { Count = 70, Life = 1.3f, Speed = 5, Spread = 360, Size = 0.24f, Gravity = 1.5f }),
        ];
        // Not added to the lights, so it keeps the colour of the finest grade whatever the pack's
        // light is.
        Add("Gold", spark with
        {
            Kind = ParticleKind.Ring,
            Count = 26,
            Life = 1.1f,
            Speed = -1.1f,
            Radius = 1.5f,
            Spread = 360,
            Size = 0.2f,
            EndSize = 0.1f,
            Colour = PackGrade.LightOf(PackGrade.Finest),
        });
        string[] colours = ["#FF6FB8", "#FFD24A", "#4FE0FF", "#B98BFF"];
        // Names count from 1: Confetti_1 to Confetti_4.
        for (var i = 0; i < colours.Length; i++) Add($"Confetti_{i + 1}", Paper(colours[i]));

        SceneObject Add(string name, ParticleRecipe recipe)
        {
            var holder = new SceneObject(name, pack) { LocalPosition = top };
            // Being shown doesn't start the particles; they have to be started explicitly.
            holder.Add(new Particles(recipe, FxArt.Picture(recipe.Texture)) { PlaysOnShow = false });
            return holder;
        }

        // Ends in the same colour with an alpha of 0, so the paper fades without changing its hue.
        static ParticleRecipe Paper(string colour) => new()
        {
            Texture = "star",
            Count = 22,
            Life = 2.2f,
            Speed = 5.2f,
            Drag = 0.86f,
            Direction = 90,
            Spread = 130,
            Gravity = 2.6f,
            Size = 0.13f,
            EndSize = 0.1f,
            Turn = 400,
            Hold = 0.7f,
            Colour = Colour.Parse(colour),
            EndColour = Colour.Parse(colour) with { W = 0 },
        };
    }
}
