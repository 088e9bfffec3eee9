/*
 * Widens a number to long and writes it by the first range that holds it, so the ranges must stay
 * in order from narrow to wide.
 */
using System.Numerics;
using MessagePack;
using MessagePack.Formatters;

namespace GameLib.Wire;

/// <summary>Writes signed numbers in the shortest signed form, for positive ones too; reads any form that fits.</summary>
internal sealed class SignedFormatter<T> : IMessagePackFormatter<T> where T : struct, IBinaryInteger<T>
{
    public void Serialize(ref MessagePackWriter writer, T value, MessagePackSerializerOptions options)
    {
        switch (long.CreateChecked(value))
        {
            case var number and >= -32 and <= sbyte.MaxValue: writer.Write(number); break;
            case var number and >= sbyte.MinValue and <= sbyte.MaxValue: writer.WriteInt8((sbyte)number); break;
            // 200 lands here and takes three bytes as a signed int16, where Write would choose an
            // unsigned form.
            case var number and >= short.MinValue and <= short.MaxValue: writer.WriteInt16((short)number); break;
            case var number and >= int.MinValue and <= int.MaxValue: writer.WriteInt32((int)number); break;
            case var number: writer.WriteInt64(number); break;
        }
    }

    /// <summary>
    /// A number too big for T, such as 40000 for a short, throws OverflowException and isn't cut
    /// off.
    /// </summary>
    public T Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options) => T.CreateChecked(reader.ReadInt64());
}
