namespace GameLib.Wire;

/// <summary>The text of a line: in Korean, then in the other languages.</summary>
public struct SDialogLanguage
{
    public int dialogue;

    public string language { readonly get => field ?? ""; set; }

    public string en { readonly get => field ?? ""; set; }

    public string ch { readonly get => field ?? ""; set; }

    public string jp { readonly get => field ?? ""; set; }
}
