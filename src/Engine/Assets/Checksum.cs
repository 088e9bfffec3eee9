using System.IO.Hashing;

namespace GameLib.Engine;

/// <summary>CRC-32 as zip files use it, with the means to join the checksums of two parts without reading them again.</summary>
internal static class Checksum
{
    private const uint Polynomial = 0xEDB88320;
    private const uint One = 1u << 31;

    public static uint Of(ReadOnlySpan<byte> data) => Crc32.HashToUInt32(data);

    /// <summary>The checksum of two parts one after the other.</summary>
    public static uint Join(uint first, uint second, long secondLength)
    {
        var shift = One;
        var power = One >> 8; // shifts by one byte
        for (var n = secondLength; n > 0; n >>= 1)
        {
            if ((n & 1) != 0) shift = Multiply(power, shift);
            power = Multiply(power, power);
        }
        return Multiply(shift, first) ^ second;
    }

    private static uint Multiply(uint a, uint b)
    {
        uint product = 0;
        for (var bit = One; bit != 0; bit >>= 1)
        {
            if ((a & bit) != 0) product ^= b;
            b = (b & 1) != 0 ? (b >> 1) ^ Polynomial : b >> 1;
        }
        return product;
    }
}
