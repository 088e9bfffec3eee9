namespace GameLib.Plaza;

/// <summary>Where somebody stands or sits on a stretch of the street.</summary>
/// <param name="X">Along the street, in units.</param>
public readonly record struct StreetSpot(float X, bool IsSeat = false)
{
    /// <summary>In units: between the middles of two side by side, and how far from its middle one can sit on a bench.</summary>
    private const float Elbowroom = 2.35f, HalfBench = 1.5f;

    /// <summary>Where whoever has this place is seen beside somebody else.</summary>
    public float Beside(float other)
    {
        var way = X - other;
        if (MathF.Abs(way) >= Elbowroom) return X;
        var free = other + (way < 0 ? -Elbowroom : Elbowroom);
        return IsSeat ? Math.Clamp(free, X - HalfBench, X + HalfBench) : free;
    }
}
