namespace GameLib.Engine;

/// <summary>Where a line may end: Korean, Latin and Katakana between words, Chinese and other Japanese between most characters, and after emoji.</summary>
internal static class LineBreaks
{
    private const string NeverFirst = "、。，．・：；？！）」』】〕〉》”’ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ々…,.!?:;)]}%";
    private const string NeverLast = "（「『【〔〈《“‘([{";

    public static bool IsAllowed(int before, int after)
    {
        if (IsSpace(before) || Signs.IsPicture(before) && !IsSpace(after)) return true;
        if (IsSpace(after) || !IsIdeograph(before) && !IsIdeograph(after) || IsKatakana(before) && IsKatakana(after)) return false;
        return !(after <= char.MaxValue && NeverFirst.Contains((char)after)) && !(before <= char.MaxValue && NeverLast.Contains((char)before));
    }

    public static bool IsSpace(int character) => character is ' ' or '\t' or 0x3000;

    private static bool IsKatakana(int character) => character is >= 0x30A1 and <= 0x30FA or 'ー';

    // Kana, ideographs, full-width forms and their punctuation.
    private static bool IsIdeograph(int character) =>
        character is >= 0x3001 and <= 0x30FF or >= 0x3400 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0xFF00 and <= 0xFFEF or >= 0x20000 and <= 0x3FFFF;
}
