using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace GameLib.Engine;

/// <summary>Writes the plain form in which bundles hold bodies and their movements: little-endian, lists after their length.</summary>
internal sealed class BodyWriter
{
    private readonly MemoryStream stream = new();

    public byte[] ToArray() => stream.ToArray();

    public void Write(string text) => Write<byte>(Encoding.UTF8.GetBytes(text));

    public void Write<T>(T value) where T : unmanaged => stream.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    public void Write<T>(ReadOnlySpan<T> list) where T : unmanaged
    {
        Write(list.Length);
        stream.Write(MemoryMarshal.AsBytes(list));
    }

    /// <summary>Writes rotations with two bytes for each of their four numbers, which keeps them exact to a hundredth of a degree.</summary>
    public void WriteTurns(ReadOnlySpan<Quaternion> turns)
    {
        Write(turns.Length);
        foreach (var turn in turns)
        {
            var unit = Quaternion.Normalize(turn) * short.MaxValue;
            foreach (var part in (ReadOnlySpan<float>)[unit.X, unit.Y, unit.Z, unit.W]) Write((short)MathF.Round(part));
        }
    }
}
