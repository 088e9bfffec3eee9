namespace GameLib.Engine;

/// <summary>How hair gives way to what is worn on it: the values of <see cref="BodySwitch.Hat"/>.</summary>
public static class HatFit
{
    public const int None = 0;

    /// <summary>Beneath a hat hair lies flat, and all hats have one size.</summary>
    public const int Flat = 1;

    /// <summary>The name of the mesh that marks a hat. Bands, bows and other small things have none.</summary>
    public const string Hat = "hat";

    /// <summary>The fit for small things: hair keeps its volume beneath them, so they are worn larger.</summary>
    /// <param name="size">The factor by which they are worn larger than they were made.</param>
    public static int At(float size) => (int)MathF.Round(size * 100);

    /// <summary>Chooses the fit for what is worn.</summary>
    /// <param name="worn">The names of the meshes that are worn on the hair.</param>
    /// <param name="forms">The fits for which the hair has a form.</param>
    public static int Of(IReadOnlyCollection<string> worn, IEnumerable<int> forms) =>
        worn.Count == 0 ? None : worn.Contains(Hat) ? Flat : forms.DefaultIfEmpty().Max();

    /// <summary>The factor by which something is worn larger than it was made.</summary>
    public static float Size(int fit) => fit > Flat ? fit / 100f : 1;
}
