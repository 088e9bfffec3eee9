using System.Globalization;

namespace GameLib.Foundation;

/// <summary>
/// Fills the placeholders of what players read. Whole numbers get their commas, unless a placeholder has a format of its own.
/// A text with a faulty placeholder is shown as it is.
/// </summary>
public static class TextFormat
{
    private static readonly NumberWriter writer = new();

    public static string With(this string format, params ReadOnlySpan<object?> values)
    {
        try
        {
            return string.Format(writer, format, values);
        }
        catch (FormatException)
        {
            return format;
        }
    }

    /// <summary>
    /// Fills a text that tells a duration from its largest unit to its smallest. Leading zeros are left out: "6시간 5분", not "0일 6시간 5분".
    /// Values that aren't numbers are always shown.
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

    private sealed class NumberWriter : IFormatProvider, ICustomFormatter
    {
        public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;

        public string Format(string? format, object? arg, IFormatProvider? formatProvider) => arg is IFormattable value
            ? value.ToString(string.IsNullOrEmpty(format) && arg is int or long or uint or ushort ? GameConfiguration.NUM_FMT : format, CultureInfo.InvariantCulture)
            : arg?.ToString() ?? "";
    }
}
