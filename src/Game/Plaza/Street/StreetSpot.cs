namespace GameLib.Plaza;

/// <summary>Where somebody stands or sits on a stretch of the street.</summary>
/// <param name="X">Along the street, in units.</param>
public readonly record struct StreetSpot(float X, bool IsSeat = false)
{
    /// <summary>The distance between the middles of two people side by side, in units.</summary>
    private const float Elbowroom = 2.35f;

    /// <summary>How far from the middle of a bench somebody can sit, in units.</summary>
    private const float HalfBench = 1.5f;

    /// <summary>Where somebody who has this place stands or sits to make room for another person.</summary>
    public float Beside(float other)
    {
        var way = X - other;
        if (MathF.Abs(way) >= Elbowroom) return X;
        var free = other + (way < 0 ? -Elbowroom : Elbowroom);
        return IsSeat ? Math.Clamp(free, X - HalfBench, X + HalfBench) : free;
    }
}
