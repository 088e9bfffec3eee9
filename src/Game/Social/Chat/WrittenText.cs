using System.Globalization;

namespace GameLib.Social;

/// <summary>Cleans what other players wrote.</summary>
public static class WrittenText
{
    /// <summary>The text on one line, without invisible characters.</summary>
    public static string AsOneLine(this string? text) =>
        text == null ? "" : text.Any(IsInvisible) ? string.Concat(text.Select(static letter => char.IsWhiteSpace(letter) ? ' ' : letter).Where(static letter => !IsInvisible(letter))) : text;

    private static bool IsInvisible(char letter) => char.GetUnicodeCategory(letter)
        is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;
}
