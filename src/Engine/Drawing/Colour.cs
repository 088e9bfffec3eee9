using System.Globalization;
using System.Numerics;

namespace GameLib.Engine;

/// <summary>Colours are red, green, blue and opacity from 0 to 1, not premultiplied.</summary>
public static class Colour
{
    public static readonly Vector4 White = Vector4.One;

    public static readonly Vector4 Black = new(0, 0, 0, 1);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", and the short "#RGB" and "#RGBA"; white when it is neither.</summary>
    public static Vector4 Parse(ReadOnlySpan<char> text) => TryParse(text, out var colour) ? colour : White;

    public static bool TryParse(ReadOnlySpan<char> text, out Vector4 colour)
    {
        colour = White;
        text = text.TrimStart('#');
        if (text.Length is 3 or 4)
        {
            Span<char> whole = stackalloc char[2 * text.Length];
            for (var i = 0; i < whole.Length; i++) whole[i] = text[i / 2];
            return TryParse(whole, out colour);
        }
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        if (text.Length == 6) bits = bits << 8 | 0xFF;
        colour = new Vector4(bits >> 24, bits >> 16 & 0xFF, bits >> 8 & 0xFF, bits & 0xFF) / 255;
        return true;
    }
}
