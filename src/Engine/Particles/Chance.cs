namespace GameLib.Engine;

/// <summary>
/// Random numbers for effects, which only have to look random. They have a source of their own, so that effects never change the luck of
/// the game.
/// </summary>
internal struct Chance(int seed)
{
    private uint state = (uint)seed * 2654435769u | 1;

    /// <summary>From 0 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (state >> 8) / (float)(1 << 24);
    }

    public float Between(float from, float to) => from + (to - from) * Next();
}
