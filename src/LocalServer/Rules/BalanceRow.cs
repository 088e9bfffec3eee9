namespace GameLib.LocalServer;

/// <summary>An amount for each place where a garment is worn: what sewing costs and takes, or what taking apart yields.</summary>
internal struct BalanceRow
{
    /// <summary>"den" or "time" and the garment's grade.</summary>
    public string category;

    public int grade;
    public int f, h, j, p, s, t, n, w, r, u, g, c;

    public readonly int At(string? place) => place switch
    {
        "f" => f,
        "h" => h,
        "j" => j,
        "p" => p,
        "s" => s,
        "t" => t,
        "n" => n,
        "w" => w,
        "r" => r,
        "u" => u,
        "g" => g,
        "c" => c,
        _ => 0,
    };
}
