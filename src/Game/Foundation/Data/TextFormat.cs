using System.Globalization;

namespace GameLib.Foundation;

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

    /// <summary>
    /// Fills a text that tells a duration from its largest unit to its smallest. Units at zero are left out until one counts: "6시간 5분",
    /// not "0일 6시간 5분". What isn't a number stays.
    /// </summary>
    public static string WithDuration(this string format, params ReadOnlySpan<object?> values)
    {
        for (var i = 0; i < values.Length - 1; i++)
        {
            if (values[i] is not int unit) continue;
            if (unit != 0) break;
            var (start, next) = (format.IndexOf($"{{{i}}}", StringComparison.Ordinal), format.IndexOf($"{{{i + 1}}}", StringComparison.Ordinal));
            if (start >= 0 && next > start) format = format.Remove(start, next - start);
        }
        return format.With(values);
    }
}
