namespace GameLib;

/// <summary>The text of a line.</summary>
public struct SDialogLanguage
{
    public int dialogue;

    public string language { readonly get => field ?? ""; set; }
}
