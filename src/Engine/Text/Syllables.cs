using System.Text;

namespace GameLib.Engine;

/// <summary>Some systems hand over Korean syllables in parts, as in the names of files on a Mac.</summary>
public static class Syllables
{
    private const int firsts = 19, vowels = 21, lasts = 28;

    private const char firstOfAll = '\u1100', firstVowel = '\u1161', beforeLasts = '\u11A7';

    /// <summary>The same text, its syllables whole.</summary>
    public static string Join(string text)
    {
        var joined = new StringBuilder(text.Length);
        foreach (var part in text)
        {
            var before = joined.Length > 0 ? joined[^1] : '\0';
            if (before - firstOfAll is >= 0 and < firsts && part - firstVowel is >= 0 and < vowels)
                joined[^1] = (char)('가' + ((before - firstOfAll) * vowels + part - firstVowel) * lasts);
            else if (before is >= '가' and <= '힣' && (before - '가') % lasts == 0 && part - beforeLasts is > 0 and < lasts)
                joined[^1] = (char)(before + part - beforeLasts);
            else joined.Append(part);
        }
        return joined.ToString();
    }
}
