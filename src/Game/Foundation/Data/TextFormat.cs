using System.Globalization;

namespace GameLib;

/// <summary>Fills the places of texts that come from tables. A stray brace there shows the text as it is.</summary>
public static class TextFormat
{
    public static string With(this string format, params ReadOnlySpan<object?> values)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, values);
        }
        catch (FormatException)
        {
            return format;
        }
    }
}
