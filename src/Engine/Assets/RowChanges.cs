using System.Numerics;
using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>Stores each row of pixels as its difference from the row before, which takes half the room when packed.</summary>
internal static class RowChanges
{
    public static byte[] Of(byte[] pixels, int rowLength)
    {
        byte[] changes = [.. pixels];
        for (var at = rowLength; at < pixels.Length; at++) changes[at] -= pixels[at - rowLength];
        return changes;
    }

    /// <summary>Turns the differences back into pixels, in place.</summary>
    public static void Undo(Span<byte> changes, int rowLength)
    {
        for (var at = rowLength; at < changes.Length; at += rowLength)
        {
            Span<byte> above = changes.Slice(at - rowLength, rowLength), row = changes.Slice(at, rowLength);
            Span<Vector<byte>> from = MemoryMarshal.Cast<byte, Vector<byte>>(above), to = MemoryMarshal.Cast<byte, Vector<byte>>(row);
            for (var i = 0; i < to.Length; i++) to[i] += from[i];
            for (var i = to.Length * Vector<byte>.Count; i < row.Length; i++) row[i] += above[i];
        }
    }
}
