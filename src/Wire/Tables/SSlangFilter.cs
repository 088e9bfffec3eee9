namespace GameLib.Wire;

/// <summary>A word that the chat hides.</summary>
public struct SSlangFilter
{
    public string slangFilter { readonly get => field ?? ""; set; }
}
