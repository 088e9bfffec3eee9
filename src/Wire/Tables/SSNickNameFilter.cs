namespace GameLib.Wire;

/// <summary>A word that no nickname may hold.</summary>
public struct SSNickNameFilter
{
    public string NickFilter { readonly get => field ?? ""; set; }
}
