namespace GameLib;

/// <summary>What somebody of the game's own people looks like: one part for each place, by its letter.</summary>
public struct SNpcInfo
{
    public int index;

    public string gender { readonly get => field ?? ""; set; }

    public int k, f, h, j, p, s, r, u, g, n, c, w, t;
}
