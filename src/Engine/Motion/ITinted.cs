using System.Numerics;

namespace GameLib.Engine;

/// <summary>Anything drawn in a colour that can be faded: red, green, blue and opacity from 0 to 1.</summary>
public interface ITinted
{
    Vector4 Tint { get; set; }
}
