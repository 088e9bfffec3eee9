namespace GameLib.Engine;

/// <summary>How a surface answers the light.</summary>
public enum SurfaceLook : byte
{
    /// <summary>Three steps of light and coloured rims. The texture's opacity is its own glow, from 0 to 1; its colours are not multiplied by it.</summary>
    Cloth,

    /// <summary>Like cloth with warmer shadows.</summary>
    Skin,

    /// <summary>Like cloth with a band of gloss; lit from both sides.</summary>
    Hair,

    /// <summary>As the texture has it, without light and outline.</summary>
    Plain,

    /// <summary>Like plain, laid over what is behind it by its opacity.</summary>
    Veil,

    /// <summary>Adds light to what is behind it.</summary>
    Glow,

    /// <summary>Not drawn.</summary>
    Hidden,

    /// <summary>Cuts a hole into the picture, down to no opacity.</summary>
    Hole,
}
