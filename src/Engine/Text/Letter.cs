using System.Numerics;

namespace GameLib.Engine;

/// <summary>One character of a laid out text; <paramref name="X"/> is its pen position from the start of the line.</summary>
/// <param name="Index">Its place in the string.</param>
/// <param name="Colour">From the markup; null for the text's own.</param>
internal record struct Letter(int Index, int Character, int Face, int Glyph, float Size, Vector4? Colour, float Advance, float X);
