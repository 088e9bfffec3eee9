using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>A pooled effect.</summary>
public sealed class FxBeh(EFxType type, FxRecipe recipe) : Component, IEffect
{
    /// <summary>From this size on, in cells, a light is dimmed when many come together, since they would look like one flash after another.</summary>
    private const float Wide = 1.4f;

    /// <summary>The opacity of a light that would flash too soon after another.</summary>
    private const float Afterglow = 0.08f;

    private readonly List<Particles> layers = [];
    private readonly List<DrawGroup> lights = [];
    private float lightDelay;

    public EFxType fxType => type;

    /// <summary>The first of its particles, if it has any.</summary>
    public Particles? ps => layers.Count > 0 ? layers[0] : null;

    /// <summary>Whether its particles have all come and gone.</summary>
    public bool IsOver
    {
        get
        {
            if (recipe.IsKept || layers.Count == 0) return false;
            foreach (var layer in layers)
            {
                if (layer.IsPlaying)
                    return false;
            }
            return true;
        }
    }

    /// <summary>Turns the effect clockwise, in radians.</summary>
    public void Turn(float radians) => Object.Angle = -radians * 180 / MathF.PI;

    /// <summary>
    /// Dims the effect's lights if others have just flashed, so that a chain of blasts doesn't make the board flicker. Sparks and shards
    /// are always shown.
    /// </summary>
    internal void Spare(EyeCare eyes)
    {
        if (lights.Count == 0) return;
        var share = eyes.MayFlash(lightDelay) ? 1 : Afterglow;
        foreach (var light in lights) light.Tint = light.Tint with { W = share };
    }

    public void Play()
    {
        Object.IsShown = true;
        foreach (var layer in layers) layer.Play();
    }

    /// <summary>Ends the supply of particles; when the last is gone, the effect returns by itself.</summary>
    public void FadeOut()
    {
        foreach (var layer in layers) layer.Stop();
    }

    /// <summary>Makes an effect as its recipe says.</summary>
    internal static FxBeh Compose(SceneObject o, EFxType type, FxRecipe recipe)
    {
        o.Add(new DrawGroup { Order = BoardOrder.Effects });
        var made = o.Add(new FxBeh(type, recipe));
        var wide = recipe.Layers.Where(static layer => layer is { IsAdditive: true, IsLooping: false } && SizeOf(layer) >= Wide).ToList();
        made.lightDelay = wide.MaxBy(SizeOf)?.Delay ?? 0;
        foreach (var layer in recipe.Layers)
        {
            var particles = new SceneObject(layer.Texture, o).Add(new Particles(layer, FxArt.Picture(layer.Texture)) { PlaysOnShow = !recipe.IsKept });
            made.layers.Add(particles);
            if (wide.Contains(layer)) made.lights.Add(particles.Object.GetOrAdd<DrawGroup>());
        }
        var look = recipe.FigureLook ?? new ParticleRecipe();
        if (recipe.Figure == FxFigure.Bolt) o.Add(new FxBolt(look, FxArt.Picture(look.Texture)));
        else if (recipe.Figure == FxFigure.Score) o.Add(new FxScoreText(look));
        else if (recipe.Figure != FxFigure.None) o.Add(new BombMixFx(recipe.Figure == FxFigure.PairUpright));
        return made;

        static float SizeOf(ParticleRecipe layer) => MathF.Max(layer.Size, layer.EndSize);
    }
}
