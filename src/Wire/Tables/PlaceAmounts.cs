namespace GameLib.Wire;

/// <summary>An amount for each place where a garment is worn.</summary>
public abstract class PlaceAmounts
{
    public int f, h, j, p, s, t, n, w, r, u, g, c;

    /// <summary>The amount for a place, by its letter. Tails and auras are neither sewn nor taken apart.</summary>
    /// <exception cref="ArgumentOutOfRangeException">The tables have no column for it.</exception>
    public int ConvertPartsToValue(string? _tag) => EEnumsAvatar.GetEnum(_tag) switch
    {
        EAVATAR_PARTS.FACE => f,
        EAVATAR_PARTS.HAIR => h,
        EAVATAR_PARTS.JACKET => j,
        EAVATAR_PARTS.PANTS => p,
        EAVATAR_PARTS.SHOES => s,
        EAVATAR_PARTS.SET => t,
        EAVATAR_PARTS.ACC_HAND => n,
        EAVATAR_PARTS.ACC_WING => w,
        EAVATAR_PARTS.ACC_HAIR => r,
        EAVATAR_PARTS.ACC_GLASS => u,
        EAVATAR_PARTS.ACC_GLOVE => g,
        EAVATAR_PARTS.ACC_SOCKS => c,
        EAVATAR_PARTS.ACC_HTAIL or EAVATAR_PARTS.ACC_AMBIENT => 0,
        _ => throw new ArgumentOutOfRangeException(nameof(_tag), _tag, "No column"),
    };
}
