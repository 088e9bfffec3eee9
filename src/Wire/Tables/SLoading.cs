namespace GameLib.Wire;

/// <summary>A loading picture and what it says.</summary>
public struct SLoading
{
    public string imgName { readonly get => field ?? ""; set; }

    public string description { readonly get => field ?? ""; set; }
}
