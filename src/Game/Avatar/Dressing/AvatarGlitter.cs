using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Avatar;

/// <summary>Particle effects around an avatar for fine clothes and great moments.</summary>
internal static class AvatarGlitter
{
    private static readonly ParticleRecipe grade = new()
    {
        Kind = ParticleKind.Loop,
        Texture = "spark",
        Count = 7,
        Life = 0.9f,
        Speed = 0.05f,
        Radius = 0.16f,
        Size = 0.02f,
        EndSize = 0.075f,
        Colour = new Vector4(1, 0.92f, 0.6f, 1),
        EndColour = new Vector4(1, 0.6f, 0.95f, 0),
        Turn = 60,
        IsAdditive = true,
        IsLooping = true,
    };

    /// <summary>An arc over the head. The face below it stays free.</summary>
    private static readonly ParticleRecipe hair = grade with { Direction = 90, Spread = 200 };

    private static readonly ParticleRecipe token = grade with
    {
        Texture = "star",
        Count = 12,
        Life = 1.8f,
        Speed = 0.35f,
        Direction = 90,
        Spread = 30,
        Radius = 0.34f,
        Size = 0.06f,
        EndSize = 0.01f,
        Colour = new Vector4(1, 0.82f, 0.25f, 0.9f),
        EndColour = new Vector4(1, 0.5f, 0.1f, 0),
    };

    private static readonly ParticleRecipe danceTime = token with
    {
        Count = 30,
        Life = 1.5f,
        Speed = 0.12f,
        Spread = 360,
        Gravity = -0.8f,
        Radius = 0.6f,
        Size = 0.12f,
        EndSize = 0.03f,
        Turn = 90,
    };

    private static readonly ParticleRecipe result = token with { Count = 26, Life = 2.2f, Speed = 0.3f, Direction = -90, Radius = 1.3f, Size = 0.09f, Turn = 120 };

    private static readonly ParticleRecipe combo = grade with
    {
        Kind = ParticleKind.Ring,
        Texture = "star",
        Count = 18,
        Life = 0.9f,
        Variety = 0.3f,
        Speed = 1.5f,
        Drag = 0.7f,
        Radius = 0.5f,
        Size = 0.14f,
        EndSize = 0.02f,
        IsLooping = false,
    };

    /// <summary>An arc on the right. The face above a garment and the legs below it stay free.</summary>
    private static readonly ParticleRecipe garment = combo with { Count = 6, Life = 0.7f, Speed = 0.4f, Direction = 0, Spread = 100, Radius = 0.36f, Size = 0.08f };

    /// <summary>Stars that rise on one side. They stay beside the dancer, since particles are drawn over bodies.</summary>
    private static readonly ParticleRecipe fountain = new()
    {
        Kind = ParticleKind.Loop,
        Texture = "star",
        Count = 26,
        Life = 1.1f,
        Variety = 0.3f,
        Speed = 3.1f,
        Gravity = 3.2f,
        Direction = 90,
        Spread = 18,
        Radius = 0.05f,
        Size = 0.11f,
        EndSize = 0.05f,
        Hold = 0.6f,
        Turn = 200,
        IsLooping = true,
    };

    private static readonly ParticleRecipe wreath = fountain with
    {
        Kind = ParticleKind.Ring,
        Count = 14,
        Life = 1,
        Variety = 0,
        Speed = 0.5f,
        Gravity = 0,
        Spread = 360,
        Radius = 0.85f,
        Size = 0.04f,
        EndSize = 0.2f,
    };

    private static readonly ParticleRecipe rays = wreath with
    {
        Kind = ParticleKind.Beam,
        Texture = "streak",
        Count = 22,
        Life = 0.8f,
        Variety = 0.4f,
        Speed = 1.8f,
        Spread = 280,
        Radius = 0.7f,
        Size = 0.07f,
        EndSize = 0.04f,
        Turn = 0,
    };

    private static readonly ParticleRecipe skill = wreath with
    {
        Texture = "spark",
        Count = 18,
        Life = 0.7f,
        Speed = 1.1f,
        Drag = 0.7f,
        Radius = 0.45f,
        Size = 0.16f,
        EndSize = 0.03f,
        IsAdditive = true,
        IsLooping = false,
    };

    /// <summary>The colours of the grades from B to S.</summary>
    private static readonly Vector4[] gradeColours = [Colour.Parse("#3FE4FF"), Colour.Parse("#8E4DFF"), Colour.Parse("#FFE04A")];

    public static SceneObject OfGrade(SceneObject node) => Make("Glitter", node, grade);

    public static SceneObject OfHair(SceneObject node)
    {
        var glitter = Make("Glitter", node, hair);
        glitter.LocalPosition = new Vector3(0, 0.04f, 0);
        return glitter;
    }

    public static SceneObject OfMasterToken(SceneObject node) => Make("MasterToken", node, token);

    /// <summary>Particles that rise round a dancer whose dance time has begun.</summary>
    public static SceneObject OfDanceTime(SceneObject node)
    {
        var glitter = Make("danceTimeFx", node, danceTime);
        glitter.LocalPosition = new Vector3(0, 0.5f, 0);
        return glitter;
    }

    /// <summary>The effects of a dance: fountains from grade B on, a wreath of stars from A on, and rays for S.</summary>
    /// <returns>Null for a dance without a grade.</returns>
    public static SceneObject? OfDance(SceneObject dancer, int grade)
    {
        if (grade < 1 || grade > gradeColours.Length) return null;
        var show = new SceneObject("GradeFx", dancer, false);
        Add(fountain, -0.62f, 0);
        Add(fountain, 0.62f, 0);
        if (grade > 1) Add(wreath, 0, 0.75f);
        if (grade > 2) Add(rays, 0, 0.9f);
        return show;

        void Add(ParticleRecipe recipe, float x, float y) =>
            Make("Light", show, recipe with { Colour = gradeColours[grade - 1], EndColour = gradeColours[grade - 1] with { W = 0 } }).LocalPosition = new Vector3(x, y, 0);
    }

    /// <summary>Particles that fall round a dancer whose play has ended well.</summary>
    public static SceneObject OfResult(SceneObject node) => Make("resultFx", node, result);

    /// <summary>Particles that burst from around an avatar at the end of a long combo, or when it receives rewards.</summary>
    public static SceneObject OfCombo(SceneObject node) => Make("comboFx", node, combo);

    /// <summary>Particles that twinkle on both sides of a garment that has just been put on.</summary>
    public static SceneObject OfGarment(SceneObject node)
    {
        var glitter = new SceneObject("garmentFx", node);
        Make("Right", glitter, garment);
        Make("Left", glitter, garment with { Direction = 180, Spread = -garment.Spread });
        return glitter;
    }

    /// <summary>Particles that burst from around a dancer whose skill goes off.</summary>
    public static SceneObject OfSkill(SceneObject dancer, Vector4 colour)
    {
        var sparks = Make("skillFx", dancer, skill with { Colour = colour, EndColour = colour with { W = 0 } });
        sparks.LocalPosition = new Vector3(0, 0.8f, 0);
        return sparks;
    }

    private static SceneObject Make(string name, SceneObject node, ParticleRecipe recipe)
    {
        var glitter = new SceneObject(name, node);
        glitter.Add(new AmbientParts { initialRot_ = Quaternion.Identity });
        glitter.Add(new Particles(recipe, ResourcesLoader.Load<Picture>(FxArt.BundleName, recipe.Texture, BundlePriority.Kept)));
        return glitter;
    }
}
