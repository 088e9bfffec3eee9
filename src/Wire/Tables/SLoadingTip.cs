namespace GameLib.Wire;

/// <summary>A loading tip: the last parts of the names of its icon and texts.</summary>
public struct SLoadingTip
{
    public string type { readonly get => field ?? ""; set; }

    public string title { readonly get => field ?? ""; set; }

    public string icon { readonly get => field ?? ""; set; }
}
