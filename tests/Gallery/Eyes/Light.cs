namespace GameLib.Gallery.Eyes;

/// <summary>The light that a part of the window gives, by colour, from 0 to 1.</summary>
internal readonly record struct Light(float Red, float Green, float Blue)
{
    public float Luminance => 0.2126f * Red + 0.7152f * Green + 0.0722f * Blue;

    /// <summary>How strongly this light affects people who are sensitive to red flashes.</summary>
    public float Redness => MathF.Max(0, Red - Green - Blue) * 320;

    public bool IsSaturatedRed => Red > 0 && Red >= 0.8f * (Red + Green + Blue);

    public static Light operator +(Light a, Light b) => new(a.Red + b.Red, a.Green + b.Green, a.Blue + b.Blue);

    public static Light operator *(Light light, float share) => new(light.Red * share, light.Green * share, light.Blue * share);
}
