using System.Security.Cryptography;

namespace GameLib.Tests;

internal static class Chance
{
    /// <summary>
    /// Random numbers for a seed, which have nothing in common with those of the next one. Without the hash, neighbouring seeds would begin
    /// alike.
    /// </summary>
    public static Random Of(int seed) => new(BitConverter.ToInt32(SHA256.HashData(BitConverter.GetBytes(seed))));
}
