using System.Globalization;
using System.Text;

namespace GameLib.Engine;

/// <summary>What the fonts can't tell about characters.</summary>
public static class Signs
{
    /// <summary>Follows a character that is to be shown as a letter.</summary>
    private const int AsLetter = 0xFE0E;

    /// <summary>Follows a character that is to be shown as a picture.</summary>
    private const int AsPicture = 0xFE0F;

    private const int Joiner = 0x200D, Keycap = 0x20E3, FirstSkin = 0x1F3FB, LastSkin = 0x1F3FF;

    /// <summary>The characters below the range of emoji that are pictures unless a letter is asked for.</summary>
    private const string Pictures = "⌚⌛⏩⏪⏫⏬⏰⏳◽◾☔☕♈♉♊♋♌♍♎♏♐♑♒♓♿⚓⚡⚪⚫⚽⚾⛄⛅⛎⛔⛪⛲⛳⛵⛺⛽✅✊✋✨❌❎❓❔❕❗➕➖➗➰➿⬛⬜⭐⭕";

    /// <summary>Whether a character is invisible, such as one that only changes how others are shown, or a filler without a shape.</summary>
    public static bool IsUnseen(Rune character) =>
        Rune.GetUnicodeCategory(character) is UnicodeCategory.Format || Rune.IsControl(character) && character.Value is not ('\n' or '\t')
        || character.Value is 0x034F or 0x115F or 0x1160 or 0x3164 or 0xFFA0 or >= 0x180B and <= 0x180F or >= 0xFE00 and <= AsPicture or >= 0xE0000 and <= 0xE0FFF;

    /// <summary>
    /// Whether a character may stand in a line that somebody writes. A message of invisible characters would say nothing, so only those
    /// that emoji are made with are allowed.
    /// </summary>
    public static bool IsWritten(char character) =>
        char.IsSurrogate(character) || character is (char)Joiner or (char)AsLetter or (char)AsPicture || !char.IsControl(character) && !IsUnseen(new Rune(character));

    /// <summary>Whether a character is a picture unless something else is asked for.</summary>
    public static bool IsPicture(int character) => character is >= 0x1F000 and <= 0x1FAFF || character <= char.MaxValue && Pictures.Contains((char)character);

    /// <summary>Whether a text begins with a picture.</summary>
    /// <param name="character">The first character of the text.</param>
    /// <param name="rest">What follows it.</param>
    public static bool BeginPicture(int character, ReadOnlySpan<char> rest)
    {
        Rune.DecodeFromUtf16(rest, out var next, out _);
        return next.Value != AsLetter && (IsPicture(character) || next.Value is AsPicture or Joiner or Keycap or >= FirstSkin and <= LastSkin);
    }
}
