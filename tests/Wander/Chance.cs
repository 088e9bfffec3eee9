using System.Security.Cryptography;

namespace GameLib.Tests;

internal static class Chance
{
    /// <summary>What one seed draws has nothing in common with the next one's. By themselves, neighbouring seeds begin alike.</summary>
    public static Random Of(int seed) => new(BitConverter.ToInt32(SHA256.HashData(BitConverter.GetBytes(seed))));
}
