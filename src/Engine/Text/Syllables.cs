using System.Text;

namespace GameLib.Engine;

/// <summary>Joins Korean syllables, which some systems hand over in parts, as in the names of files on a Mac.</summary>
public static class Syllables
{
    private const int Firsts = 19, Vowels = 21, Lasts = 28;

    private const char FirstOfAll = '\u1100', FirstVowel = '\u1161', BeforeLasts = '\u11A7';

    /// <summary>Joins the parts of syllables in a text.</summary>
    public static string Join(string text)
    {
        var joined = new StringBuilder(text.Length);
        foreach (var part in text)
        {
            var before = joined.Length > 0 ? joined[^1] : '\0';
            if (before - FirstOfAll is >= 0 and < Firsts && part - FirstVowel is >= 0 and < Vowels)
                joined[^1] = (char)('가' + ((before - FirstOfAll) * Vowels + part - FirstVowel) * Lasts);
            else if (before is >= '가' and <= '힣' && (before - '가') % Lasts == 0 && part - BeforeLasts is > 0 and < Lasts)
                joined[^1] = (char)(before + part - BeforeLasts);
            else joined.Append(part);
        }
        return joined.ToString();
    }
}
