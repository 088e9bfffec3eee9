namespace GameLib.AssetBuilder.Sounds;

/// <summary>White noise that is the same in every build.</summary>
public struct Noise(uint seed)
{
    private uint state = seed * 2654435761u + 1;

    /// <summary>The next value between -1 and 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / 2147483648f);
    }

    /// <summary>The next value between the two.</summary>
    public float Between(float low, float high) => low + (high - low) * (Next() + 1) / 2;
}
