namespace GameLib.Foundation;

/// <summary>The look of one of the game's own characters: a part for each slot, named by the slot's letter.</summary>
public struct SNpcInfo
{
    public int index;

    public string gender { readonly get => field ?? ""; set; }

    public int k, f, h, j, p, s, r, u, g, n, c, w, t;
}
