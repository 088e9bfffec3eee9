namespace GameLib.Wire;

/// <summary>A kind of contest.</summary>
public struct SStarContest
{
    public int aID;

    /// <summary>The key of the contest's name among the interface's texts.</summary>
    public string title { readonly get => field ?? ""; set; }

    public string explain { readonly get => field ?? ""; set; }

    /// <summary>Rubies for the first three.</summary>
    public int first, second, third;
}
