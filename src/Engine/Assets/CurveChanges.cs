using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>
/// Stores each sample as its distance from the straight line through the two before, which packs to a third of the size. Most distances are
/// small, so their upper bytes are kept together.
/// </summary>
internal static class CurveChanges
{
    public static byte[] Of(byte[] samples, int channels)
    {
        var values = MemoryMarshal.Cast<byte, short>(samples);
        var changes = new byte[samples.Length];
        for (var i = 0; i < values.Length; i++)
        {
            var change = (short)(values[i] - Expected(values, i, channels));
            // Negative and positive changes alternate, so that small ones get small numbers.
            var number = change << 1 ^ change >> 15;
            (changes[i], changes[values.Length + i]) = ((byte)number, (byte)(number >> 8));
        }
        return changes;
    }

    /// <summary>Turns the changes back into samples.</summary>
    public static byte[] Undo(byte[] changes, int channels)
    {
        var samples = new byte[changes.Length];
        var values = MemoryMarshal.Cast<byte, short>(samples.AsSpan());
        for (var i = 0; i < values.Length; i++)
        {
            var number = changes[i] | changes[values.Length + i] << 8;
            values[i] = (short)(Expected(values, i, channels) + (number >> 1 ^ -(number & 1)));
        }
        return samples;
    }

    private static int Expected(ReadOnlySpan<short> values, int at, int channels) =>
        at < channels ? 0 : 2 * values[at - channels] - (at < 2 * channels ? 0 : values[at - 2 * channels]);
}
