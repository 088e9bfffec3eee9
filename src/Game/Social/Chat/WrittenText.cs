using System.Globalization;

namespace GameLib;

/// <summary>What other players wrote.</summary>
public static class WrittenText
{
    /// <summary>The text without what would break a line or draws nothing.</summary>
    public static string AsOneLine(this string? text) =>
        text == null ? "" : text.Any(IsInvisible) ? string.Concat(text.Select(static letter => char.IsWhiteSpace(letter) ? ' ' : letter).Where(static letter => !IsInvisible(letter))) : text;

    private static bool IsInvisible(char letter) => char.GetUnicodeCategory(letter)
        is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;
}
