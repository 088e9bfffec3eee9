using System.Numerics;

namespace GameLib.Engine;

/// <summary>A special look. Whatever shares it changes with it.</summary>
public sealed class Material
{
    /// <summary>0 in full colour, 1 in shades of grey.</summary>
    public float Grey { get; set; }

    /// <summary>How strongly it glows: added brightness, 0 for none.</summary>
    public float Strength { get; set; }

    /// <summary>How far all colours have turned into <see cref="FlashColour"/>, from 0 to 1.</summary>
    public float Flash { get; set; }

    public Vector4 FlashColour { get; set; } = Vector4.One;

    /// <summary>Multiplies the tint of everything that has this material.</summary>
    public Vector4 Tint { get; set; } = Vector4.One;

    public Blend Blend { get; set; }
}
