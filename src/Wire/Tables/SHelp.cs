namespace GameLib.Wire;

/// <summary>One page of the help window.</summary>
public struct SHelp
{
    public int id;

    /// <summary>The stage from which it is open.</summary>
    public int unlock;

    /// <summary>A word that its pictures, texts and films are named after.</summary>
    public string title { readonly get => field ?? ""; set; }

    /// <summary>The pictures of the page, separated by commas.</summary>
    public string depend { readonly get => field ?? ""; set; }
}
