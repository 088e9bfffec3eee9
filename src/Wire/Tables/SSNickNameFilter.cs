namespace GameLib.Wire;

/// <summary>A word that no nickname may hold.</summary>
public struct SSNickNameFilter
{
    /// <summary>Words of up to this many Latin letters occur inside many names, so they only count as a word of their own.</summary>
    private const int Initials = 2;

    public string NickFilter { readonly get => field ?? ""; set; }

    /// <summary>Whether a name holds the word, in capitals or not.</summary>
    public readonly bool IsIn(string nick)
    {
        var word = NickFilter;
        if (word.Length == 0) return false;
        for (var at = nick.IndexOf(word, StringComparison.OrdinalIgnoreCase); at >= 0; at = nick.IndexOf(word, at + 1, StringComparison.OrdinalIgnoreCase))
            if (word.Length > Initials || !IsLetter(at - 1) && !IsLetter(at + word.Length)) return true;
        return false;

        bool IsLetter(int at) => at >= 0 && at < nick.Length && char.IsAsciiLetter(nick[at]);
    }
}
