/*
 * Builds the scene objects for the aim, the target mark, the hammer, the glove and the yo-yos, and
 * hands all but the aim to PuzzleLooks, whose fields other code can use. A strike runs by itself
 * once shown: its timeline moves the item's picture along a clip and sets off the burst and the
 * ring at the moment of the blow. A yo-yo has no timeline; it only spins and sheds sparks, and its
 * path over the board is not set here.
 */
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The effects of the player's items. They are timed for the moments at which the board lets the blows land.</summary>
public static class ItemEffects
{
    /// <summary>When each blow lands.</summary>
    private const float HammerBlowSeconds = 0.57f, GloveBlowSeconds = 1.12f;

    /// <summary>
    /// Counted from the blow, so the hammer has faded out at 0.57 + 0.25 = 0.82 seconds and the
    /// glove at 1.12 + 0.25 = 1.37.
    /// </summary>
    private const float FadeTime = 0.25f;

    /// <summary>Above the blocks and their sparks.</summary>
    private const int Order = 160;

    /// <summary>
    /// A single still ring that closes in on the target, shrinking from 2.6 to 0.9.
    /// </summary>
    private static readonly ParticleRecipe reticle = new()
    {
        Texture = "ring",
        Count = 1,
        Life = 0.55f,
        Variety = 0,
        Speed = 0,
        Size = 2.6f,
        EndSize = 0.9f,
        Colour = Colour.Parse("#FFE48A40"),
        EndColour = Colour.Parse("#FFFFFF"),
        IsAdditive = true,
    };

    /// <summary>
    /// The base of the two recipes below and of the sparks in AddStrike, so a change here reaches
    /// them wherever they don't override it. Static fields are set in the order of the text, so
    /// this one must stay above those that copy it.
    /// </summary>
    private static readonly ParticleRecipe impact = new()
    {
        Texture = "star",
        Count = 22,
        Life = 0.6f,
        Speed = 7,
        Drag = 0.9f,
        Gravity = 5,
        Size = 0.5f,
        EndSize = 0.1f,
        Turn = 300,
        Colour = Colour.Parse("#FFF3B0"),
        EndColour = Colour.Parse("#FF9A3C00"),
    };

    /// <summary>
    /// One ring without speed or gravity stays centred on the blow while it grows from 0.6 to 5.
    /// Its drag, turn and colours come from the burst.
    /// </summary>
    private static readonly ParticleRecipe shock = impact with
    {
        Texture = "ring",
        Count = 1,
        Life = 0.35f,
        Variety = 0,
        Speed = 0,
        Gravity = 0,
        Size = 0.6f,
        EndSize = 5,
        IsAdditive = true,
    };

    private static readonly ParticleRecipe trail = impact with
    {
        Kind = ParticleKind.Tail,
        Texture = "spark",
        Count = 40,
        Speed = 1,
        Gravity = 0,
        Size = 0.7f,
        IsAdditive = true,
        IsLooping = true,
    };

    /// <summary>A toy hammer is raised over the cell and hits it.</summary>
    private static readonly MoveClip swing = new()
    {
        X = new(new(0, 1.3f), new(0.35f, 1.5f, Ease.OutQuad), new(HammerBlowSeconds, 0.55f, Ease.InCubic), new(HammerBlowSeconds + FadeTime, 0.9f, Ease.OutQuad)),
        Y = new(new(0, 0.6f), new(0.35f, 1.3f, Ease.OutQuad), new(HammerBlowSeconds, 0.45f, Ease.InCubic), new(HammerBlowSeconds + FadeTime, 0.9f, Ease.OutQuad)),
        Angle = new(new(0, 0), new(0.35f, -50, Ease.OutQuad), new(HammerBlowSeconds, 48, Ease.InCubic), new(HammerBlowSeconds + FadeTime, 20, Ease.OutQuad)),
        Scale = new(new(0, 0.2f), new(0.2f, 1.7f, Ease.OutBack), new(HammerBlowSeconds, 1.9f)),
        Opacity = new(new(0, 1), new(HammerBlowSeconds, 1), new(HammerBlowSeconds + FadeTime, 0)),
    };

    /// <summary>A glove trembles with strength, draws back and strikes.</summary>
    private static readonly MoveClip punch = new()
    {
        X = new(new(0, 0), new(0.85f, 0), new(1, 0.35f, Ease.OutQuad), new(GloveBlowSeconds, 0, Ease.InCubic)),
        Y = new(new(0, 2.2f), new(0.35f, 1.2f, Ease.OutBack), new(0.85f, 1.3f), new(1, 2.1f, Ease.OutQuad), new(GloveBlowSeconds, 0, Ease.InCubic)),
        Angle = new(new(0, -15), new(0.85f, 15, Ease.Shake), new(1, 24), new(GloveBlowSeconds, 0)),
        Scale = new(new(0, 0.2f), new(0.3f, 1.6f, Ease.OutBack), new(1, 2.3f, Ease.InQuad), new(GloveBlowSeconds, 2.6f), new(GloveBlowSeconds + FadeTime, 3)),
        Opacity = new(new(0, 1), new(GloveBlowSeconds, 1), new(GloveBlowSeconds + FadeTime, 0)),
    };

    /// <summary>
    /// Each call makes new objects and overwrites the fields. The two yo-yos are built alike but
    /// are separate objects, so each can be placed and shown on its own.
    /// </summary>
    public static void Compose()
    {
        var looks = PuzzleLooks.instance;
        new SceneObject("Item aim").Add<ItemAim>();
        looks.itemFx = Add("Item target");
        looks.itemFx.AddSparks(reticle);
        looks.hammerFx = AddStrike("Item_ToyHammer", swing, HammerBlowSeconds);
        looks.gloveFx = AddStrike("Item_Glove", punch, GloveBlowSeconds);
        looks.yoyoHoriFx = AddYoYo();
        looks.yoyoVertFx = AddYoYo();
    }

    private static SceneObject Add(string name)
    {
        var effect = new SceneObject(name, null, false);
        effect.Add(new DrawGroup { Order = Order });
        return effect;
    }

    /// <summary>
    /// Only a looping recipe, such as the yo-yo's trail, starts when its object is shown. The burst
    /// and the ring don't loop and wait for their play cues.
    /// </summary>
    private static Particles AddSparks(this SceneObject parent, ParticleRecipe recipe, string name = "Sparks") =>
        new SceneObject(name, parent).Add(new Particles(recipe, FxArt.Picture(recipe.Texture)) { PlaysOnShow = recipe.IsLooping });

    /// <summary>
    /// The blow must be the same constant that the clip was built with, or the burst comes before
    /// or after the hit. For the hammer both are 0.57 seconds, when the clip has it at its lowest,
    /// turned to 48 degrees.
    /// </summary>
    private static SceneObject AddStrike(string picture, MoveClip way, float blow)
    {
        var effect = Add(picture);
        // The first particles keep the effect on the screen until the blow is over.
        effect.AddSparks(impact with { Kind = ParticleKind.Loop, Texture = "spark", Life = blow, Count = 12, Speed = 1.5f, Size = 0.3f, Gravity = 0 });
        new SceneObject("Item", effect).Add(new Sprite { Picture = BoardArt.Picture(picture), Order = 1 });
        effect.AddSparks(impact, "Impact");
        effect.AddSparks(shock, "Shock");
        // The tracks refer to the children by name, so "Item", "Impact" and "Shock" must match the
        // names given above.
        effect.Add(new TimelinePlayer
        {
            PlaysOnShow = true,
            Timeline = new Timeline
            {
                Tracks = [new Track("Item", way), new Track("Impact", new PlayCue { Start = blow }), new Track("Shock", new PlayCue { Start = blow })],
            },
        });
        return effect;
    }

    private static SceneObject AddYoYo()
    {
        const float size = 1.5f, turnTime = 0.3f;
        var effect = Add("Item_YoYo");
        effect.AddSparks(trail);
        // The picture is a child of its own, so that its size and spin leave the effect's root and
        // the trail alone.
        var yoyo = new SceneObject("Item", effect).Add(new Sprite { Picture = BoardArt.Picture("Item_YoYo"), Order = 1 }).Object;
        yoyo.LocalScale = new System.Numerics.Vector3(size);
        // A full turn ends at the angle where it began, so the loop shows no jump. At 0.3 seconds
        // a turn, that is 1200 degrees a second.
        yoyo.Vary(0, -360, turnTime, angle => yoyo.Angle = angle).Loop();
        return effect;
    }
}
