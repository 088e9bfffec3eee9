/*
 * Walks once through a byte array with a single position that each read moves forward, so values
 * must be asked for in the order in which they were written. Everything goes through Take, which
 * checks the remaining length first; a failed check throws a BundleException that names the kind
 * of data.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace GameLib.Engine;

/// <summary>Reads what <see cref="BodyWriter"/> has written, and trusts none of it.</summary>
internal sealed class BodyReader(byte[] data, string kind)
{
    private const int MaxText = 1000;

    private int at;

    public int Int() => Value<int>();

    public float Float()
    {
        var value = Value<float>();
        Require(float.IsFinite(value), "a number is none");
        return value;
    }

    public Vector3 Vector3() => Value<Vector3>();

    public Vector4 Vector4() => Value<Vector4>();

    public Quaternion Turn() => Value<Quaternion>();

    public Matrix4x4 Matrix() => Value<Matrix4x4>();

    /// <summary>
    /// The limit counts UTF-8 bytes, not characters.
    /// </summary>
    public string Text() => Encoding.UTF8.GetString(Take<byte>(Count(MaxText)));

    /// <summary>
    /// Reads a list's length and checks it before anything is allocated for it.
    /// </summary>
    public int Count(int max)
    {
        var count = Int();
        Require(count >= 0 && count <= max, "a list is too long");
        return count;
    }

    public T[] Array<T>(int max) where T : unmanaged => Take<T>(Count(max)).ToArray();

    public Quaternion[] Turns(int max)
    {
        // Four shorts make a turn. Normalizing cancels their scale, so (0, 0, 0, 32767) becomes
        // (0, 0, 0, 1).
        var parts = Take<short>(4 * Count(max));
        var turns = new Quaternion[parts.Length / 4];
        for (var i = 0; i < turns.Length; i++)
            turns[i] = Quaternion.Normalize(new Quaternion(parts[4 * i], parts[4 * i + 1], parts[4 * i + 2], parts[4 * i + 3]));
        return turns;
    }

    public void Require(bool isSound, string otherwise)
    {
        if (!isSound) throw new BundleException($"damaged {kind}: {otherwise}");
    }

    private T Value<T>() where T : unmanaged => Take<T>(1)[0];

    private ReadOnlySpan<T> Take<T>(int count) where T : unmanaged
    {
        // Computed as a long, since a large count times the size could overflow an int and pass
        // the check.
        var length = count * (long)Unsafe.SizeOf<T>();
        Require(length <= data.Length - at, "it is cut short");
        at += (int)length;
        return MemoryMarshal.Cast<byte, T>(data.AsSpan(at - (int)length, (int)length));
    }
}
