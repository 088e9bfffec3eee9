using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>A pooled effect.</summary>
public sealed class FxBeh(EFxType type, FxRecipe recipe) : Component, IEffect
{
    private readonly List<Particles> layers = [];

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
                if (layer.IsPlaying)
                    return false;
            return true;
        }
    }

    /// <summary>Turns the effect clockwise, in radians.</summary>
    public void Turn(float radians) => Object.Angle = -radians * 180 / MathF.PI;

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
        foreach (var layer in recipe.Layers)
            made.layers.Add(new SceneObject(layer.Texture, o)
                .Add(new Particles(layer, FxArt.Picture(layer.Texture)) { PlaysOnShow = !recipe.IsKept }));
        var look = recipe.FigureLook ?? new ParticleRecipe();
        if (recipe.Figure == FxFigure.Bolt) o.Add(new FxBolt(look, FxArt.Picture(look.Texture)));
        else if (recipe.Figure == FxFigure.Score) o.Add(new FxScoreText(look));
        else if (recipe.Figure != FxFigure.None) o.Add(new BombMixFx(recipe.Figure == FxFigure.PairUpright));
        return made;
    }
}
