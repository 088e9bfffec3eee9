namespace GameLib.Social;

/// <summary>Cleans what other players wrote.</summary>
public static class WrittenText
{
    /// <summary>The text on one line, without invisible characters but those that emoji are made with.</summary>
    public static string AsOneLine(this string? text) =>
        text == null ? "" : text.All(Signs.IsWritten) ? text : string.Concat(text.Select(static letter => char.IsWhiteSpace(letter) ? ' ' : letter).Where(Signs.IsWritten));
}
