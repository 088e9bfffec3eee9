namespace GameLib.Wire;

/// <summary>A track and how it is named.</summary>
public struct SBgmInfo
{
    /// <summary>The name of its clip.</summary>
    public string id { readonly get => field ?? ""; set; }

    public int bpm;

    /// <summary>The key of the singer's name among the interface's texts.</summary>
    public string singerLanguage { readonly get => field ?? ""; set; }

    /// <summary>The key of the song's name among the interface's texts.</summary>
    public string songLanguage { readonly get => field ?? ""; set; }
}
