namespace GameLib.Wire;

/// <summary>The parts of a tip's keys.</summary>
public struct SLoadingTip
{
    public string type { readonly get => field ?? ""; set; }

    public string title { readonly get => field ?? ""; set; }

    public string icon { readonly get => field ?? ""; set; }
}
