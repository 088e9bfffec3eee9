namespace GameLib.Engine;

/// <summary>How hair gives way to what is worn on it: the values of <see cref="BodySwitch.Hat"/>.</summary>
public static class HatFit
{
    public const int None = 0;

    /// <summary>Beneath a hat hair lies flat, and all hats have one size.</summary>
    public const int Flat = 1;

    /// <summary>The mesh by which a hat is known. Bands, bows and whatever else is small have none.</summary>
    public const string Hat = "hat";

    /// <summary>Beneath small things hair keeps its volume, and they are worn in its size.</summary>
    /// <param name="size">How much larger than they are made.</param>
    public static int At(float size) => (int)MathF.Round(size * 100);

    /// <param name="worn">The names of the meshes that are worn on the hair.</param>
    /// <param name="forms">Those that the hair has.</param>
    public static int Of(IReadOnlyCollection<string> worn, IEnumerable<int> forms) =>
        worn.Count == 0 ? None : worn.Contains(Hat) ? Flat : forms.DefaultIfEmpty().Max();

    /// <summary>How much larger than it is made something is worn.</summary>
    public static float Size(int fit) => fit > Flat ? fit / 100f : 1;
}
