/*
 * Holds one text in four languages, where a string that was never set reads as empty instead of
 * null.
 */
namespace GameLib.Wire;

/// <summary>One text in every language.</summary>
public struct SLang
{
    public string index { readonly get => field ?? ""; set; }

    public string kr { readonly get => field ?? ""; set; }

    public string en { readonly get => field ?? ""; set; }

    public string ch { readonly get => field ?? ""; set; }

    public string jp { readonly get => field ?? ""; set; }

    /// <summary>
    /// A language without a column here gives an empty string, just like an unset text.
    /// </summary>
    public readonly string In(ELANGUAGE_TYPE language) => language switch
    {
        ELANGUAGE_TYPE.KR => kr,
        ELANGUAGE_TYPE.EN => en,
        ELANGUAGE_TYPE.CH => ch,
        ELANGUAGE_TYPE.JP => jp,
        _ => "",
    };
}
