namespace GameLib.Foundation;

/// <summary>The effects as their text file describes them, and the pictures that they are made of.</summary>
public static class FxArt
{
    public const string BundleName = "img_fx";

    private const string Recipes = "effects";

    private sealed class Source
    {
        public Bundle? Bundle;
    }

    /// <summary>Set by a scene before anything shows an effect; without it there are no effects.</summary>
    public static Bundle? bundle
    {
        get => World.Current.Single<Source>().Bundle;
        set => World.Current.Single<Source>().Bundle = value;
    }

    public static Dictionary<string, FxRecipe> LoadRecipes() => bundle?.Load<Dictionary<string, FxRecipe>>(Recipes) ?? [];

    public static Picture? Picture(string name)
    {
        if (bundle is not { } art) return null;
        var found = art.Load<Picture>(name);
        if (found == null) Missing.Tell($"picture \"{name}\" for effects");
        return found;
    }
}
