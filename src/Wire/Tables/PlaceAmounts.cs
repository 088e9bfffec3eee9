namespace GameLib.Wire;

/// <summary>An amount for each place where a garment is worn.</summary>
public abstract class PlaceAmounts
{
    public int f, h, j, p, s, t, n, w, r, u, g, c;

    /// <summary>The amount for a place, by its letter.</summary>
    public int ConvertPartsToValue(string? _tag) => _tag switch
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
