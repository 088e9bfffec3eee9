using System.Globalization;
using System.Text;

namespace GameLib.Engine;

/// <summary>What the fonts can't tell about characters.</summary>
public static class Signs
{
    /// <summary>Follows a sign that is to be a letter, or a picture.</summary>
    private const int asLetter = 0xFE0E, asPicture = 0xFE0F;

    private const int joiner = 0x200D, keycap = 0x20E3, firstSkin = 0x1F3FB, lastSkin = 0x1F3FF;

    /// <summary>Those among the old signs that have always been pictures.</summary>
    private const string pictures = "⌚⌛⏩⏪⏫⏬⏰⏳◽◾☔☕♈♉♊♋♌♍♎♏♐♑♒♓♿⚓⚡⚪⚫⚽⚾⛄⛅⛎⛔⛪⛲⛳⛵⛺⛽✅✊✋✨❌❎❓❔❕❗➕➖➗➰➿⬛⬜⭐⭕";

    /// <summary>Whether a character only tells how others are written, or fills a place in which nothing is seen.</summary>
    public static bool IsUnseen(Rune character) =>
        Rune.GetUnicodeCategory(character) is UnicodeCategory.Format || Rune.IsControl(character) && character.Value is not ('\n' or '\t')
        || character.Value is 0x034F or 0x115F or 0x1160 or 0x3164 or 0xFFA0 or >= 0x180B and <= 0x180F or >= 0xFE00 and <= asPicture or >= 0xE0000 and <= 0xE0FFF;

    /// <summary>Whether a character may stand in a line that somebody writes. What isn't seen would make a message that says nothing; only pictures are made with it.</summary>
    public static bool IsWritten(char character) =>
        char.IsSurrogate(character) || character is (char)joiner or (char)asLetter or (char)asPicture || !char.IsControl(character) && !IsUnseen(new Rune(character));

    /// <summary>Whether a character is a picture unless something else is asked for.</summary>
    public static bool IsPicture(int character) => character is >= 0x1F000 and <= 0x1FAFF || character <= char.MaxValue && pictures.Contains((char)character);

    /// <summary>Whether a text goes on with a picture.</summary>
    /// <param name="character">Its first one.</param>
    /// <param name="rest">What follows that.</param>
    public static bool BeginPicture(int character, ReadOnlySpan<char> rest)
    {
        Rune.DecodeFromUtf16(rest, out var next, out _);
        return next.Value != asLetter && (IsPicture(character) || next.Value is asPicture or joiner or keycap or >= firstSkin and <= lastSkin);
    }
}
