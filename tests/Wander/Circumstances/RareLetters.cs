namespace GameLib.Tests;

/// <summary>Players write letters and signs that hardly anybody uses.</summary>
internal sealed class RareLetters(Random luck) : Circumstance
{
    private static readonly string[] words = ["갂갂앆", "뷁", "힣쀍", "아끼다", "ㅋㅋㅋㅋ", "🎉👍🤣", "👨‍👩‍👧‍👦", "🇰🇷", "ﷺ", "Ünï", "e\u0301e\u0301", "\u202Eolleh", "   ",
        "<b>", "{0}", "'; --", "%s%n", "가\u0000나", "\uD83D"];

    public override void Prepare(Surroundings life)
    {
        var plain = life.Words;
        // Some of these can't be names, so ordinary words are used as well.
        life.Words = () => luck.Next(3) == 0 ? plain() : string.Concat(Enumerable.Range(0, luck.Next(1, 4)).Select(_ => words[luck.Next(words.Length)]));
    }

    public override string ToString() => "players write rare letters";
}
