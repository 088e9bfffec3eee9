using System.Globalization;

namespace GameLib;

/// <summary>Fills the placeholders of texts from tables. A text with a faulty placeholder is shown as it is.</summary>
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
